/*
 * Runs the panel that slides up with one city's quests and the daily mission. Show sets the city
 * id, on which the drawing of the list depends, and Hide clears it. Service streams lead to
 * DrawCity for the list and its waiting time, and to DrawDailyMission for the progress and the
 * chest. When a quest's reward is reserved, LetRewardFly holds back the redrawing of the list
 * until the picture has reached the chest. Construct has to run before Show, since it supplies the
 * services.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>The quests of one city, below the map, with the daily mission into whose chest their rewards go.</summary>
public sealed partial class DashboardQuestsPresenter : Component, IUpdated
{
    private const float SlideTime = 0.5f;
    private const float RewardFlight = 0.85f;
    private const float RowLeaveTime = 0.3f;
    /// <summary>
    /// Part of the parent's height the panel may take. In a parent 1000 high it gets 900 instead of
    /// 1090; from about 1212 upwards the full height fits.
    /// </summary>
    private const float LargestShare = 0.9f;

    private readonly List<QuestItemView> _rows = [];
    /// <summary>
    /// Holds the subscription for the shown city. Setting a new one ends the one before, so showing
    /// another city leaves no second listener behind.
    /// </summary>
    private readonly SerialDisposable _redrawing = new();
    private readonly PurchaseSkipContainerTimeoutButtonCommand _skip = new();
    private QuestService _quests = null!;
    private QuestTimeoutService _timeouts = null!;
    private DailyMissionService _mission = null!;
    private DailyMissionChest _chest = null!;
    private ManagerSlotService _managers = null!;
    private RoadToGloryService _road = null!;
    private GeneralPool _pool = null!;
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private LocalizationText _title = null!;
    private Image _rewardIcon = null!;
    private Node _glow = null!;
    private Node _progressHolder = null!;
    private ProgressView _progress = null!;
    private Label _progressText = null!;
    private TimerView _dayTimer = null!;
    private Button _info = null!;
    private Button _collect = null!;
    private ScrollView _list = null!;
    private Node _emptyHolder = null!;
    private Node _waitHolder = null!;
    private TimerView _refillTimer = null!;
    private GamePriceButton _skipPrice = null!;
    private string? _cityId;
    private Tween? _slide;
    /// <summary>
    /// Runs while a collected row leaves; DrawCity does nothing until it is over.
    /// </summary>
    private Tween? _leaving;
    private Beckoning _beckoning = null!;

    public bool IsShown => _cityId is not null;

    [Inject]
    public void Construct(
        QuestService quests,
        QuestTimeoutService timeouts,
        DailyMissionService mission,
        DailyMissionChest chest,
        ManagerSlotService managers,
        RoadToGloryService road,
        GeneralPool pool,
        SignalBus signals,
        IViewController views,
        PlayerAttention attention)
    {
        (_quests, _timeouts, _mission, _chest, _managers) = (quests, timeouts, mission, chest, managers);
        (_road, _pool, _signals, _views) = (road, pool, signals, views);
        Life.Add(_redrawing);
        Life.Add(attention.Respect(() => IsShown && IsRunning));
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => DrawCity()));
        Life.Add(quests.QuestRewardReserved.Where(_ => IsShown).Subscribe(LetRewardFly));
        // Both streams are needed, because the target grows with the number of completed missions
        // and not with the progress. Reactive properties emit their present value on subscription,
        // so this also draws the mission for the first time.
        Life.Add(mission.RelativeProgressReactiveProperty.AsUnitObservable().Merge(mission.CompletedDailyMissionTimes.AsUnitObservable())
            .Subscribe(_ => DrawDailyMission()));
        Life.Add(mission.ResetEngagedEntryStream.Subscribe(timer => Follow(_dayTimer, timer)));
        // The stream doesn't repeat what it sent earlier, so a timer engaged before this point has
        // to be fetched by hand.
        if (mission.ResetTimer is { } timer)
        {
            Follow(_dayTimer, timer);
        }

        _info.Click.Add(ShowRewards);
        _collect.Click.Add(() => signals.Fire<RewardSignals.CollectDailyMissionReward>());
    }

    public void Show(string cityId)
    {
        // An unknown city leaves the panel as it was, whether open or closed.
        if (_road.GetCitySetting(cityId) is null)
        {
            return;
        }

        _cityId = cityId;
        // A redraw still pending for the previous list would otherwise hold back the DrawCity
        // below.
        _leaving?.Kill();
        new Log().Custom($"[{nameof(DashboardQuestsPresenter)}] Show").PrintLog();
        Node.SetActive(true);
        // Must precede SlideTo, which works out its target from the height.
        Node.Size = Node.Size with { Y = Math.Min(Height, Node.Parent!.Size.Y * LargestShare) };
        SlideTo(0);
        DrawDailyMission();
        // The filter reads the field at each event, so updates of other cities are dropped.
        _redrawing.Disposable = _quests.ContainerUpdated.Merge(_timeouts.ContainerTimeoutUpdated).Where(id => id == _cityId).Subscribe(_ => DrawCity());
        DrawCity();
        // DrawCity keeps rows whose ids haven't changed, and their rewards may be out of date by
        // now.
        _rows.ForEach(row => row.ShowReward());
        _rows.Select(row => row.Node).PopIn(SlideTime / 2);
    }

    public void Hide()
    {
        if (IsShown)
        {
            new Log().Custom($"[{nameof(DashboardQuestsPresenter)}] Hide").PrintLog();
            // Cleared before the slide ends, so the panel counts as hidden at once and later
            // events no longer draw the city or let rewards fly.
            _cityId = null;
            _redrawing.Disposable = null;
            SlideTo(-Node.Size.Y - Rim).OnComplete(() => Node.SetActive(false));
        }
    }

    // Quests, a new day and the chest's own window fill and empty the bag.
    public void Update(float seconds) => _info.Node.SetActive(_chest.Rewards.Count > 0);

    protected override void OnDestroyed() => _pool.DespawnAll(_rows);

    // A timer speaks up only with its next change.
    private static void Follow(TimerView view, GameTimeTimer timer)
    {
        view.Initialize(timer);
        view.UpdateTimerText((long)timer.TimeLeft);
    }

    /// <summary>
    /// Moves the panel's lower edge to the given height; the anchored position is its centre, hence
    /// the added half. With a height of 1090, 0 leads to 545, and Hide's -1150 leads to -605.
    /// Stopping the former slide keeps two of them from pulling at the node.
    /// </summary>
    private Tween SlideTo(float height)
    {
        _slide?.Kill();
        return _slide = Node.MoveAnchoredTo(new Vector2(0, height + (Node.Size.Y / 2)), SlideTime).SetEase(Ease.InOutSine);
    }

    private void DrawCity()
    {
        // While a collected quest leaves, the others keep their places: a second click would buy the next one.
        if (_cityId is not { } city || _leaving is { IsOver: false })
        {
            return;
        }

        // It was closed while the player looked at it.
        if (!_quests.IsContainerActive(city))
        {
            // The panel doesn't close itself here. It only announces that the city is no longer
            // selected and keeps its present rows.
            _signals.Fire<RoadToGlorySignals.CityDeselected>();
            return;
        }

        _title.SetCustom(texts => string.Format(CultureInfo.InvariantCulture, texts.GetText("cityQuestsWindowTitle"), texts.GetText(CityViewSetting.NameKeyOf(city))));
        var ids = _quests.GetActiveQuestIdsInContainer(city);
        // Compares order as well as ids. Rows that still match stay in place and follow their
        // quests by themselves.
        if (!ids.SequenceEqual(_rows.Select(row => row.QuestId)))
        {
            _pool.DespawnAll(_rows);
            foreach (var id in ids)
            {
                var row = _pool.Spawn<QuestItemView>(_list.Content);
                // LetRewardFly shrinks a row to nothing, and a row from the pool may still have
                // that scale.
                row.Node.LocalScale = Vector3.One;
                row.Initialize(id);
                _rows.Add(row);
            }
        }

        _emptyHolder.SetActive(ids.Count == 0);
        DrawWait(city, ids.Count == 0 && _timeouts.ContainerHasActiveTimeout(city));
    }

    /// <summary>
    /// Shows the countdown and the skip button. Without a wait or a price the button is unbound, so
    /// it doesn't keep the city or price of an earlier drawing.
    /// </summary>
    private void DrawWait(string city, bool waits)
    {
        _waitHolder.SetActive(waits);
        if (waits && _timeouts.GetContainerTimeoutTimer(city) is { } timer)
        {
            Follow(_refillTimer, timer);
        }

        if (waits && _timeouts.GetSkipContainerTimeoutPrice(city) is { } price)
        {
            _skip.Bind(city);
            _skipPrice.Bind(new PricePair(_timeouts.GetCurrencyType(), price));
        }
        else
        {
            _skip.Unbind();
            _skipPrice.Unbind();
        }
    }

    private void DrawDailyMission()
    {
        var isCompleted = _mission.IsCompleted();
        _glow.SetActive(isCompleted);
        _progressHolder.SetActive(!isCompleted);
        _collect.Node.SetActive(isCompleted);
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{_mission.RelativeProgressReactiveProperty.CurrentValue}/{_mission.TargetProgress}");
        // The cast comes before the division, since whole numbers would give 0 until the target is
        // reached. With 3 of 5 the bar gets 0.6 and the text reads 3/5.
        _progress.UpdateProgress((float)_mission.RelativeProgressReactiveProperty.CurrentValue / _mission.TargetProgress);
        _beckoning.Switch(isCompleted);
    }

    /// <summary>
    /// Sends the row's picture to the chest and shrinks the row. A quest without a row here is
    /// passed over.
    /// </summary>
    private void LetRewardFly(string questId)
    {
        if (_rows.Find(row => row.QuestId == questId) is { } row)
        {
            _signals.RunEffectReward(row.RewardIcon.Sprite, RewardFlight, row.RewardIcon.Node.WorldPosition, _rewardIcon.Node.WorldPosition, FXLayer.Screen);
            row.Node.ScaleTo(0, RowLeaveTime).SetEase(Ease.InBack);
            // A second quest collected meanwhile starts the wait again. With one at 0 s and
            // another at 0.5 s, the list is redrawn once, at 1.35 s.
            _leaving?.Kill();
            _leaving = Tweens.Sequence().Wait(RewardFlight).Call(() =>
            {
                // Has to be cleared first, or DrawCity could take the row for one still leaving
                // and return.
                _leaving = null;
                DrawCity();
            }).For(this);
        }
    }

    private void ShowRewards()
    {
        var rewards = _chest.Rewards;
        if (rewards.Count > 0)
        {
            _views.ShowView<RewardsInfoWindowPresenter, RewardsInfoWindowPresenter.Data>(new RewardsInfoWindowPresenter.Data(
                SumOf(RewardTypes.Manager, id => _managers.GetRarityType(id).ToString()), SumOf(RewardTypes.Currency, id => id), _rewardIcon.Sprite, "totalQuestsTitle"));
        }

        // Makes a function that adds up the gains of the rewards with a given type and name, or
        // gives 0 where none match. Managers are named by rarity, so two different Common managers
        // with gains of 3 and 5 give 8 for "Common".
        Func<string, double> SumOf(RewardTypes type, Func<string?, string?> nameOf) =>
            name => rewards.Where(reward => reward.RewardType == type && nameOf(reward.RewardId) == name).Sum(reward => reward.RewardGain.ToDouble());
    }
}
