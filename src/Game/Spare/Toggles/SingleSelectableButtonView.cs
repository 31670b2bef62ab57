/*
 * Keeps whether a button is chosen and colours its image to match. ChangeState refuses to choose
 * an inactive item, while the IsSelected setter applies any value unchecked.
 */
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>A list item of which one is chosen.</summary>
public abstract class SingleSelectableButtonView : InteractableTextView, ISelectableButton
{
    private bool _isSelected;

    public Color SelectedColor { get; init; } = Palette.Lime;

    public Color UnselectedColor { get; init; } = Color.White;

    public Button EmitButton { get; init; } = null!;

    public virtual bool IsActiveToSelect => IsActiveView;

    public virtual bool IsSelected
    {
        get => _isSelected;
        set
        {
            _isSelected = value;
            if (ActivityImage is { } image)
            {
                // Being chosen outranks being inactive, so a chosen item keeps its colour until it
                // loses the choice.
                image.Color = value ? SelectedColor : IsActiveView ? UnselectedColor : InactiveColor;
            }
        }
    }

    /// <summary>An item that has been greyed out can still lose the choice.</summary>
    public virtual void ChangeState(bool isSelected)
    {
        if (!isSelected || IsActiveToSelect)
        {
            IsSelected = isSelected;
        }
    }

    /// <summary>
    /// Runs the setter with the unchanged value, so the colour and any override's effects apply
    /// from the start.
    /// </summary>
    protected override void OnStarted() => IsSelected = _isSelected;
}
