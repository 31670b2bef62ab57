/*
 * Answers three requests: one to show the strip, one to hide it, and one to send the concert's
 * chest. Showing takes five level views from the pool, sets each up from the concert service and
 * lets them enter one after another; hiding gives them back. Whether the strip can be seen depends
 * on both _isShown and the active screen, so each change to either goes through UpdateActivity.
 * The order of _levels follows the concerts of the tour, which lets SendChest find the current
 * view by its index.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts.Levels;

/// <summary>Shows after a concert how far the tour of five has come.</summary>
public sealed class ConcertLevelPanel(Node holder, Node levels) : Component
{
    /// <summary>Where the strip ends, from the screen's lower edge. Below it there is room for a button above the tabs.</summary>
    public const float Top = GameLevel.BottomPanelHeight + 220 + Height;

    private const float Height = 230;
    /// <summary>
    /// Seconds between two entrances: with five views the last one starts 4 * 0.035 = 0.14 seconds
    /// after the first.
    /// </summary>
    private const float DelayBetweenLevels = 0.035f;
    private const int ConcertLevelsMilestoneAmount = 5;

    private static readonly TimeSpan TimeToPraise = TimeSpan.FromSeconds(4);

    private readonly List<ConcertLevelView> _levels = [];
    /// <summary>
    /// Holds the pending praise. Setting a new value disposes of the old timer, and Life ends it
    /// together with the component.
    /// </summary>
    private readonly SerialDisposable _praise = new();
    private GeneralPool _pool = null!;
    private ConcertService _concerts = null!;
    private SignalBus _signals = null!;
    private GameScreenManager _screens = null!;
    private IViewController _views = null!;
    private bool _isShown;

    /// <summary>
    /// Place of the current concert within its tour, from 0 to 4. Concert 7 gives 7 % 5 = 2, the
    /// third view.
    /// </summary>
    private int CurrentIndex => _concerts.ConcertLevel % ConcertLevelsMilestoneAmount;

    [Inject]
    public void Construct(GeneralPool pool, ConcertService concerts, SignalBus signals, GameScreenManager screens, IViewController views)
    {
        (_pool, _concerts, _signals, _screens, _views) = (pool, concerts, signals, screens, views);
        Life.Add(_praise);
        Life.Add(signals.GetStream<ConcertSignals.ShowLevelPanelRequest>().Subscribe(request => Show(request.Success)));
        Life.Add(signals.GetStream<ConcertSignals.HideLevelPanelRequest>().Subscribe(_ => Hide()));
        Life.Add(signals.GetStream<ChestSignals.ShowConcertChestRequest>().Subscribe(request => SendChest(request.ChestId)));
        // A change of screen only switches the holder. The views and _isShown stay as they are, so
        // the strip is there again when the player returns.
        Life.Add(screens.ActiveScreenTypeAsObservable.Subscribe(_ => UpdateActivity()));
    }

    private void Show(bool success)
    {
        // A repeated request is dropped, as it would otherwise add five more views to _levels and
        // start the entrances again.
        if (_isShown)
        {
            return;
        }

        // Must be set before UpdateActivity, which reads it.
        _isShown = true;
        UpdateActivity();
        InitializeLevels(success);
        for (var i = 0; i < _levels.Count; i++)
        {
            _levels[i].Show(DelayBetweenLevels * i);
        }

        // A lost concert sets null, which also cancels any praise still waiting.
        _praise.Disposable = success
            ? Observable.Timer(TimeToPraise).Subscribe(_ => _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SPEECH_QUONTO_NOT_BAD_KID)))
            : null;
    }

    private void Hide()
    {
        _isShown = false;
        // Hiding before the four seconds are over silences the praise.
        _praise.Disposable = null;
        _pool.DespawnAll(_levels);
        UpdateActivity();
    }

    private void UpdateActivity() => holder.SetActive(_isShown && _screens.ActiveScreenType is (ScreenType.Concert or ScreenType.Studio));

    private void InitializeLevels(bool success)
    {
        var current = _concerts.ConcertLevel;
        for (var i = 0; i < ConcertLevelsMilestoneAmount; i++)
        {
            // Counts from the first concert of the tour: with concert 7 current, 7 - 2 + i runs
            // from 5 to 9.
            var level = current - CurrentIndex + i;
            var settings = _concerts.GetConcertSettingsByLevel(level);
            var view = _pool.Spawn<ConcertLevelView>(levels);
            // Keeps the view inactive while it is being set up. Show wakes it once all five are
            // ready.
            view.Hide();
            // Only the fifth view can get the look of the last one, and only while its concert
            // isn't complete. A level without settings has no chest.
            view.Initialize(
                level,
                active: level <= current,
                last: i == ConcertLevelsMilestoneAmount - 1 && !_concerts.IsConcertComplete(settings?.Id ?? ""),
                fail: level == current && !success,
                isCurrent: level == current,
                settings?.ChestId);
            if (level == current)
            {
                view.Select();
            }

            _levels.Add(view);
        }
    }

    // The concert isn't over before the player has the chest, so it comes without the levels as well.
    private void SendChest(string chestId)
    {
        // While the strip is hidden there is no view to start from, so the transition starts at
        // the holder instead.
        var level = _isShown ? _levels[CurrentIndex] : null;
        _views.ShowView(
            typeof(LootboxTransitionPresenter), new LootboxTransitionPresenter.Data(chestId, level?.Node ?? holder, SourceType.Concert));
        level?.HideIcon();
    }

    [Template($"{GameLevel.OverlaysFolder}/2")]
    private static Node Template()
    {
        var levels = Kit.Row(40).Named("Levels").Fill(30, 50, 30, 30);
        // Top already includes the height, so the height is taken off again to get the lower edge.
        var holder = Kit.Panel(Surface.Tooltip).Sized(1000, Height).Bottom(Top - Height).Asleep().Holding(levels);
        return new Node("LevelPanel").Fill().With(new ConcertLevelPanel(holder, levels)).Holding(holder);
    }
}
