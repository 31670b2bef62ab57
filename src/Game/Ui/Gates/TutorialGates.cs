/*
 * Applies the state that BaseTutorialUnlocks works out to a button's node, to any other node or to
 * a tab.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Ui.Gates;

public sealed class TutorialUnlocksButton(Button button, params Type[] lessons) : BaseTutorialUnlocks(lessons)
{
    protected override void SetUnlocking(bool unlocked) => button.Node.SetActive(unlocked);
}

public sealed class TutorialUnlocksSceneObject(Node targetObject, params Type[] lessons) : BaseTutorialUnlocks(lessons)
{
    /// <summary>Hides instead of showing.</summary>
    public bool InvertLogic { get; init; }

    /// <summary>
    /// Unequal means active: unlocked with InvertLogic set gives false and hides the target, locked
    /// shows it.
    /// </summary>
    protected override void SetUnlocking(bool unlocked) => targetObject.SetActive(unlocked != InvertLogic);
}

public sealed class TutorialUnlocksTab(ToggleButtonCommand tab, params Type[] lessons) : BaseTutorialUnlocks(lessons)
{
    /// <summary>
    /// Changes only the tab's availability, not whether its node is active.
    /// </summary>
    protected override void SetUnlocking(bool unlocked) => tab.IsAvailable = unlocked;
}
