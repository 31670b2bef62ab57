using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The band's van, which looks where the road leads.</summary>
public sealed class RoadToGloryCarView : Component
{
    private readonly Sprite? _up = Art.Find("Map/van_up");
    private readonly Sprite? _down = Art.Find("Map/van_down");
    private Image _picture = null!;
    private RoadToGloryPinView _pin = null!;

    /// <param name="concerts">How far along the road.</param>
    /// <param name="place">Where that is.</param>
    /// <param name="direction">Where the road leads from there.</param>
    public void Show(float concerts, Vector2 place, Vector2 direction)
    {
        Node.AnchoredPosition = place;
        _pin.Show((int)MathF.Round(concerts));
        var angle = GenericExtensions.GetAngleByDirection(new Vector3(direction, 0));
        _picture.Sprite = angle is > 90 and < 270 ? _down : _up;
        _picture.Node.LocalScale = new Vector3(angle is > 0 and < 180 ? 1 : -1, 1, 1);
    }

    /// <summary>Rocks a little, as a full van does.</summary>
    public void Rock(float seconds) => _picture.Node.LocalEuler = new Vector3(0, 0, 3 * MathF.Sin(seconds * 26));

    internal static Node Build(out RoadToGloryCarView view)
    {
        view = new RoadToGloryCarView();
        return new Node("Car").Sized(152, 120).With(view).Holding(
            Kit.Picture("Map/van_up").Named("Van").Sized(152, 120).Center(0, 34).Out(out view._picture),
            RoadToGloryPinView.Build(out view._pin).Center(0, 138));
    }
}
