/*
 * Fills the registries from the shipped balance data at composition time and wires up the updater
 * that refreshes them later. InstallBindings passes list tables through AddList and single records
 * through AddRecord; both fill a registry before they bind it and its content. Once the loop of
 * additions is through, the currency helpers are initialised from two of the filled registries.
 * After that, a GameDataLoaded signal makes GameDataUpdater repeat the update for the bound
 * registries.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Data.Registries;

/// <summary>
/// Binds the registries that balance data can replace, filled with what the build ships, and beside each its array or record.
/// The order is that of every later update.
/// </summary>
public sealed class GameDataInstaller(Composer composer, GameData shipped)
{
    /// <summary>
    /// These two are kept in fields because InstallBindings reads them again after they are filled;
    /// the other registries are handed straight to the helpers.
    /// </summary>
    private readonly CurrencySettingsRegistry _currencies = new();
    private readonly GeneralSettingsRegistry _general = new();

    public void InstallBindings()
    {
        composer.InstanceAs(shipped);
        composer.SingleSelfOnly<GameDataUpdater>();
        // The signal may carry null, in which case Update returns at once and the tables stay as
        // they are.
        composer.BindSignal<ProgressSignals.GameDataLoaded, GameDataUpdater>((updater, signal) => updater.Update(signal.GameData));

        // A new registry has to be added here to be filled and bound. AddList and AddRecord infer
        // the row type from its base class, so the call names only the registry.
        AddList(new ChestItemSettingsRegistry());
        AddList(new ChestSettingsRegistry());
        AddList(new ChestGroupSettingRegistry());
        AddList(new ManagerSettingsRegistry());
        AddList(new PrestigeItemSettingsRegistry());
        AddList(new TemporaryEffectSettingsRegistry());
        AddList(new DailyRewardSettingsRegistry());
        AddList(new RarityUpgradeSettingsRegistry());
        AddList(new ManagerPackSettingsRegistry());
        AddList(new AchievementRewardSettingsRegistry());
        AddList(new AchievementSettingsRegistry());
        AddList(new QuestSettingsRegistry());
        AddList(new QuestRewardSettingsRegistry());
        AddList(new QuestContainersRegistry());
        AddList(new ManagerBonusesSettingsRegistry());
        AddList(new ConcertSettingsRegistry());
        AddList(new InstrumentSettingsRegistry());
        AddList(new StudioSettingsRegistry());
        AddList(new StoreItemSettingsRegistry());
        // Records are mixed in among the lists because the sequence of calls counts, not the kind
        // of registry. Moving a line moves the registry's turn in later updates too.
        AddRecord(new AvatarGeneralSettingsRegistry());
        AddList(new AbilitySettingsRegistry());
        AddList(_currencies);
        AddList(new InstrumentBonusesRegistry());
        AddList(new QuestSlotSettingsRegistry());
        AddRecord(new GeneralQuestSettingsRegistry());
        AddList(new StoreSlotGroupSettingsRegistry());
        AddList(new StoreSlotSettingsRegistry());
        AddList(new StoreSlotItemSettingsRegistry());
        AddList(new AccumulatingBonusSettingsRegistry());
        AddList(new MarketingEventSettingsRegistry());
        AddList(new MarketingEventContainerSettingsRegistry());
        AddList(new PromoSettingsRegistry());
        AddList(new GameOfferSettingsRegistry());
        AddList(new DisposableGameOfferSettingsRegistry());
        AddList(new SerialGameOfferSettingsRegistry());
        AddList(new ByDateGameOfferSettingsRegistry());
        AddList(new WelcomeBackOfferSettingsRegistry());
        AddList(new MapGiftSettingsRegistry());
        AddList(new AvatarItemSettingsRegistry());
        AddList(new PrestigeCurrencyGeneratorsSettingsRegistry());
        AddList(new StorySettingsRegistry());
        AddList(new StudioBonusSettingsRegistry());
        // Filled here, well after the currencies, so anything that needs both has to wait until
        // this line is past.
        AddRecord(_general);
        AddRecord(new PrestigeSettingsRegistry());
        AddRecord(new CharacterSettingsRegistry());
        AddRecord(new SongSettingsRegistry());
        AddRecord(new GeneralConcertSettingsRegistry());
        AddRecord(new StoreSettingsRegistry());
        AddRecord(new StartupSettingsRegistry());
        AddList(new GameEventSequenceSettingsRegistry());
        AddList(new GameEventTasksSettingsRegistry());
        AddList(new GameEventRewardSettingsRegistry());
        AddList(new MarketingEventManagerContainerSettingsRegistry());
        AddList(new ContractSettingsRegistry());
        AddList(new CurrencyOfferSettingsRegistry());
        AddList(new CurrencyOfferLogicSettingsRegistry());
        AddList(new SlotMachineItemsSettingsRegistry());
        AddList(new SlotMachineRewardSettingsRegistry());
        AddList(new AvatarItemBonusSettingsRegistry());
        AddList(new GameEventBonusRewardSettingsRegistry());
        AddList(new GameEventBonusSettingsRegistry());
        AddList(new GameEventHalloweenSettingsRegistry());
        AddList(new GameEventHalloweenWeekSettingsRegistry());
        AddList(new XMasSettingsRegistry());
        AddList(new BoxingGameEventSettingsRegistry());
        AddList(new EasterSettingsRegistry());
        AddList(new PatrickGameEventSettingsRegistry());
        AddRecord(new RoadToGloryGeneralSettingsRegistry());
        AddList(new RoadToGloryCitySettingsRegistry());
        AddList(new RoadToGloryRouteSettingsRegistry());
        AddList(new RoadToGloryStorySettingsRegistry());
        AddRecord(new DiceShooterSettingsRegistry());
        AddList(new LocalPushNotificationSettingsRegistry());
        AddRecord(new WelcomeBackSettingsRegistry());
        AddRecord(new GeneralSTEventSettingsRegistry());
        AddList(new STEventChallengeSettingsRegistry());
        AddList(new STEventMilestoneSettingsRegistry());
        AddList(new STEventUpgradeManagersDiscSourceSettingsRegistry());
        AddList(new STEventUpgradeInstrumentsDiscSourceSettingsRegistry());
        AddList(new STEventRecordSongsDiscSourceSettingsRegistry());
        AddList(new STEventRankingSettingsRegistry());
        AddList(new STEventRewardSettingsRegistry());
        AddRecord(new NoAdsOfferSettingsRegistry());
        AddRecord(new WheelOfFortuneSettingsRegistry());

        // Must stay below the additions of _currencies and _general, or it would read registries
        // that are not filled yet. GameDataUpdater makes the same call after each update, because
        // the currency rows may have been replaced by then.
        CurrencyExtensions.Initialize(_currencies.GetItems(), _general.Data);
    }

    /// <summary>
    /// UpdateData runs first, so the array bound below holds the shipped rows, without null rows or
    /// rows that lack an Id. Its result is ignored: if the shipped document lacks the table, or has
    /// no usable row in it, the registry is bound with the content it was created with. The array
    /// is bound by its type, so two registries with the same TData would bind the same array type
    /// twice.
    /// </summary>
    private void AddList<TData>(BalanceListRegistry<TData> registry)
        where TData : class, IRegistryData
    {
        registry.UpdateData(shipped);
        composer.Instance(registry);
        composer.InstanceAs(registry.GetItems());
    }

    /// <summary>
    /// Ship is used instead of UpdateData because it also copies the members marked with
    /// KeepShippedAttribute, which later updates leave alone. With UpdateData those members would
    /// keep the defaults of a new TData. The bound Data is the very object that updates write into,
    /// so it need not be bound again.
    /// </summary>
    private void AddRecord<TData>(BalanceRecordRegistry<TData> registry)
        where TData : class, new()
    {
        registry.Ship(shipped);
        composer.Instance(registry);
        composer.InstanceAs(registry.Data);
    }
}
