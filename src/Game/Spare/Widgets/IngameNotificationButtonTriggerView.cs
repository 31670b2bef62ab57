using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Badges;

/// <summary>The mark of one badge, which has done its work once the button beside it is pressed.</summary>
public sealed class IngameNotificationButtonTriggerView(string id = "") : IngameNotificationImmortalTriggerView(id)
{
    public required Button Button { get; init; }

    public void RemoveNotificationIcon() => System.SetAsShown(Id);

    protected override void OnCreated() => Button.Click.Add(RemoveNotificationIcon);
}
