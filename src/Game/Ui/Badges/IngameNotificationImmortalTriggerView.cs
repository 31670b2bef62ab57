using R3;

namespace Korvalith.Game.Ui.Badges;

/// <summary>The mark of one badge, there as long as its reason.</summary>
public class IngameNotificationImmortalTriggerView(string id = "") : IngameNotificationBaseView
{
    protected string Id { get; private set; } = id;

    /// <summary>Shows another badge; none when the id is empty.</summary>
    public void Initialize(string id)
    {
        Id = id;
        Follow();
    }

    public void Clean() => Initialize("");

    protected override IDisposable? Watch() => System.IsActiveAsObservable(Id).Subscribe(isActive => IsActive = isActive);
}
