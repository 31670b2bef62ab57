using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Keeps the content of one item in sight. Where none is shown first, a second click hides the content again.</summary>
public sealed class SwitchGroup(IReadOnlyList<SwitchItem> items, bool firstItemSetActive = true) : Component
{
    protected override void OnCreated() => Life.Add(new SingleSelectableButtonsGroup<SwitchItem>(items, canBeUnselected: !firstItemSetActive));
}
