/*
 * Shows the result of a concert together with a row of five levels around the current one. Show
 * remembers the outcome and the chest id, sets up the panels and fills the row; a win then waits
 * for the button, while a loss starts a timer. Both ways end in GenerateReward, which hides the
 * window and, after a win only, requests the chest. Level views come from a pool and go back to it
 * in Hide.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts.Levels;

/// <summary>How a tour's last concert ended: with its chest, or with comfort that soon goes away by itself.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class CompleteConcertWindowPresenter : BaseViewWithInput<CompleteConcertWindowPresenter.Data>
{
    /// <summary>
    /// Size of one block of levels, and so the number of level views in the row.
    /// </summary>
    private const int ConcertLevelsMilestoneAmount = 5;
    private static readonly TimeSpan HideDelay = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Holds at most one running timer; assigning to it cancels the one before.
    /// </summary>
    private readonly SerialDisposable _autoClose = new();
    private readonly List<ConcertLevelView> _levels = [];
    private GeneralPool _pool = null!;
    private ConcertService _concerts = null!;
    private IViewController _views = null!;
    private SpriteResourcesService _sprites = null!;
    private SignalBus _signals = null!;
    private bool _successed;
    /// <summary>
    /// Taken in Show and reused in GenerateReward, so the chest requested is the one that was
    /// pictured, even if the current concert settings change in between.
    /// </summary>
    private string _chestId = "";
    private Node _levelHolder = null!;
    private Image _chest = null!;
    private Node _chestBack = null!;
    private Node _shines = null!;
    private Node _successPanel = null!;
    private Node _failurePanel = null!;
    private Button _continue = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(GeneralPool pool, ConcertService concerts, IViewController views, SpriteResourcesService sprites, SignalBus signals)
    {
        (_pool, _concerts, _views, _sprites, _signals) = (pool, concerts, views, sprites, signals);
        // Hands the timer holder to the view's lifetime, so that a pending timer ends with the
        // view.
        Life.Add(_autoClose);
        _continue.Click.Add(GenerateReward);
    }

    public override void Show(Data data)
    {
        (_successed, _chestId) = (data.Successed, _concerts.CurrentConcertSettings?.ChestId ?? "");
        _successPanel.SetActive(_successed);
        _failurePanel.SetActive(!_successed);
        _chestBack.SetActive(_successed);
        _shines.SetActive(_successed);
        _continue.Node.SetActive(_successed);
        // The sprite is set on each Show, to null when there is no chest id, so a picture from an
        // earlier concert can't linger.
        _chest.Sprite = _chestId.Length > 0 ? _sprites.GetRewardSprite(RewardTypes.Lootbox, _chestId) : null;
        ShowLevels();
        base.Show(data);
        // A win assigns null, which also stops a timer left from an earlier loss; the player then
        // has to press the button. After a loss the timer calls GenerateReward, which in that case
        // only hides the window.
        _autoClose.Disposable = _successed ? null : Observable.Timer(HideDelay).Subscribe(_ => GenerateReward());
    }

    /// <summary>
    /// Cancelling the timer first matters when the window is closed early: otherwise it could fire
    /// later and hide the window after it had been shown again.
    /// </summary>
    public override void Hide()
    {
        _autoClose.Disposable = null;
        _pool.DespawnAll(_levels);
        base.Hide();
    }

    private void ShowLevels()
    {
        // Show may be called twice without a Hide, so the old row is given back here too.
        _pool.DespawnAll(_levels);
        var current = _concerts.ConcertLevel;
        // Rounds down to the start of the block. At level 7, 7 % 5 is 2, so the row starts at 5
        // and runs to 9; at level 10 it starts at 10.
        var first = current - (current % ConcertLevelsMilestoneAmount);
        for (var level = first; level < first + ConcertLevelsMilestoneAmount; level++)
        {
            var view = _pool.Spawn<ConcertLevelView>(_levelHolder);
            // At level 7, the views 5, 6 and 7 are active, 7 is the current one and 9 the last.
            // After a loss only 7 is marked as failed.
            view.Initialize(
                level,
                active: level <= current,
                last: level == first + ConcertLevelsMilestoneAmount - 1,
                fail: !_successed && level == current,
                isCurrent: level == current,
                _chestId);
            _levels.Add(view);
        }
    }

    private void GenerateReward()
    {
        // The window is hidden before the signal goes out, so whatever answers the request doesn't
        // find it still open.
        _views.HideView(this);
        if (_successed)
        {
            _signals.Fire(new ChestSignals.GenerateChestRequest { Param = _chestId, SourceType = SourceType.Concert });
        }
    }

    [Template]
    private static Node Template()
    {
        var view = new CompleteConcertWindowPresenter();
        return new Node("CompleteConcert").Fill().With(view).Holding(
            Kit.Shade(0.85f),
            Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.5f)).Named("Shines").Sized(1700, 1700).Center(0, 120).With(new TurningView()).Out(out view._shines),
            Kit.Picture("ui/glow", Palette.Gold).Sized(900, 900).Center(0, 120).Out(out view._chestBack),
            Kit.Icon(size: 480).Center(0, 120).Out(out view._chest),
            Kit.Text(TextLook.Title.Sized(80).In(Palette.Gold), "concertChestWon").Sized(1000, 120).Center(0, 560).Out(out view._successPanel),
            Kit.Text(TextLook.Title.Sized(80).In(Palette.Coral), "concertLostComfort").Sized(1000, 120).Center(0, 560).Out(out view._failurePanel),
            Kit.Row(40).Named("Levels").Sized(940, 150).Center(0, -420).Out(out view._levelHolder),
            Kit.Button(ButtonLook.Lime, "concertChestTake").Sized(560, 150).Center(0, -720).Out(out view._continue));
    }

    /// <param name="Successed">Whether the concert was won.</param>
    public sealed record Data(bool Successed);
}
