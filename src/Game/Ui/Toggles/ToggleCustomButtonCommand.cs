using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Buttons;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>A tab that stays lit while it is chosen.</summary>
/// <param name="light">Lies on the slab while it is lit; without one the slab keeps its pressed look.</param>
public sealed class ToggleCustomButtonCommand(Node? light = null) : ToggleButtonCommand
{
    public override bool IsSelected
    {
        get => base.IsSelected;
        set
        {
            base.IsSelected = value;
            if (light is null)
            {
                Node.Need<CustomButton>().SetBacklight(value);
            }
            else
            {
                light.SetActive(value);
            }
        }
    }
}
