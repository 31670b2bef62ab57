/*
 * Clears the other toggles whenever one reports that it was chosen. The toggles are collected
 * once, on creation, so one added later doesn't belong to the group.
 */
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Keeps one of the toggles from here down chosen.</summary>
public sealed class ToggleButtonsGroup : Component
{
    protected override void OnCreated()
    {
        var toggles = Node.AllInChildren<ToggleButtonCommand>().ToArray();
        foreach (var toggle in toggles)
        {
            Life.Add(toggle.OnSelectedChanged.Subscribe(_ =>
            {
                foreach (var other in toggles)
                {
                    if (other != toggle)
                    {
                        // Setting this raises no OnSelectedChanged, which only Select sends, so
                        // the clearing doesn't set off another round.
                        other.IsSelected = false;
                    }
                }
            }));
        }
    }
}
