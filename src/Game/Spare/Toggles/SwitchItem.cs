/*
 * Makes a node active exactly as the choice is set, including the base class's first assignment on
 * start.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Shows its content while it is chosen.</summary>
public sealed class SwitchItem(Node content) : SingleSelectableButtonView
{
    public override bool IsSelected
    {
        get => base.IsSelected;
        set
        {
            base.IsSelected = value;
            content.SetActive(value);
        }
    }
}
