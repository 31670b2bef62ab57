/*
 * Listens to the game's signals and turns them into analytic events, built from the signal and
 * from what the services hold at that moment. Initialize makes the subscriptions through On, which
 * keeps them in _life until Dispose. SendEvent delivers nothing itself: it fires a
 * SendEventRequest on the same bus. The names of unique events and the live-event records travel
 * with the player's state, while opened studios and played minutes are remembered in memory alone.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Offers;
using R3;

namespace Korvalith.Game.Analytics;

/// <summary>Turns what happens in the game into the events that those who study it want to hear, and remembers which are sent only once.</summary>
public sealed partial class AnalyticService(
    SignalBus signals,
    StudioService studios,
    StudioSettingsRegistry studioTable,
    UniqueQuestInventory quests,
    GeneralSettings general,
    DailyRewardService dailyRewards,
    ConcertService concerts,
    ManagerInventory managers,
    CurrencyService currencies,
    SlotMachineService slots,
    DiceShooterService dice,
    MarketingEventSettingsRegistry marketing,
    TemporaryEffectInventory effects,
    ReportedGameEvents gameEvents) : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private const int SecondsOfMinute = 60;

    private readonly CompositeDisposable _life = [];
    /// <summary>
    /// Studios whose opening needs no report: those open at Initialize and those reported since,
    /// until a prestige or reset.
    /// </summary>
    private readonly HashSet<string> _unlockedStudiosIds = [];
    private readonly HashSet<double> _sendedMinutes = [];
    /// <summary>
    /// A memory for callers of HasUniqueEvent and AddUniqueEvent; SendEvent does not consult it, so
    /// the caller must ask first and add afterwards.
    /// </summary>
    private HashSet<string> _uniqueEvents = [];
    /// <summary>
    /// Seconds counted by this object, from 0 and not saved, so the minutes are those of one run.
    /// </summary>
    private long _timePass;

    public bool HasUniqueEvent<T>()
        where T : GameEvent => _uniqueEvents.Contains(Extensions.GetEventName<T>());

    /// <summary>
    /// The name is what gets saved, so if GetEventName came to give another one for the same type,
    /// the stored mark would no longer match.
    /// </summary>
    public void AddUniqueEvent<T>()
        where T : GameEvent => _uniqueEvents.Add(Extensions.GetEventName<T>());

    public void Initialize()
    {
        // Studios that are open already go in unsaid, or the next instrument purchase could
        // announce an old one as new. The studio service must therefore know its unlocked studios
        // by now.
        _unlockedStudiosIds.UnionWith(studioTable.GetItems().Select(studio => studio.Id).Where(studios.IsStudioUnlocked));
        On<InstrumentSignals.InstrumentPurchased>(ReportUnlockedStudio);
        On<AchievementSignals.CollectAchievementRewardRequest>(request => SendEvent(new AchievementCollectEvent(request.AchievementRewardId)));
        On<QuestSignals.CollectQuestRewardRequest>(ReportQuestEnd);
        On<QuestSignals.NewQuestCreated>(created =>
        {
            if (quests.GetModelById(created.QuestId) is { } quest)
            {
                SendEvent(new QuestStartEvent(quest.Id, quest.CurrentProgress.ToString(), quest.TargetProgress.ToString()));
            }
        });
        On<GameSignals.SecondPassed>(_ => ReportGameplayTime());
        On<InstrumentSignals.LevelUpgraded>(upgrade => ReportUpgrade(upgrade.InstrumentId, upgrade.OldLevel, upgrade.NewLevel, upgrade.Price));
        On<ManagerSignals.LevelUpgraded>(upgrade => ReportUpgrade(upgrade.ManagerId, upgrade.OldLevel, upgrade.NewLevel, upgrade.Price));
        On<PrestigeSignals.LevelUpdated>(upgrade => ReportUpgrade(upgrade.ItemId, upgrade.OldLevel, upgrade.NewLevel, upgrade.Price));
        On<RewardSignals.CollectDailyRewardRequest>(_ => SendEvent(new DailyRewardEvent(dailyRewards.DailyRewardDay.CurrentValue)));
        On<ChestSignals.Collected>(ReportChest);
        // What SendEvent fires comes through here too, so the event sent in answer must not itself
        // be a TutorialStartEvent, or this would go round without end. A step id of "Intro" gives
        // "IntroEvent".
        On<AnalyticsSignals.SendEventRequest>(request =>
        {
            if (request.Event is TutorialStartEvent lesson)
            {
                SendEvent(new CustomTutorialStartEvent($"{lesson.StepId}Event"));
            }
        });
        // The level is the one the service holds as the signal arrives; 3 gives
        // "Concert3FinishedEvent".
        On<ConcertSignals.ConcertCompleted>(_ => SendEvent(new CustomConcertFinishedEvent(Named($"Concert{concerts.ConcertLevel}FinishedEvent"), concerts.ConcertLevel)));
        On<PhoneMarketingEventSignals.ApplyRewardRequest>(ReportPhoneBonus);
        On<StudioSignals.StudioPurchased>(purchase =>
        {
            // A number below 1 sends nothing; 2 gives "Studio2Purchased".
            if (studios.GetStudioNumber(purchase.Param) is >= 1 and var number)
            {
                SendEvent(new CustomStudioPurchasededEvent(Named($"Studio{number}Purchased")));
            }
        });
        // This signal has a subscription above as well: one upgrade of a manager sends an
        // UpgradeEvent, if it had a price, and then this report.
        On<ManagerSignals.LevelUpgraded>(upgrade => ReportManager(upgrade.ManagerId));
        On<ManagerSignals.Purchased>(purchase => ReportManager(purchase.ManagerId));
        On<GameOfferSignals.Purchased>(purchase => ReportPurchase(purchase.Id));
        On<GameSignals.ShopItemPurchased>(purchase => ReportPurchase(purchase.Id));
        On<DiceShooterSignals.DiceResult>(ReportDice);
        On<SlotMachineSignals.SpinRewardsGenerated>(ReportSpins);
        ReportGameEvents();
    }

    /// <summary>
    /// Emptied so that studios opened again after a prestige are reported again.
    /// </summary>
    public void PrestigeReset() => _unlockedStudiosIds.Clear();

    public void ResetProgress()
    {
        _unlockedStudiosIds.Clear();
        _uniqueEvents.Clear();
        _sentCompletedGameEventTasksData.Clear();
    }

    /// <summary>
    /// The collections are copied, but the records in them are shared, so a later change to a
    /// record shows in the saved data as well.
    /// </summary>
    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.UniqueAnalyticsEventsData = [.. _uniqueEvents];
        playerData.GameEventsData = [.. _gameEventsData];
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Spreading null throws, so both collections must be there, even if empty.
        _uniqueEvents = [.. playerData.UniqueAnalyticsEventsData];
        _gameEventsData = [.. playerData.GameEventsData];
        // Without this, tasks told for the earlier state would count as told for the loaded one.
        // The next second takes a new first look.
        _sentCompletedGameEventTasksData.Clear();
    }

    public void Dispose() => _life.Dispose();

    public void SendEvent<T>(T eventData)
        where T : GameEvent => signals.Fire(new AnalyticsSignals.SendEventRequest(eventData));

    /// <summary>
    /// Taking a FormattableString lets numbers be written alike under every system culture: 1.5
    /// stays "x1.5" and does not become "x1,5".
    /// </summary>
    private static string Named(FormattableString name) => name.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Subscribing through here is what lets Dispose end the subscription.
    /// </summary>
    private void On<TSignal>(Action<TSignal> report)
        where TSignal : class => _life.Add(signals.GetStream<TSignal>().Subscribe(report));

    /// <summary>The last instrument of a studio opens the next one.</summary>
    private void ReportUnlockedStudio(InstrumentSignals.InstrumentPurchased purchase)
    {
        var next = studios.GetStudioNumber(studios.GetStudioSettingsByInstrument(purchase.InstrumentId)?.Id);
        // The studio's own number serves as the index of the one after it, which rests on numbers
        // counting from 1 and indices from 0. Add comes last, so a studio that is still locked is
        // not marked and can be reported after a later purchase.
        if (next > 0 && studios.GetStudioSettingsByIndex(next)?.Id is { } id && studios.IsStudioUnlocked(id) && _unlockedStudiosIds.Add(id))
        {
            SendEvent(new UnlockStudioEvent(id));
        }
    }

    private void ReportQuestEnd(QuestSignals.CollectQuestRewardRequest request)
    {
        if (quests.GetModelById(request.QuestId) is { } quest && quests.GetSettings(quest.SettingId) is { } settings)
        {
            // BigInteger writes a large goal in full digits, without an exponent, and drops any
            // fraction. The goal fills both amounts, whatever progress the quest shows.
            var goal = new BigInteger(settings.GoalAmount).ToString(CultureInfo.InvariantCulture);
            SendEvent(new QuestEndEvent(quest.Id, goal, goal));
        }
    }

    private void ReportGameplayTime()
    {
        // The division is one of whole numbers: 59 seconds give 0, 60 to 119 give 1. So only whole
        // minutes in the settings can match.
        double minutes = ++_timePass / SecondsOfMinute;
        // A minute matches for 60 seconds in a row, and Add lets just the first of them through.
        if (general.GameplayEventMinutes.Contains(minutes) && _sendedMinutes.Add(minutes))
        {
            SendEvent(new GameplayTimePassedEvent(minutes));
        }
    }

    private void ReportUpgrade(string? id, int oldLevel, int newLevel, PricePair? price)
    {
        // An upgrade that came without a price is not told.
        if (price is not null)
        {
            SendEvent(new UpgradeEvent(id, oldLevel, newLevel, price.Amount.ToString(), price.Currency, nameof(GamePurchaseEvent)));
        }
    }

    private void ReportChest(ChestSignals.Collected chest)
    {
        // One event for each item, so a chest without items sends none.
        foreach (var item in chest.RewardItems)
        {
            SendEvent(new OpenLootboxEvent(
                chest.Param, item.RewardId, item.RewardGain.ToString(), item.RewardType, chest.SourceType, chest.SourceType.GetSourceEventNameForLootbox()));
        }
    }

    private void ReportPhoneBonus(PhoneMarketingEventSignals.ApplyRewardRequest request)
    {
        // Rewards of other types, and effects without settings, send nothing. A bonus value of 2
        // gives "mobile_ads_x2".
        if (marketing.GetById(request.MarketingEventId) is { RewardType: RewardTypes.TempEffect } call && effects.GetSettings(call.RewardId) is { } effect)
        {
            SendEvent(new CustomMarketingEventReceivedEvent(Named($"mobile_ads_x{effect.Bonus.BonusValue}")));
        }
    }

    private void ReportManager(string? managerId)
    {
        if (managers.GetModelById(managerId) is { } manager && studios.GetStudioSettingsByManagerId(managerId) is { } studio)
        {
            // Counted from 1 in the order of the studio's ManagerIds: the second manager of studio
            // 3 gives "Manager_2_studio_3".
            var place = Array.IndexOf(studio.ManagerIds, managerId) + 1;
            SendEvent(new CustomManagerUpdatedEvent(Named($"Manager_{place}_studio_{studios.GetStudioNumber(studio.Id)}"), manager.UpgradeNumber));
        }
    }

    private void ReportPurchase(string? id)
    {
        if (!string.IsNullOrEmpty(id))
        {
            SendEvent(new CustomIngamePurchaseEvent(id));
        }
    }

    private void ReportDice(DiceShooterSignals.DiceResult result)
    {
        // The spin goes out first, and the result carries its id, which ties the two together.
        var spin = new CasinoSpinEvent(dice.Multiplier.Value, isFreeSpin: false);
        SendEvent(spin);
        SendEvent(new CasinoResultEvent(Named($"x{result.MacthMultiplier}"), spin.EventId));
    }

    private void ReportSpins(SlotMachineSignals.SpinRewardsGenerated result)
    {
        // One event stands for the whole batch of spins, with their number, and each reward points
        // back to it. Without rewards the spin is sent alone.
        var spin = new CasinoSpinEvent(result.Spins, result.IsFreeSpin);
        SendEvent(spin);
        foreach (var reward in slots.ConcatRewards(result.RewardIds))
        {
            SendEvent(new CasinoRewardEvent(reward.RewardType, reward.RewardId, reward.RewardGain.ToString(), spin.EventId));
        }
    }
}
