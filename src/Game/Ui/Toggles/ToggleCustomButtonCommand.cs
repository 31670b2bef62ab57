using Korvalith.Game.Ui.Buttons;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>A tab that stays lit while it is chosen.</summary>
public sealed class ToggleCustomButtonCommand : ToggleButtonCommand
{
    public override bool IsSelected
    {
        get => base.IsSelected;
        set
        {
            base.IsSelected = value;
            Node.Need<CustomButton>().SetBacklight(value);
        }
    }
}
