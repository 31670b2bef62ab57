/*
 * Shows manager cards in a scroll list and asks for the chosen one to be assigned to a studio
 * slot. The three public initializers differ only in where the slot comes from and in the filter
 * they hand to Offer, which rebuilds the cards and the selection group. The button runs Select,
 * which fires the assign signal with the remembered studio and slot. Build has to run before
 * Construct, because Construct already uses the button that Build creates.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Lets the player say who takes a place in a studio.</summary>
public sealed class ManagerSelectionPanel : Component
{
    private readonly List<ManagerView> _cards = [];
    private SignalBus _signals = null!;
    private ManagerInventory _managers = null!;
    private ManagerSlotService _slots = null!;
    private GeneralPool _pool = null!;
    private IViewController _views = null!;
    /// <summary>
    /// Null whenever nothing is on offer, which makes Select do nothing.
    /// </summary>
    private SingleSelectableButtonsGroup<ManagerView>? _group;
    private string _studioId = "";
    private int _slotIndex;
    private bool _closeOnSelect;

    private ScrollView _scroll = null!;
    private LocalizationText _title = null!;
    private LocalizationText _buttonText = null!;
    private Button _select = null!;

    [Inject]
    public void Construct(SignalBus signals, ManagerInventory managers, ManagerSlotService slots, GeneralPool pool, IViewController views)
    {
        (_signals, _managers, _slots, _pool, _views) = (signals, managers, slots, pool, views);
        _select.Click.Add(Select);
    }

    /// <summary>Offers the managers who have no work.</summary>
    public void InitializeAssign(string studioId, int slotIndex, string titleKey, string buttonKey, bool closeOnSelect) =>
        Offer(studioId, slotIndex, manager => !_slots.IsManagerActive(manager.Id), titleKey, buttonKey, closeOnSelect);

    /// <summary>Offers everybody.</summary>
    public void InitializeReplace(string studioId, int slotIndex, string titleKey, string buttonKey, bool closeOnSelect) =>
        Offer(studioId, slotIndex, _ => true, titleKey, buttonKey, closeOnSelect);

    /// <summary>Offers everybody else for the place of a manager.</summary>
    public void InitializeReplace(string managerId, string titleKey, string buttonKey, bool closeOnSelect)
    {
        // The manager's present place becomes the target, so the caller needs no studio or slot;
        // that manager alone is left out of the cards.
        var slot = _slots.GetSlotAndStudioByManager(managerId, out var studioId);
        Offer(studioId, slot, manager => manager.Id != managerId, titleKey, buttonKey, closeOnSelect);
    }

    /// <summary>
    /// Cards go back to the pool as soon as the panel is disabled, so each opening needs a new
    /// initializer call.
    /// </summary>
    protected override void OnDisabled() => Clear();

    /// <summary>
    /// Starts afresh on each call: the cards and selection of the last offer are dropped before the
    /// new target is stored.
    /// </summary>
    private void Offer(string studioId, int slotIndex, Predicate<ManagerModel> isCandidate, string titleKey, string buttonKey, bool closeOnSelect)
    {
        Clear();
        (_studioId, _slotIndex, _closeOnSelect) = (studioId, slotIndex, closeOnSelect);
        (_title.Id, _buttonText.Id) = (titleKey, buttonKey);
        // The filter runs once, here. A manager who finds work while the panel is open keeps the
        // card until the next offer.
        foreach (var manager in Array.FindAll(_managers.Models, isCandidate))
        {
            var card = _pool.Spawn<ManagerView>(_scroll.Content);
            card.Initialize(manager.Id, useSimpleView: false);
            card.IsForSelection = true;
            card.ChangeState(false);
            _cards.Add(card);
        }

        // Built after the loop because it works on the finished cards. The player may unselect a
        // card, so Select has to cope with having none.
        _group = new SingleSelectableButtonsGroup<ManagerView>(_cards, canBeUnselected: true);
        _group.SelectButton(0);
        _scroll.VerticalPosition = 1;
    }

    private void Select()
    {
        if (_group?.CurrentSelected is not { } card)
        {
            return;
        }

        // The panel changes no slot itself; it only sends the request.
        _signals.Fire(new ManagerSignals.AssignManagerSlotRequest(card.Id, _studioId, _slotIndex));
        // The window to close is looked up among the parents, so the panel can sit in different
        // windows; where there is none, it stays open.
        if (_closeOnSelect && Node.GetInParents<IView>() is { } window)
        {
            _views.HideView(window);
        }
    }

    private void Clear()
    {
        // The group goes before the cards it refers to return to the pool.
        _group?.Dispose();
        _group = null;
        _pool.DespawnAll(_cards);
    }

    public static Node Build(out ManagerSelectionPanel panel)
    {
        panel = new ManagerSelectionPanel();
        var list = Kit.Scroll(Kit.Grid(2, ManagerView.Width, ManagerView.Height, 20)).Out(out panel._scroll);
        return new Node("Selection").With(panel).Holding(
            Kit.Text(TextLook.Heading).AcrossTop(80).Out(out panel._title),
            new Node("List").Fill(0, 180, 0, 100).Holding(list),
            Kit.Button(ButtonLook.Gold, Kit.Text(TextLook.Button).Fill(24, 24, 24, 14).Out(out panel._buttonText)).Sized(520, 150).Bottom().Out(out panel._select));
    }
}
