/*
 * Ties the visibility of its node to the open main screen, looking once at injection and again
 * after each ScreenChanged or outside call to Refresh.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Screens;

/// <summary>Shows its node on some of the main screens only.</summary>
public class GameScreenView(params ScreenType[] screenTypes) : Component
{
    public IReadOnlyList<ScreenType> ScreenTypes => screenTypes;

    public bool Active
    {
        get => Node.ActiveSelf;
        // An IActivityState on the node can veto showing but never forces it; with none there, the
        // value decides alone.
        set => Node.SetActive(value && Node.Get<IActivityState>() is not { IsActive: false });
    }

    protected GameScreenManager GameScreenManager { get; private set; } = null!;

    [Inject]
    public void Construct(GameScreenManager gameScreenManager)
    {
        GameScreenManager = gameScreenManager;
        gameScreenManager.ScreenChanged += Refresh;
        // The manager's event would otherwise keep calling this view after its Life has ended.
        Life.Add(Disposable.Create(() => gameScreenManager.ScreenChanged -= Refresh));
        Active = CanBeActive();
    }

    public virtual bool CanBeActive() => screenTypes.Contains(GameScreenManager.ActiveScreenType);

    /// <summary>Looks again because progress changed what may be seen.</summary>
    public void Refresh()
    {
        // Refresh is public and may be called before injection has set the manager.
        if (GameScreenManager is not null)
        {
            Active = CanBeActive();
        }
    }

    private void Refresh(ScreenType screenType) => Refresh();
}
