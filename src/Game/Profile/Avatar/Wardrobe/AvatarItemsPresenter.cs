/*
 * Runs the wardrobe window: the figure, the slots around it and a strip of pieces that aren't
 * worn. Show clears what is left over, then spawns the figure and fills the strip and the slots
 * from the pool; the views go back when the closing animation ends. Choosing a slot runs
 * SelectSlot, which rebuilds the strip, and choosing a piece runs SelectItem; both end in
 * UpdateControls, which ties the buttons to the choice. While the window is open, a change of
 * clothes runs SelectSlot again for the slot still chosen.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>
/// Dresses the avatar: a tap on a slot shows what else fits there, a tap on a piece what it is worth, and the buttons put it on or take it
/// off. What hangs in the strip isn't worn.
/// </summary>
public sealed partial class AvatarItemsPresenter : AnimatedPopUpView
{
    private const float SecondsToHide = 0.15f;

    private readonly List<AvatarItemSlotView> _slotViews = [];
    private readonly List<AvatarItemView> _itemViews = [];
    /// <summary>
    /// Each fill makes a new group, and assigning its subscription here disposes the last, so an
    /// old group isn't heard any more.
    /// </summary>
    private readonly SerialDisposable _slotSelection = new();
    private readonly SerialDisposable _itemSelection = new();
    private SingleSelectableButtonsGroup<AvatarItemSlotView>? _slots;
    private SingleSelectableButtonsGroup<AvatarItemView>? _items;
    private IAvatarView? _figure;
    private Tween? _hiding;
    /// <summary>
    /// Already false while the closing animation plays, so changes of clothes and the message about
    /// a sent picture are dropped during it.
    /// </summary>
    private bool _isOpen;

    private GeneralPool _pool = null!;
    private AvatarItemInventory _inventory = null!;
    private AvatarService _avatar = null!;
    private LeaderBoardService _leaderBoard = null!;

    private Node _avatarHolder = null!;
    private Node _itemsHolder = null!;
    private Node _slotsHolder = null!;
    private LocalizationText _stripName = null!;
    private Node _sources = null!;
    private ScrollView _scroll = null!;
    private Button _next = null!;
    private Button _previous = null!;
    private EquipAvatarItemButtonCommand _equip = null!;
    private UnequipAvatarItemButtonCommand _unequip = null!;
    private Label _totalRespect = null!;
    private AvatarItemHint _hint = null!;

    /// <summary>Whose clothes hang in the strip; none for those of all slots.</summary>
    public AvatarItemType? SelectedSlot => _slots?.CurrentSelected?.AvatarItemType;

    [Inject]
    public void Construct(GeneralPool pool, AvatarItemInventory inventory, AvatarService avatar, LeaderBoardService leaderBoard, INetworkDataService backend, LocalizationService texts)
    {
        (_pool, _inventory, _avatar, _leaderBoard, _backend, _texts) = (pool, inventory, avatar, leaderBoard, backend, texts);
        // Goes through Leaf instead of holding on to a group, because each filling of the strip
        // replaces the group.
        _next.Click.Add(() => Leaf(group => group.SelectNext()));
        _previous.Click.Add(() => Leaf(group => group.SelectPrevious()));
        _capture.Click.Add(TakePicture);
        // Scrolling moves the chosen piece away from under its hint, so the hint has to follow or
        // hide.
        Life.Add(_scroll.Scrolled.Subscribe(_ => KeepHintAtItem()));
        Life.Add(_slotSelection);
        Life.Add(_itemSelection);

        // A closed wardrobe hangs nothing up: whoever opens it next finds everything in its place.
        Life.Add(avatar.EquippedAvatarItemsChanged.Where(_ => _isOpen).Subscribe(_ => OnClothesChanged()));
    }

    public override void Show()
    {
        // Reopened within 0.15 s of closing, the window would otherwise lose its figure to the
        // delay that Hide started.
        _hiding?.Kill();
        // Reopening before the closing animation has ended would find the old figure and views
        // still there, and the fills below only add to the lists.
        Empty();
        _isOpen = true;
        _avatarHolder.SetActive(true);
        _figure = _pool.Spawn<IAvatarView>(_avatarHolder, _avatar.CurrentAvatarTypeOrDefaul);
        _figure.Initialize(_avatar.CurrentAvatarTypeOrDefaul, AnimationType.Default);
        FillStrip(null);
        FillSlots();
        // Reads the current choice of both groups, so it has to follow both fills.
        UpdateControls();
        ResetCamera();
        base.Show();
    }

    public override void Hide()
    {
        _isOpen = false;
        _hiding?.Kill();
        _hiding = Tweens.Delayed(SecondsToHide, () => _avatarHolder.SetActive(false));
        // The groups live on until Empty runs, but a choice made while the window closes is no
        // longer acted on.
        _slotSelection.Disposable = _itemSelection.Disposable = null;
        base.Hide();
    }

    protected override void OnEndAnimatingHide()
    {
        // The views go back to the pool only now, so they stay in sight while the window closes.
        Empty();
        base.OnEndAnimatingHide();
    }

    protected override void OnDestroyed()
    {
        _hiding?.Kill();
        _shutter?.Kill();
        base.OnDestroyed();
    }

    /// <summary>
    /// Also runs on the first Show, when there is no figure, no group and no view yet. Each
    /// subscription ends before its group is disposed, so the clearing isn't taken for a choice.
    /// </summary>
    private void Empty()
    {
        _hint.Hide();
        _pool.Despawn(_figure);
        _figure = null;
        ClearStrip();
        _slotSelection.Disposable = null;
        _slots?.Dispose();
        _slots = null;
        _pool.DespawnAll(_slotViews);
    }

    /// <summary>
    /// Has to run before FillStrip fills the strip anew, since that only adds views and would leave
    /// the last group undisposed.
    /// </summary>
    private void ClearStrip()
    {
        _itemSelection.Disposable = null;
        _items?.Dispose();
        _items = null;
        _pool.DespawnAll(_itemViews);
    }

    /// <param name="slot">None for the clothes of all slots.</param>
    private void FillStrip(AvatarItemType? slot)
    {
        var ids = _inventory.Models.Where(item => !_avatar.IsAvatarItemEquipped(item.Id) && (slot is null || item.ItemType == slot)).Select(item => item.Id).ToArray();
        _sources.SetActive(ids.Length == 0);
        // No pieces hang no places at all, and the text shows instead. Two pieces give four
        // places, the last two with an empty id that can't be picked; six pieces give six.
        for (var place = 0; ids.Length > 0 && place < Math.Max(PlacesInView, ids.Length); place++)
        {
            var view = _pool.Spawn<AvatarItemView>(_itemsHolder);
            view.Initialize(ids.ElementAtOrDefault(place) ?? "", rarityIndication: true);
            // A view from the pool may still sit elsewhere among its siblings; moving it last
            // keeps the strip in the order of the ids.
            view.Node.SetAsLastSibling();
            _itemViews.Add(view);
        }

        _items = new SingleSelectableButtonsGroup<AvatarItemView>(_itemViews, canBeUnselected: true);
        _itemSelection.Disposable = _items.CurrentSelectableAsObservable.Subscribe(SelectItem);
        // Four pieces just fit, so the arrows and the scrolling start with the fifth.
        var overflows = ids.Length > PlacesInView;
        _next.Node.SetActive(overflows);
        _previous.Node.SetActive(overflows);
        _scroll.Horizontal = overflows;
        _scroll.HorizontalPosition = 0;
    }

    private void FillSlots()
    {
        foreach (var slot in AvatarService.Slots)
        {
            var view = _pool.Spawn<AvatarItemSlotView>(_slotsHolder);
            view.Initialize(slot);
            view.Node.SetAsLastSibling();
            _slotViews.Add(view);
        }

        _slots = new SingleSelectableButtonsGroup<AvatarItemSlotView>(_slotViews, canBeUnselected: true);
        _slotSelection.Disposable = _slots.CurrentSelectableAsObservable.Subscribe(SelectSlot);
    }

    private void SelectItem(AvatarItemView? view)
    {
        // An undone choice arrives as null; like an empty place it has nothing to explain and
        // leaves the equip button without a piece.
        if (view is { Id.Length: > 0 })
        {
            Explain(view.Id, view.Node);
            SignalBus.Fire(new AvatarSignal.ItemSelected { Param = view.Id });
        }
        else
        {
            _hint.Hide();
        }

        UpdateControls();
    }

    private void SelectSlot(AvatarItemSlotView? view)
    {
        _hint.Hide();
        // The new strip starts with no piece chosen, so UpdateControls below switches the equip
        // button off.
        ClearStrip();
        FillStrip(view?.AvatarItemType);
        // The worn piece doesn't hang in the strip, so it is explained at the slot itself.
        if (view is { IsEmpty: false })
        {
            Explain(_avatar.GetEquipedItemIdByType(view.AvatarItemType), view.Node);
        }

        UpdateControls();
    }

    private void OnClothesChanged()
    {
        // A piece put on leaves the strip and one taken off returns to it, so the strip is rebuilt
        // for the same slot. The choice within the strip is lost with the old group.
        SelectSlot(_slots?.CurrentSelected);
        // A punch cut short leaves the holder out of shape, and the next one would start from
        // there; hence the scale is set back to one first.
        Tweens.KillTarget(_avatarHolder);
        _avatarHolder.LocalScale = Vector3.One;
        _avatarHolder.PunchScale(new Vector3(-0.05f, 0.08f, 0), 0.4f, vibrato: 4);
    }

    private void Leaf(Action<SingleSelectableButtonsGroup<AvatarItemView>> turn)
    {
        // The group exists even for an empty strip, so the count is checked as well: without views
        // nothing could be selected, and CurrentSelected would be null below.
        if (_items is { } group && _itemViews.Count > 0)
        {
            turn(group);
            _scroll.Reveal(group.CurrentSelected!.Node);
            // Called outright, so the hint moves to the new piece even if nothing had to scroll.
            KeepHintAtItem();
        }
    }

    private void KeepHintAtItem()
    {
        if (_items?.CurrentSelected is not { } item)
        {
            return;
        }

        var view = _scroll.Viewport;
        // The centre of the piece decides, taken from the screen into the viewport's own
        // coordinates: a piece less than half scrolled out keeps its hint.
        if (view.Rect.Contains(Stage.Screen.ToLocal(view, Stage.Screen.GetScreenRect(item.Node).Center)))
        {
            _hint.PointAt(item.Node);
        }
        else
        {
            _hint.Hide();
        }
    }

    private void UpdateControls()
    {
        var item = _items?.CurrentSelected;
        _equip.Bind(item?.Id);
        _equip.ChangeInteractability(item is not null);
        var slot = _slots?.CurrentSelected;
        _stripName.Id = slot is null ? "wardrobeAll" : $"{slot.AvatarItemType}Name";
        // Without a slot the command keeps its last binding, and its button is hidden just below.
        // The button also needs a worn piece that the service lets the player take off.
        if (slot is not null)
        {
            _unequip.Bind(slot.AvatarItemType);
        }

        _unequip.Node.SetActive(slot is { IsEmpty: false } && _avatar.IsItemRemovable(slot.AvatarItemType));
        _totalRespect.Text = _leaderBoard.GetTotalLeaderPoints().ToString(CultureInfo.InvariantCulture);
    }

    private void Explain(string id, Node place)
    {
        if (_inventory.GetSettings(id) is { } item)
        {
            // A piece that has settings but no model in the inventory is explained at level 1.
            _hint.Show(item, _inventory.GetModelById(id)?.Level ?? 1, place);
        }
    }
}
