/*
 * Keeps a card for each manager in the settings, and a count of owned against all. Construct
 * merges changes of the inventory, the managers and the studios into one stream of ids and fills
 * the screen once. Refresh redraws the card with the given id, or all cards for null, and both
 * ways end in Count, which also sizes the header through Divide.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>The screen with the cards of all managers.</summary>
public sealed partial class ManagerWindowPresenter : Component
{
    private readonly List<ManagerView> _cards = [];
    private ManagerInventory _managers = null!;
    private GeneralPool _pool = null!;
    private Node _container = null!;
    private Node _header = null!;
    private Node _list = null!;
    private Label _count = null!;

    [Inject]
    public void Construct(ManagerInventory managers, SignalBus signals, GeneralPool pool)
    {
        (_managers, _pool) = (managers, pool);
        // A studio can change the state of several cards, so its signal is turned into null, which
        // redraws them all. The casts give the merged streams one element type.
        Life.Add(Observable.Merge(
            managers.ModelAdded.Select(manager => (string?)manager.Id),
            managers.ModelInitialized.Select(manager => (string?)manager.Id),
            managers.ModelRemoved.Select(manager => (string?)manager.Id),
            signals.GetStream<ManagerSignals.LevelUpgraded>().Select(signal => signal.ManagerId),
            signals.GetStream<ManagerSignals.ManagerSlotChanged>().Select(signal => signal.ManagerId),
            signals.GetStream<ManagerSignals.ExpirienceChanged>().Select(signal => signal.ManagerId),
            signals.GetStream<StudioSignals.StudioUpdated>().Select(_ => (string?)null)).Subscribe(Refresh));
        // The streams report only changes, so the first cards are made by hand.
        Fill();
    }

    protected override void OnEnabled() => _cards.Select(card => card.Node).PopIn();

    private void Refresh(string? managerId)
    {
        if (string.IsNullOrEmpty(managerId))
        {
            Fill();
        }
        else
        {
            // An id without a card is passed over, but the count is still brought up to date.
            _cards.Find(card => card.Id == managerId)?.Initialize(managerId, useSimpleView: false);
            Count();
        }
    }

    private void Fill()
    {
        foreach (var manager in _managers.GetCopyOfSettings())
        {
            // Resolve reuses cards, so a later fill redraws them and adds none for managers
            // already present.
            Resolve(manager.Id).Initialize(manager.Id, useSimpleView: false);
        }

        Count();
    }

    private ManagerView Resolve(string managerId)
    {
        if (_cards.Find(card => card.Id == managerId) is { } present)
        {
            return present;
        }

        // The new card can't be found by this id until Initialize sets it, so the caller has to do
        // that right away.
        var card = _pool.Spawn<ManagerView>(_container);
        _cards.Add(card);
        return card;
    }

    private void Count()
    {
        // There is a card for each manager in the settings, so their number is the total. Having 7
        // of 12 reads 7/12 with the tall header, and 12/12 brings the low one.
        _count.Text = string.Create(CultureInfo.InvariantCulture, $"{_managers.Models.Length}/{_cards.Count}");
        Divide(isAnyMissing: _managers.Models.Length < _cards.Count);
    }
}
