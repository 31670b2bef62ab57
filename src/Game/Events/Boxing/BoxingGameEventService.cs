/*
 * Runs betting on one boxing fight, from the player's stakes to the mark that a payout was
 * received. The first model in the inventory is the current fight; when it changes, the service
 * sets the stake, starts the bell timer and reads the fight's state. For an offline fight that
 * state comes from balance data, otherwise from three network requests repeated on every fifth
 * second signal. Results land in reactive properties that views follow, and the player's stakes in
 * _madeBets, which is saved with the player state. A stake is already paid when RegisterBet is
 * called, so a refused bet has to hand it back.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Events.Boxing;

/// <summary>
/// Keeps the bets on a fight. The backend knows how it stands, what everybody has staked and who wins; fights of the balance data can also bring
/// all that along.
/// </summary>
public sealed class BoxingGameEventService : BaseGameEventService<BoxingGameEventInventory, BoxingGameEventSettings, BoxingGameEventModel>
{
    private const int StatusUpdateIntervalSeconds = 5;
    private const float Fee = 0.1f;

    private readonly SignalBus _signals;
    private readonly INetworkDataService _network;
    private readonly CurrencyService _wallet;
    private readonly AuthHelper _device;
    private readonly ReactiveProperty<EventStatus> _status = new();
    private readonly ReactiveProperty<BetOutcome> _result = new();
    private readonly ReactiveProperty<bool> _canDoBets = new();
    private readonly ReactiveProperty<Currency> _currentBetAmount = new();
    private readonly Subject<Unit> _betsInfosChanged = new();
    private readonly Subject<Unit> _madeBetsUpdated = new();
    private readonly Subject<Unit> _betPlaced = new();
    private readonly Subject<bool> _payoutReceived = new();
    /// <summary>
    /// The player's own stake per outcome, in whole units. A zero stake is no bet to IsBetMade, yet
    /// its entry still counts in MadeBetsCount.
    /// </summary>
    private readonly Dictionary<BetOutcome, int> _madeBets = [];
    /// <summary>
    /// Replaced as a whole by each status answer, never edited in place. Offline fights don't fill
    /// it, since their ratios come from the settings.
    /// </summary>
    private Dictionary<BetOutcome, BetsInfo> _outcomesInfos = [];
    private int _secondsSinceUpdate;

    public BoxingGameEventService(
        BoxingGameEventInventory inventory,
        GameEventTasksSettings[] tasks,
        GameEventRewardSettings[] rewards,
        BoxingGameEventSettings[] events,
        SongService songs,
        SignalBus signals,
        INetworkDataService network,
        CurrencyService wallet,
        AuthHelper device,
        RealTimeTimer openBetsTimer)
        : base(inventory, tasks, rewards, events, songs)
    {
        (_signals, _network, _wallet, _device, OpenBetsTimer) = (signals, network, wallet, device, openBetsTimer);
        // Each tick checks the bell again, so betting closes when the time ends even if no new
        // status has arrived.
        openBetsTimer.TimeChanged += _ => UpdateCanDoBets();
        inventory.InventoryChanged.Merge(inventory.ModelInitialized.AsUnitObservable()).Subscribe(_ => FollowCurrentEvent());
        signals.Subscribe<GameSignals.SecondPassed>(PassSecond);
    }

    public BoxingGameEventSettings? CurrentEventSetting => Model is { } model ? GetGameEventSettings().GetSettings(model.Id) : null;

    public string CurrentEventId => Model?.Id ?? "";

    public bool IsEventActive => Model is not null;

    /// <summary>Runs until the bell.</summary>
    public RealTimeTimer OpenBetsTimer { get; }

    public ReadOnlyReactiveProperty<EventStatus> Status => _status;

    public ReadOnlyReactiveProperty<BetOutcome> BetOutcomeResult => _result;

    public ReadOnlyReactiveProperty<bool> CanDoBets => _canDoBets;

    /// <summary>The stake that the next bet costs.</summary>
    public ReadOnlyReactiveProperty<Currency> CurrentBetAmount => _currentBetAmount;

    public Observable<Unit> BetsInfosChangedAsUnitObservable => _betsInfosChanged;

    public Observable<Unit> MadeBetsUpdated => _madeBetsUpdated;

    public Observable<Unit> BetPlaced => _betPlaced;

    public Observable<bool> PayoutRecivedUpdated => _payoutReceived;

    /// <summary>Whether the office has said how the fight ended. Status and result come one after the other.</summary>
    public bool IsDecided => _status.Value == EventStatus.Cancelled || (_status.Value == EventStatus.Finished && _result.Value != BetOutcome.Unknown);

    /// <summary>Whether the fight has to stay for the player's bets: they wait to be paid, or for the office's word.</summary>
    public bool HoldsBets => Model is { PayoutRecieved: false } && _status.Value switch
    {
        EventStatus.Finished when IsDecided => IsBetMade(_result.Value),
        EventStatus.Cancelled => GetSumBetMadeAmount() > Currency.Zero,
        _ => CurrentEventSetting is { IsOfflineEvent: false } && GetSumBetMadeAmount() > Currency.Zero,
    };

    /// <summary>Whether something waits to be collected.</summary>
    public bool OwesPayout => IsDecided && HoldsBets;

    private BoxingGameEventModel? Model => Inventory.Models is [var first, ..] ? first : null;

    /// <summary>What a stake on the outcome is multiplied by. Everybody's stakes are shared among those who were right.</summary>
    public double GetOutcomeCoefficient(BetOutcome outcome) => CurrentEventSetting is not { IsOfflineEvent: true } settings
        ? GameExtensions.CalculateBetCoefficient(GetTotalBetsAmount().ToDouble(), GetOutcomeBetsAmount(outcome).ToDouble(), Fee)
        : Array.Find(settings.OfflineBetOutcomeSettings, row => row.Outcome == outcome)?.Ratio ?? 0;

    public Currency GetOutcomeBetsAmount(BetOutcome outcome) => new(_outcomesInfos.GetValueOrDefault(outcome).BetsAmount);

    public Currency GetTotalBetsAmount() => new(_outcomesInfos.Values.Sum(info => (long)info.BetsAmount));

    public bool IsBetMade(BetOutcome outcome) => _madeBets.GetValueOrDefault(outcome) > 0;

    public Currency GetBetMadeAmount(BetOutcome outcome) => new(_madeBets.GetValueOrDefault(outcome));

    /// <summary>
    /// For an online fight this moves with the status answers, because the coefficient is worked
    /// out from everybody's current stakes.
    /// </summary>
    public Currency GetBetMadePayout(BetOutcome outcome) => GetBetMadeAmount(outcome) * GetOutcomeCoefficient(outcome);

    /// <summary>
    /// Cast to long before adding: Sum over int is checked, so two stakes of 1,500,000,000 would
    /// pass 2,147,483,647 and throw.
    /// </summary>
    public Currency GetSumBetMadeAmount() => new(_madeBets.Values.Sum(amount => (long)amount));

    public int MadeBetsCount() => _madeBets.Count;

    /// <summary>Takes the next of the fight's stakes, and after the last the first.</summary>
    public void IncreaseBetAmount()
    {
        if (Model is not { } model || CurrentEventSetting is not { AvailableBetAmounts: { Length: > 0 } amounts })
        {
            new Log().GameEvent(CurrentEventId).Custom("bet isn't increased because event setting is NULL!").PrintError(assert: true);
            return;
        }

        // With three amounts the index goes 0, 1, 2 and back to 0. An index beyond the table, say
        // 5, also returns to 0.
        model.BetIndex = model.BetIndex + 1 < amounts.Length ? model.BetIndex + 1 : 0;
        UpdateBetAmount();
    }

    /// <summary>Registers a bet that was paid, or gives the stake back.</summary>
    public void RegisterBet(BetOutcome outcome, Currency paid)
    {
        // Remembered before sending, because another fight may be current when the answer comes.
        // The stake then goes back to the player instead of being stored under the wrong fight.
        var fightId = CurrentEventId;
        if (IsBetMade(outcome))
        {
            ReturnStake(paid, "Bet on this outcome is already made!");
        }
        else if (CurrentEventSetting is { IsOfflineEvent: true })
        {
            SaveBet(outcome, paid);
        }
        else
        {
            var bet = new ClientMessage.BetData { FightId = fightId, AccountId = _device.DeviceId, Amount = paid.ToInteger(), Outcome = outcome.ToString() };
            _network.SendBet(bet, TakeAnswer);
        }

        void TakeAnswer(bool succeeded, string message)
        {
            if (succeeded && CurrentEventId == fightId)
            {
                SaveBet(outcome, paid);
                return;
            }

            ReturnStake(paid, succeeded ? "Event isn't active, while trying to make a bet!" : $"SendBet is not succeed, Error Message: {message}!");
        }
    }

    /// <summary>
    /// The wallet isn't touched here: the model records the payout, and observers such as the bet
    /// window are told to look again.
    /// </summary>
    public void RecievePayout()
    {
        Model?.SavePayoutRecived();
        _payoutReceived.OnNext(true);
    }

    public void UpdateEventStatus(EventStatus status)
    {
        // Set first, since UpdateCanDoBets reads it. Observers of Status are therefore called
        // while CanDoBets still has its former value, and have to follow CanDoBets as well.
        _status.Value = status;
        UpdateCanDoBets();
    }

    public void UpdateEventResult(BetOutcome outcome) => _result.Value = outcome;

    public void ResetMadeBets()
    {
        _madeBets.Clear();
        _madeBetsUpdated.OnNext(Unit.Default);
        _signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }

    /// <summary>Bets are on one fight only.</summary>
    public override bool CreateEvent(GameEventSettings gameEventSettings)
    {
        // Creating the same fight again keeps its stakes. For another fight they are cleared
        // before the base call, so the new one starts without them.
        if (gameEventSettings.Id != LatestEventId)
        {
            ResetMadeBets();
        }

        return base.CreateEvent(gameEventSettings);
    }

    public override void UpdateGameData(GameData gameData)
    {
        base.UpdateGameData(gameData);
        ReadEventData();
    }

    public override void SaveToPlayerState(PlayerData playerData)
    {
        base.SaveToPlayerState(playerData);
        playerData.BoxingEventMadeBets = new(_madeBets);
    }

    public override void LoadFromPlayerState(PlayerData playerData)
    {
        base.LoadFromPlayerState(playerData);
        // Cleared first, so that a stake missing from the loaded state doesn't survive from the
        // state before.
        _madeBets.Clear();
        foreach (var (outcome, amount) in playerData.BoxingEventMadeBets)
        {
            _madeBets[outcome] = amount;
        }

        _madeBetsUpdated.OnNext(Unit.Default);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The timer is handed in from outside, but this service owns it and ends it.
        OpenBetsTimer.Dispose();
        Disposable.Dispose(_status, _result, _canDoBets, _currentBetAmount, _betsInfosChanged, _madeBetsUpdated, _betPlaced, _payoutReceived);
    }

    protected override BoxingGameEventSettings[]? TableOf(GameData gameData) => gameData.BoxingGameEventSettings;

    private void FollowCurrentEvent()
    {
        // The stake and the bell are set before the event data is read: an offline status is
        // applied within that call, and UpdateCanDoBets then needs the new bell.
        UpdateBetAmount();
        if (GameExtensions.TryParseDateTime(CurrentEventSetting?.EndBetsTime, out var bell))
        {
            OpenBetsTimer.Initialize(bell.ToUnixTimeSeconds());
        }

        ReadEventData();
    }

    private void UpdateBetAmount()
    {
        if (Model is { } model && CurrentEventSetting is { AvailableBetAmounts: { Length: > 0 } amounts })
        {
            // The index may lie beyond the fight's table: index 4 with three amounts takes the
            // last one, at index 2.
            _currentBetAmount.Value = new Currency(amounts[Math.Clamp(model.BetIndex, 0, amounts.Length - 1)]);
        }
    }

    private void PassSecond()
    {
        // Signals one to four only count; the fifth starts again from zero and asks the backend if
        // the fight is online.
        if (++_secondsSinceUpdate >= StatusUpdateIntervalSeconds)
        {
            _secondsSinceUpdate = 0;
            if (CurrentEventSetting is { IsOfflineEvent: false })
            {
                ReadEventData();
            }
        }
    }

    private void ReadEventData()
    {
        if (CurrentEventSetting is not { } settings)
        {
            UpdateEventStatus(EventStatus.Undefined);
            UpdateEventResult(BetOutcome.Unknown);
        }
        else if (settings.IsOfflineEvent)
        {
            UpdateEventStatus(settings.OfflineEventStatus);
            // SaveBet doesn't raise this itself, so for an offline fight this is what tells the
            // views about a new bet.
            _madeBetsUpdated.OnNext(Unit.Default);
            UpdateEventResult(settings.OfflineResultOutcome);
        }
        else
        {
            var fight = new ClientMessage.FightData { FightId = settings.Id };
            // The three answers may come in any order, which is why IsDecided needs both the
            // status and the result before a finished fight counts as decided.
            _network.GetMadeBets(fight, WhileOn<ClientMessage.BetData[]?>(settings.Id, TakeMadeBets));
            _network.GetEventResult(fight, WhileOn<BetOutcome>(settings.Id, UpdateEventResult));
            _network.GetEventStatus(fight, WhileOn<ClientMessage.EventStatusData?>(settings.Id, TakeStatus));
        }
    }

    /// <summary>An answer may come when its fight has gone.</summary>
    private Action<T> WhileOn<T>(string fightId, Action<T> take) => answer =>
    {
        if (CurrentEventId == fightId)
        {
            take(answer);
        }
    };

    private void TakeStatus(ClientMessage.EventStatusData? answer)
    {
        if (answer is null)
        {
            new Log().Network().Custom("GetEventStatus response is NULL").PrintError();
            return;
        }

        // Needs one entry per outcome, as ToDictionary throws on a repeated key. The table is
        // replaced before observers are called, so they work out coefficients from the new stakes.
        _outcomesInfos = answer.BetsInfos.ToDictionary(info => info.Outcome);
        _betsInfosChanged.OnNext(Unit.Default);
        UpdateEventStatus(answer.EventStatus);
    }

    private void TakeMadeBets(ClientMessage.BetData[]? bets)
    {
        // Null leaves the known stakes alone, while an empty array is an answer and clears them.
        if (bets is null)
        {
            return;
        }

        _madeBets.Clear();
        foreach (var bet in bets)
        {
            // Names that don't parse as an outcome are skipped. If an outcome comes twice, the
            // later amount stands.
            if (Enum.TryParse<BetOutcome>(bet.Outcome, out var outcome))
            {
                _madeBets[outcome] = bet.Amount;
            }
        }

        _madeBetsUpdated.OnNext(Unit.Default);
    }

    /// <summary>
    /// Runs on timer ticks and on status updates, as either can close the betting. A Running fight
    /// whose bell has passed gives false, and so does a running timer while the status is still
    /// Undefined.
    /// </summary>
    private void UpdateCanDoBets() =>
        _canDoBets.Value = IsEventActive && OpenBetsTimer is { IsInitialized: true, IsTimeEnded: false } && _status.Value == EventStatus.Running;

    private void SaveBet(BetOutcome outcome, Currency amount)
    {
        _madeBets[outcome] = amount.ToInteger();
        _betPlaced.OnNext(Unit.Default);
        // For an online fight this fetches the bets and totals again, now with the new stake. The
        // save is requested after the stake is in _madeBets, so that it is included.
        ReadEventData();
        _signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }

    private void ReturnStake(Currency amount, string reason)
    {
        new Log().Network().Custom(reason).PrintError();
        _wallet.AddBufferCurrency(CurrencyType.Hard, amount);
    }
}
