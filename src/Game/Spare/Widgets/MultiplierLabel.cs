using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Money;

/// <summary>Writes "x3" on the label beside it, and nothing without a multiplier.</summary>
public sealed class MultiplierLabel : Component
{
    private int _value;

    public int Value
    {
        get => _value;
        set
        {
            _value = value;
            Node.Need<Label>().Text = value > 0 ? string.Create(CultureInfo.InvariantCulture, $"x{value}") : "";
        }
    }
}
