/*
 * Loads the common leaderboard and lists it, with a copy of the player's own row for when that row
 * is out of sight. Show calls Load, which starts a spinner and asks the service; the answer goes
 * to ShowBoard, where null stands for a failed load. ShowBoard refills the pooled rows, tells _pin
 * which of them is the player's and fills the copy. The rows of the last board stay in the list
 * until the next answer.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>The common board. The player's own row stays in sight: where it scrolls away, a copy stands at the lower edge.</summary>
public sealed class LeaderBoardPresenter : AnimatedPopUpView
{
    private readonly List<LeaderBoardElementView> _rows = [];
    private GeneralPool _pool = null!;
    private LeaderBoardService _leaderBoard = null!;
    /// <summary>
    /// Spawned with the first answer and then kept; later boards only fill it anew.
    /// </summary>
    private LeaderBoardElementView? _fixedRow;
    private Tween? _spin;
    /// <summary>
    /// Number of the latest load, by which late answers to earlier ones are told apart.
    /// </summary>
    private int _request;

    private PinnedRow _pin = null!;
    private ScrollView _scroll = null!;
    private Node _container = null!;
    private Node _fixedContainer = null!;
    private Node _loading = null!;
    private Node _loadingImage = null!;
    private Node _failed = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(GeneralPool pool, LeaderBoardService leaderBoard)
    {
        (_pool, _leaderBoard) = (pool, leaderBoard);
        Life.Add(_pin);
    }

    public override void Show()
    {
        // The message of a failed try would otherwise stand beside the spinner of the new one.
        _failed.SetActive(false);
        base.Show();
        Load();
    }

    protected override void OnDestroyed()
    {
        _spin?.Kill();
        base.OnDestroyed();
    }

    private void Load()
    {
        SetLoading(true);
        _scroll.Stop();
        var request = ++_request;
        _leaderBoard.LoadScoreData(board =>
        {
            // Opened twice in a row, the window starts loads 1 and 2; the answer to 1 then finds
            // _request at 2 and is dropped. The check for a stage drops answers that come when the
            // window is no longer on one.
            if (request == _request && Node.Stage is not null)
            {
                SetLoading(false);
                ShowBoard(board);
            }
        });
    }

    private void SetLoading(bool isLoading)
    {
        // Killed in both cases, so loads that follow each other don't pile up spins on the same
        // image.
        _spin?.Kill();
        _spin = isLoading ? _loadingImage.Spin(1) : null;
        _loading.SetActive(isLoading);
        _scroll.Vertical = !isLoading;
    }

    private void ShowBoard(LeaderBoardData<CompositeScoreUserData>? board)
    {
        _failed.SetActive(board is null);
        // Let go before the rows return to the pool, or the pin would hold on to a node that may
        // soon show someone else.
        _pin.Row = null;
        _pool.DespawnAll(_rows);
        var self = board?.LeaderBoardUserSelf;

        // The board knows his place, but hears of what he has done a little later than he does.
        var own = _leaderBoard.GetSelfLocalUserData();
        // Only the rank is taken from the board; the score stays the local one. Without user data
        // for the player on the board, the local rank stays too.
        own.Rank = self?.UserData is null ? own.Rank : self.Rank;
        // After a failed load this runs over nothing: the list stays empty and only the copy is
        // filled.
        foreach (var entry in board?.LeaderBoardUserDataArray ?? [])
        {
            // Others with as many points may share his place.
            var isSelf = self is { Rank: >= 0 } && entry.Id == self.Id;
            var row = AddRow(isSelf ? own : entry, isSelf);
            _pin.Row = isSelf ? row : _pin.Row;
        }

        // Whoever is on no board stands below it, or his copy would hide its last row for good.
        if (_rows.Count > 0)
        {
            // Adds a row only if the loop found none of the player's own. An empty board gets no
            // row at all, and the pin stays without one.
            _pin.Row ??= AddRow(own, isSelf: true);
        }

        _fixedRow ??= _pool.Spawn<LeaderBoardElementView>(_fixedContainer);
        _fixedRow.Initialize(own, isSelf: true);
        // The pin depends on where the rows stand, so the new rows have to be laid out before it
        // is updated.
        Stage.SettleLayout();
        _pin.Update();
    }

    private Node AddRow(LeaderBoardUserData<CompositeScoreUserData> entry, bool isSelf)
    {
        var row = _pool.Spawn<LeaderBoardElementView>(_container);
        row.Initialize(entry, isSelf);
        // A row from the pool may sit anywhere among its siblings; moving it last keeps the order
        // of the board.
        row.Node.SetAsLastSibling();
        _rows.Add(row);
        return row.Node;
    }

    [Template]
    private static Node Template()
    {
        var view = new LeaderBoardPresenter();
        var list = Kit.Scroll(Kit.Column(12, 4).Out(out view._container)).Out(out view._scroll);
        var window = Kit.PopUp(Kit.WindowFrame(
            "leaderBoardTitle",
            Kit.Panel(Surface.Inset).Fill(-16, -24, -16, 0),
            new Node("List").Fill(0, -8, 0, 16).Holding(list),
            new Node("Loading").Fill().Out(out view._loading).Holding(Kit.Icon("ui/refresh", 160).Center().Out(out view._loadingImage)),
            new Node("Failed").Fill(60).Out(out view._failed).Holding(
                Kit.Icon("ui/offline", 200).Center(0, 130),
                Kit.Text(TextLook.Body.Sized(42), "leaderBoardFailed", wrap: true).Sized(760, 200).Center(0, -80)),
            PinnedRow.Holder(Palette.Inset, down: 8).Out(out view._fixedContainer)).Sized(1010, 1720)).With(view);
        // Made after the tree, because the scroll view and the holder it takes are stored only
        // while the tree is built.
        view._pin = new PinnedRow(view._scroll, view._fixedContainer);
        return window;
    }

    [Template($"{GameLevel.LeftButtonsFolder}/8")]
    private static Node Entry()
    {
        var glow = Kit.Picture("ui/glow", Palette.Gold).Named("Glow").Fill(-70).With(new PulsingView());
        var button = Kit.RoundButton(ButtonLook.Gold, "icons/Respect", 112).Named("LeaderBoard")
            .With(new ShowViewButtonCommand(nameof(LeaderBoardPresenter)), new LeaderboardGlowHint(glow)).Holding(glow);
        // Moved before the button's other children, so the glow lies behind them and doesn't cover
        // the icon.
        glow.SetAsFirstSibling();
        return button;
    }
}
