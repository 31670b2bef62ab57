/*
 * Provides the tabs of the challenge: the milestones, the rewards for the places and the
 * leaderboard. The two lists share a generic base that spawns a row for each id in Show, rebuilds
 * when the event changes and gives the rows back in Hide. The leaderboard is rebuilt whenever an
 * update of it ends, and PinnedRow keeps the player's own place in sight. In all of them the
 * subscription lives from Show to Hide.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>A row that is filled by the id of what it offers.</summary>
public interface ISTEventRow : IPoolable
{
    /// <summary>
    /// Called after each spawn, also on a reused row, so it must replace whatever the row showed
    /// before.
    /// </summary>
    void Initialize(string id);
}

internal static class STEventListPanel
{
    /// <summary>
    /// Makes the panel and its scrolling list together. Holder is the inner column, not the scroll
    /// node, because the rows are spawned into it. The panel sleeps until Show wakes it.
    /// </summary>
    public static Node Build<TPanel>(out TPanel panel)
        where TPanel : STEventListPanelBase, new()
    {
        var list = Kit.Column(12, 4);
        list.Need<ColumnLayout>().Stretch = true;
        panel = new TPanel { Holder = list };
        return new Node(typeof(TPanel).Name).Fill().Holding(Kit.Scroll(list)).With(panel).Asleep();
    }
}

/// <summary>A list that exists while its tab is chosen.</summary>
public abstract class STEventListPanelBase : PanelBase
{
    public Node Holder { get; init; } = null!;

    public override void Show()
    {
        base.Show();
        Node.SetActive(true);
    }

    public override void Hide()
    {
        base.Hide();
        Node.SetActive(false);
    }
}

public abstract class STEventListPanel<TRow> : STEventListPanelBase
    where TRow : class, ISTEventRow
{
    private readonly List<TRow> _rows = [];
    private readonly SerialDisposable _watch = new();
    private GeneralPool _pool = null!;

    protected STEventService Service { get; private set; } = null!;

    /// <summary>
    /// Read anew at each rebuild; its order is the order of the rows.
    /// </summary>
    protected abstract IEnumerable<string> Ids { get; }

    /// <summary>
    /// Matches Ids index for index after a rebuild, which the progress panel uses to find its row.
    /// </summary>
    protected IReadOnlyList<TRow> Rows => _rows;

    [Inject]
    public void Construct(STEventService service, GeneralPool pool)
    {
        (Service, _pool) = (service, pool);
        Life.Add(_watch);
    }

    public override void Show()
    {
        base.Show();
        // Prepend makes the first Rebuild run within this call, so the rows exist when Show
        // returns.
        _watch.Disposable = Service.EventChangedUnitObservable.Prepend(Unit.Default).Subscribe(_ => Rebuild());
    }

    public override void Hide()
    {
        // The watch ends first, or a change of the event could fill the hidden list again.
        _watch.Disposable = null;
        _pool.DespawnAll(_rows);
        base.Hide();
    }

    private void Rebuild()
    {
        // Rows are not matched with their old ids: the whole list goes back to the pool and is
        // spawned again in the order of Ids.
        _pool.DespawnAll(_rows);
        foreach (var id in Ids)
        {
            var row = _pool.Spawn<TRow>(Holder);
            row.Initialize(id);
            _rows.Add(row);
        }
    }
}

/// <summary>The steps on the way through the challenge.</summary>
public sealed class STEventProgressPanel : STEventListPanel<STEventMilestoneView>
{
    protected override IEnumerable<string> Ids => Service.GetMilestoneIds();

    /// <summary>Begins at the first step whose reward isn't collected.</summary>
    public override void Show()
    {
        // Has to come first, as it fills the Rows that are counted and revealed below.
        base.Show();
        // Counts the collected steps up to the first open one: with the first two collected, next
        // is 2, the index of the third row. A later collected step doesn't count, and without an
        // event the result is 0.
        var next = Ids.TakeWhile(id => Service.CurrentEvent?.IsMilestoneRewardCollected(id) == true).Count();
        // With all steps collected, next equals the number of rows, and the list stays where it
        // is.
        if (next < Rows.Count)
        {
            // From below, the row comes to stand at the upper edge.
            var scroll = Holder.GetInParents<ScrollView>()!;
            scroll.VerticalPosition = 0;
            scroll.Reveal(Rows[next].Node);
        }
    }
}

/// <summary>What the places are worth.</summary>
public sealed class STEventChestsPanel : STEventListPanel<STEventRankingRewardView>
{
    protected override IEnumerable<string> Ids => Service.GetRankingIds();
}

/// <summary>The board. The player's own row stays in sight: where it scrolls away, a copy stands at the lower edge.</summary>
public sealed class STEventLeaderboardPanel : PanelBase
{
    private readonly List<STELeaderboardElementView> _rows = [];
    private readonly SerialDisposable _watch = new();
    private STEventService _service = null!;
    private GeneralPool _pool = null!;
    /// <summary>
    /// Spawned at the first rebuild that has users and then kept. It is not in _rows, so clearing
    /// the board leaves it in place.
    /// </summary>
    private STELeaderboardElementView? _fixedRow;
    private PinnedRow _pin = null!;
    private Node _list = null!;
    private Node _fixedContainer = null!;
    private Node _empty = null!;

    [Inject]
    public void Construct(STEventService service, GeneralPool pool)
    {
        (_service, _pool) = (service, pool);
        Life.Add(_watch);
        // Build must have set _pin by the time this runs.
        Life.Add(_pin);
    }

    public override void Show()
    {
        base.Show();
        Node.SetActive(true);
        // Only the end of an update leads to a rebuild; while one is running, the old rows stay on
        // show.
        _watch.Disposable = _service.IsLeaderboardUpdating.Where(isUpdating => !isUpdating).Subscribe(_ => Rebuild());
    }

    public override void Hide()
    {
        // Unlike in the lists above, the rows stay spawned while hidden and are replaced at the
        // next rebuild.
        _watch.Disposable = null;
        base.Hide();
        Node.SetActive(false);
    }

    private void Rebuild()
    {
        _pool.DespawnAll(_rows);
        // The old row has just gone back to the pool, so the pin lets go of it, also when the
        // board turns out empty.
        _pin.Row = null;
        _empty.SetActive(_service.TopUsers.Count == 0);
        _fixedContainer.SetActive(_service.TopUsers.Count > 0);
        if (_service.TopUsers.Count == 0)
        {
            return;
        }

        // Appended to the top users below, where DistinctBy keeps the first entry of each id. A
        // player who is already second stays second, and one who is missing comes last.
        var self = _service.GetSelfUserData();

        // Whoever has no discs yet stands below the others, or his copy would hide the last of them for good.
        foreach (var entry in _service.TopUsers.Append(self).DistinctBy(entry => entry.Id))
        {
            var row = _pool.Spawn<STELeaderboardElementView>(_list);
            row.Initialize(entry, isSelf: entry.Id == self.Id);
            _rows.Add(row);
            // Other entries hand back the present value, so a row found earlier isn't lost.
            _pin.Row = entry.Id == self.Id ? row.Node : _pin.Row;
        }

        _fixedRow ??= _pool.Spawn<STELeaderboardElementView>(_fixedContainer);
        _fixedRow.Initialize(self, isSelf: true);
        // The new rows need their final places before the pin is updated, since it depends on
        // where the player's row stands.
        Stage.SettleLayout();
        _pin.Update();
    }

    internal static Node Build(out STEventLeaderboardPanel panel)
    {
        panel = new STEventLeaderboardPanel();
        var scroll = Kit.Scroll(Kit.Column(12, 4).Out(out panel._list)).Out(out ScrollView view);
        var node = new Node(nameof(STEventLeaderboardPanel)).Fill().With(panel).Asleep().Holding(
            scroll,
            Kit.Text(TextLook.Body.Sized(42), "STEEmptyBoard", wrap: true).Sized(760, 200).Center().Out(out panel._empty),
            PinnedRow.Holder(Palette.Panel).Out(out panel._fixedContainer));
        // Comes after the tree, because the scroll view and the fixed container are only assigned
        // while that is built.
        panel._pin = new PinnedRow(view, panel._fixedContainer);
        return node;
    }
}
