using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>A button of a list that is made up while the game runs.</summary>
public sealed partial class ButtonWithTextView : BasePoolable
{
    private Label _text = null!;
    private Button _button = null!;
    private Image _slab = null!;

    public void Initialize(string text, Action? onTap)
    {
        Clear();
        _text.Text = text;
        _button.Click.Add(() => onTap?.Invoke());
    }

    public void Clear() => _button.Click.Clear();

    public void SetImageColor(Color color) => _slab.Color = color;
}
