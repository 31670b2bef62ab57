using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Badges;

/// <summary>Shows and hides the mark on something that wants to be looked at.</summary>
public abstract class IngameNotificationBaseView : Component
{
    private readonly SerialDisposable _following = new();
    private bool _isActive;

    public required Node Icon { get; init; }

    /// <summary>Hidden all the same while progress keeps the thing itself from sight.</summary>
    public bool IsActive
    {
        get => _isActive;
        protected set
        {
            _isActive = value;
            Icon.SetActive(value && Node.Get<IActivityState>() is null or { IsActive: true });
        }
    }

    protected IngameNotificationSystem System { get; private set; } = null!;

    [Inject]
    public void Construct(IngameNotificationSystem ingameNotificationSystem)
    {
        System = ingameNotificationSystem;
        IsActive = false;
        Life.Add(_following);
        Follow();
    }

    /// <summary>Begins anew with what the view is bound to now.</summary>
    protected void Follow() => _following.Disposable = Watch();

    protected abstract IDisposable? Watch();
}
