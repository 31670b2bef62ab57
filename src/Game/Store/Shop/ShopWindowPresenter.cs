/*
 * Runs the shop screen by passing the store's rows to its departments. Fill gives every department
 * the whole list, from which it picks its own store type, and runs again when the store's list
 * changes; UpdateViews just lets the cards already there look again.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Animations;
using R3;

namespace Korvalith.Game.Store.Shop;

/// <summary>The screen with everything that is for sale.</summary>
public sealed partial class ShopWindowPresenter : Component
{
    private AbstractShopHolderView[] _departments = [];
    private StoreService _store = null!;
    private Node _infoText = null!;

    [Inject]
    public void Construct(StoreService store, SignalBus signals)
    {
        _store = store;

        // Long before anybody looks: opening the screen then only shows it.
        Life.Add(signals.GetStream<GameSignals.GameOnSignal>().Take(1).Subscribe(_ => Fill()));
        Life.Add(signals.GetStream<SignalsToView.UpdateShopItemsView>().Subscribe(_ => UpdateViews()));
    }

    protected override void OnCreated()
    {
        // Comes before Fill, because each department reports at the end of its Initialize. The
        // last report settles whether the text for an empty shop shows: it does when no department
        // is active.
        foreach (var department in _departments)
        {
            department.ActivityUpdated += () => _infoText.SetActive(!Array.Exists(_departments, other => other.Node.ActiveSelf));
        }

        Fill();
        Life.Add(_store.StoreItemSettingsesChanged.Subscribe(_ => Fill()));
    }

    protected override void OnEnabled()
    {
        UpdateViews();
        _departments.Where(department => department.Node.ActiveSelf).Select(department => department.Node).PopIn();
    }

    private void Fill() => Array.ForEach(_departments, department => department.Initialize(_store.StoreItemSettingses));

    private void UpdateViews() => Array.ForEach(_departments, department => department.UpdateViews());
}
