using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>A list item that greys out while it can't be used.</summary>
public abstract class InteractableView : BasePoolable
{
    private bool _isActiveView = true;

    public Color ActiveColor { get; init; } = Color.White;

    public Color InactiveColor { get; init; } = new(0.5f, 0.5f, 0.5f);

    public bool IsActiveView
    {
        get => _isActiveView;
        set
        {
            _isActiveView = value;
            if (ActivityImage is { } image)
            {
                image.Raycast = value;
                image.Color = value ? ActiveColor : InactiveColor;
            }
        }
    }

    /// <summary>What shows the state and takes the touches.</summary>
    protected Image? ActivityImage { get; init; }
}
