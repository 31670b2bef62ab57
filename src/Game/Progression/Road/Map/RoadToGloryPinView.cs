/*
 * Marks the van's concert on a pin: Build makes the picture with its label, and Show adds 1 to a
 * number counted from 0, so 0 reads as 1, written alike in every culture.
 */
using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>Says on the map which concert comes next.</summary>
public sealed class RoadToGloryPinView : Component
{
    private Label _number = null!;

    /// <param name="concert">Counted from 0.</param>
    public void Show(int concert) => _number.Text = (concert + 1).ToString(CultureInfo.InvariantCulture);

    internal static Node Build(out RoadToGloryPinView view)
    {
        view = new RoadToGloryPinView();
        return Kit.Picture("Map/pin").Named("Pin").Sized(92, 110).With(view).Holding(Kit.Value(TextLook.Name.Sized(36)).Fill(18, 46, 18, 14).Out(out view._number));
    }
}
