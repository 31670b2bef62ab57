/*
 * Draws the boxing event: a button that leads to the window, the window with a pooled row per
 * outcome, and the block that tells the result. The views read their state from
 * BoxingGameEventService and redraw when its observables fire; a change of stake is asked for by
 * signal, and bets and payouts go through button commands. Each Template or Build method makes the
 * view first and fills its node fields through out arguments while it builds the tree, so those
 * fields are set before any other method uses them. The window shows either the open bets or the
 * result, never both.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;
using Texts = Korvalith.Game.Data.Utils.LocalizationConstants.InGameEvent.Boxing;

namespace Korvalith.Game.Events.Boxing;

/// <summary>Takes bets until the bell, and then tells how the fight went.</summary>
public sealed class BoxingBetWindowPresenter
    : BaseGameEventWindowPresenter<BoxingGameEventInventory, BoxingGameEventService, BoxingGameEventModel, BoxingGameEventSettings>
{
    private readonly List<BetItemView> _rows = [];
    private Node _openBets = null!;
    private Node _result = null!;
    private Node _totalBets = null!;
    private Node _time = null!;
    private MoneyTagView _totalBetsLabel = null!;
    private MoneyTagView _stake = null!;
    private TimerView _betsTimer = null!;
    private Button _increaseBetButton = null!;
    private Node _rowsHolder = null!;
    private BoxingBetResultPresenter _resultBlock = null!;

    [Inject]
    public void FollowBets(SignalBus signals)
    {
        _increaseBetButton.Click.Add(() => signals.Fire<GameEventsSignals.Boxing.IncreaseBetAmountRequest>());
        Life.Add(Service.BetsInfosChangedAsUnitObservable.Subscribe(_ => ShowTotal()));
        // A reactive property sends its current value on subscription. Spawn sets the stake label
        // itself, so only later changes matter here.
        Life.Add(Service.CurrentBetAmount.Skip(1).Subscribe(amount => _stake.Init(CurrencyType.Hard, amount)));
        // Each of these can change what the window shows, and they don't change together, so each
        // one leads to a full UpdateStatus.
        Life.Add(Observable.Merge(
                Service.CanDoBets.AsUnitObservable(), Service.Status.AsUnitObservable(), Service.BetOutcomeResult.AsUnitObservable(),
                Service.PayoutRecivedUpdated.AsUnitObservable(), Service.MadeBetsUpdated)
            .Subscribe(_ => UpdateStatus()));
        Life.Add(Service.MadeBetsUpdated.Subscribe(_ => UpdateStakeButton()));
    }

    protected override void Spawn()
    {
        // Online fights take their outcomes from this table too, though their ratios come from the
        // stakes. Without settings there are no rows.
        foreach (var outcome in Service.CurrentEventSetting?.OfflineBetOutcomeSettings ?? [])
        {
            var row = Pool.Spawn<BetItemView>(_rowsHolder);
            row.Initialize(outcome.Outcome);
            _rows.Add(row);
        }

        _betsTimer.Initialize(Service.OpenBetsTimer, "boxingBetsEnd");
        // Writes the time at once, so that the label doesn't wait for the timer's next tick.
        _betsTimer.UpdateTimerText((long)Service.OpenBetsTimer.TimeLeft);
        _stake.Init(CurrencyType.Hard, Service.CurrentBetAmount.CurrentValue);
        ShowTotal();
        UpdateStatus();
        UpdateStakeButton();
    }

    protected override void Despawn()
    {
        Pool.DespawnAll(_rows);
        _betsTimer.Dispose();
    }

    private void ShowTotal()
    {
        // Only online fights have a common pool of stakes to show, so the total is hidden for
        // offline ones and when there is no fight.
        _totalBets.SetActive(Service.CurrentEventSetting is { IsOfflineEvent: false });
        _totalBetsLabel.Init(CurrencyType.Hard, Service.GetTotalBetsAmount());
    }

    private void UpdateStatus()
    {
        // Undefined counts as open, so the rows with their loading icons stay visible until the
        // status is known. A Running fight after the bell is not open: the result block takes over
        // and says that the fight has started.
        var isOpen = Service.Status.CurrentValue == EventStatus.Undefined || Service.CanDoBets.CurrentValue;
        _openBets.SetActive(isOpen);
        _time.SetActive(isOpen);
        _result.SetActive(!isOpen);
        _resultBlock.Show(Service);
    }

    /// <summary>
    /// Shown while an outcome is still free. With three outcomes, two bets leave the button visible
    /// and the third hides it, since no further bet needs a stake.
    /// </summary>
    private void UpdateStakeButton() =>
        _increaseBetButton.Node.SetActive(Service.MadeBetsCount() < (Service.CurrentEventSetting?.OfflineBetOutcomeSettings.Length ?? 0));

    [Template]
    private static Node Template()
    {
        var (view, dress) = (new BoxingBetWindowPresenter { _betsTimer = new TimerView() }, EventDress.Boxing);
        var stake = Kit.Button(
            ButtonLook.Teal,
            Kit.Text(TextLook.Button.Sized(38), "boxingStake").Fill(24, 26, 200, 14),
            Kit.MoneyTag(TextLook.Number, out view._stake).Fill(250, 26, 24, 14)).Sized(470, 124).TopRight(0, 84).Out(out view._increaseBetButton);
        view._openBets = new Node("OpenBets").Fill(0, 0, 0, SceneHeight + 20).Holding(
            Kit.Text(TextLook.Body.Sized(34), Texts.BOXING_RULES, wrap: true).AcrossTop(92, -10),
            stake,
            Kit.Column(12).Named("Bets").Fill(0, 0, 0, 222).Out(out view._rowsHolder),
            new Node("Total").Sized(440, 64).TopLeft(0, 114).Out(out view._totalBets).Holding(
                Kit.Text(TextLook.Note.Left, "boxingTotal").Fill(0, 0, 200, 0),
                Kit.Picture("ui/rounded", Palette.Ink).Sized(200, 60).Right().Holding(Kit.MoneyTag(TextLook.SmallNumber, out view._totalBetsLabel).Fill(12, 2, 12, 2))));
        view._rowsHolder.Need<Engine.Layout.ColumnLayout>().Stretch = true;
        // Fills the same area as OpenBets, which works because UpdateStatus activates just one of
        // the two.
        view._result = new Node("Result").Fill(0, 0, 0, SceneHeight + 20).Holding(BoxingBetResultPresenter.Build(out view._resultBlock).Fill());
        var time = Kit.Picture("ui/progress_frame").Named("BetsTime").Sized(430, 76).TopLeft(54, 26).Out(out view._time).Holding(
            Kit.Value(TextLook.SmallNumber).Fill(74, 6, 22, 6).With(view._betsTimer),
            EventDress.Boxing.Icon("icon", 88).Left(-14));
        return Kit.PopUp(dress.Frame(1640, view.Scene(dress).Holding(time).AcrossTop(SceneHeight), view._openBets, view._result)).With(view);
    }
}

/// <summary>A result to bet on, with what it could pay.</summary>
public sealed class BetItemView : BasePoolable
{
    /// <summary>
    /// Holds the subscriptions of the current use of this pooled row. Assigning a new value
    /// disposes the former one, so a reused row never follows two outcomes.
    /// </summary>
    private readonly SerialDisposable _following = new();
    private BoxingGameEventService _service = null!;
    private LocalizationText _title = null!;
    private LocalizationText _ratio = null!;
    private Image _background = null!;
    private MoneyTagView _ownStake = null!;
    private MoneyTagView _payout = null!;
    private GamePriceButton _price = null!;
    private MakeBetButtonCommand _bet = null!;
    private Node _accepted = null!;
    private Node _loading = null!;

    public BetOutcome Outcome { get; private set; }

    [Inject]
    public void Construct(BoxingGameEventService service)
    {
        _service = service;
        Life.Add(_following);
    }

    public void Initialize(BetOutcome outcome)
    {
        // Set before the subscriptions below, because they call ShowBet at once and it reads
        // Outcome.
        Outcome = outcome;
        // The picture and the title key are built from the enum name: Win gives row_Win and
        // boxingOutcomeWin. Renaming a value means renaming both.
        _background.Sprite = EventDress.Boxing.Picture($"row_{outcome}");
        _title.Id = $"boxingOutcome{outcome}";
        _bet.Bind(outcome);
        // The two merged observables don't replay, so Prepend makes the first draw happen at once.
        // Status and CurrentBetAmount send their current values by themselves.
        _following.Disposable = Disposable.Combine(
            _service.BetsInfosChangedAsUnitObservable.Merge(_service.MadeBetsUpdated).Prepend(Unit.Default).Subscribe(_ => ShowBet()),
            _service.Status.Subscribe(status => _loading.SetActive(status == EventStatus.Undefined)),
            _service.CurrentBetAmount.Subscribe(amount => _price.Bind(new PricePair(CurrencyType.Hard, amount))));
    }

    public override void OnDespawn(Node? parent)
    {
        // The subscriptions end before the price is unbound; otherwise a change of stake could
        // bind it again on a row that is back in the pool.
        _following.Disposable = null;
        _price.Unbind();
        base.OnDespawn(parent);
    }

    private void ShowBet()
    {
        var isMade = _service.IsBetMade(Outcome);
        // Rounded for display only. At a coefficient of 1.856 the label says 1.86, while the
        // payout below is worked out from 1.856.
        _ratio.SetFormat(Texts.BOXING_RATIO, Math.Round(_service.GetOutcomeCoefficient(Outcome), 2));
        _ownStake.Init(CurrencyType.Hard, _service.GetBetMadeAmount(Outcome));
        _payout.Init(CurrencyType.Hard, _service.GetBetMadePayout(Outcome));
        // A row offers either the bet button or the accepted stake, as an outcome takes one bet.
        _price.Node.SetActive(!isMade);
        _accepted.SetActive(isMade);
    }

    [Template]
    private static Node Template()
    {
        // The command is made here because the price button needs it while the tree is built; it
        // learns its outcome later, in Initialize.
        var view = new BetItemView { _bet = new MakeBetButtonCommand() };
        return Kit.ListRow(250).Out(out view._background).With(view).Holding(
            Kit.Text(TextLook.Name.Left.Sized(46), "").Fill(40, 130, 420, 40).Out(out view._title),
            Kit.Picture("ui/rounded", Palette.Ink).Named("Ratio").Sized(190, 84).BottomLeft(40, 40).Holding(
                Kit.Text(TextLook.Heading.In(Palette.Gold)).Fill(10, 4, 10, 4).Out(out view._ratio)),
            Kit.PriceButton(ButtonLook.Gold, "placeBet", out view._price, view._bet).Sized(380, 170).Right(30, 6).Named("Bet"),
            new Node("Accepted").Sized(420, 190).Right(26, 4).Asleep().Out(out view._accepted).Holding(
                Kit.Text(TextLook.Note.Left, "boxingOwnStake").Fill(0, 100, 200, 20),
                Kit.MoneyTag(TextLook.Number, out view._ownStake).Fill(200, 100, 0, 20),
                Kit.Text(TextLook.Note.Left, "boxingOwnPayout").Fill(0, 20, 200, 100),
                Kit.MoneyTag(TextLook.Number, out view._payout).Fill(200, 20, 0, 100)),
            Kit.Icon("ui/refresh", 110).Center().With(new TurningView(-360)).Asleep().Out(out view._loading));
    }
}

/// <summary>Who won, and whether the player was right.</summary>
public sealed class BoxingBetResultPresenter : Component
{
    private LocalizationText _title = null!;
    private LocalizationText _info = null!;
    private Node _underlay = null!;
    private Node _decoration = null!;
    private Node _collect = null!;

    public void Show(BoxingGameEventService service)
    {
        var result = service.BetOutcomeResult.CurrentValue;
        var isCancelled = service.Status.CurrentValue == EventStatus.Cancelled;
        // Stays true after the payout has been collected, so the rays keep turning while the
        // collect button, which depends on OwesPayout, goes away.
        var hasWon = !isCancelled && service.IsDecided && service.IsBetMade(result);
        _underlay.SetActive(!isCancelled && service.IsDecided);
        // An unknown result also gets the draw title, but the title sits on the ribbon, which is
        // hidden until the fight is decided.
        _title.Id = result switch
        {
            BetOutcome.Win => Texts.BOXING_BRISKO_WON,
            BetOutcome.Lose => Texts.BOXING_BRISKO_LOST,
            _ => "boxingDraw",
        };
        // Checked first, because a cancelled fight has no winner to name: the text gives the sum
        // of all stakes instead.
        if (isCancelled)
        {
            _info.SetFormat(Texts.BOXING_IT_HAPPENED, service.GetSumBetMadeAmount());
        }
        else if (hasWon)
        {
            _info.SetFormat(Texts.BOXING_PLAYER_WON, service.GetBetMadeAmount(result), service.GetBetMadePayout(result));
        }
        else
        {
            // Reached when there is nothing won: before the decision the fight has merely started.
            // After it, a bet on Win with the result Lose reads as lost, and no bets at all get
            // their own text.
            _info.Id = !service.IsDecided ? Texts.BOXING_STARTED : service.MadeBetsCount() > 0 ? Texts.BOXING_PLAYER_LOST : "boxingNoBet";
        }

        _decoration.SetActive(hasWon);
        // Also shown for a cancelled fight with stakes, since those wait to be collected just like
        // a win.
        _collect.SetActive(service.OwesPayout);
    }

    internal static Node Build(out BoxingBetResultPresenter view)
    {
        // Made before the tree, because the out arguments below write into its fields.
        view = new BoxingBetResultPresenter();
        return new Node("Block").With(view).Holding(
            Kit.Icon("ui/rays", 900).Center(0, 60).With(new TurningView()).Asleep().Out(out view._decoration),
            EventDress.Boxing.Icon("icon", 330).Top(70),
            Kit.Picture("ui/ribbon").Named("Title").Sized(900, 170).Top(430).Out(out view._underlay).Holding(
                Kit.Text(TextLook.Title).Fill(130, 44, 130, 20).Out(out view._title)),
            Kit.Text(TextLook.Body.Sized(44), wrap: true).Sized(860, 240).Top(620).Out(out view._info),
            Kit.Button(ButtonLook.Lime, "collect").Sized(480, 150).Bottom(20).Named("CollectPayout").With(new CollectBetPayoutButtonCommand()).Asleep().Out(out view._collect));
    }
}

/// <summary>
/// Ties the boxing types to the shared event button, which does the work. It lists no rewards, and
/// takes its look and the payout notification type from the template.
/// </summary>
public sealed class BoxingButtonView
    : BaseGameEventButtonView<BoxingGameEventInventory, BoxingGameEventService, BoxingGameEventModel, BoxingGameEventSettings, BoxingBetWindowPresenter>
{
    protected override RewardItem[] GetGameEventRewards() => [];

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new BoxingButtonView().Build(EventDress.Boxing, ButtonLook.Coral, IngameNotificationType.BoxingPayout);
}
