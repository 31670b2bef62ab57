/*
 * Declares signals to the composer by reflection instead of one by one. Catalogues lists the
 * classes that nest signal types; SignalsOf walks each of them and yields the types inside, and
 * InstallBindings declares every one it gets. OftenUnheard only decides whether a declaration is
 * optional and adds no signal by itself. A new signal in a listed catalogue is therefore picked up
 * without a change here, while a new catalogue must be added to the list.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Rating;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Promo;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Declares every signal of the game.</summary>
public static class SignalInstaller
{
    /// <summary>Each nests the signals of a feature.</summary>
    private static readonly Type[] Catalogues =
    [
        typeof(AchievementSignals),
        typeof(AdsSignals),
        typeof(AnalyticsSignals),
        typeof(AudioSignals),
        typeof(AuthenticationSignals),
        typeof(AvatarSignal),
        typeof(ChestSignals),
        typeof(ConcertSignals),
        typeof(ContractSignals),
        typeof(CurrencyOfferSignals),
        typeof(DiceShooterSignals),
        typeof(FXSignals),
        typeof(GameEventsSignals),
        typeof(GameOfferSignals),
        typeof(GameSignals),
        typeof(IdentificationSignals),
        typeof(InstrumentSignals),
        typeof(InventorySignals),
        typeof(LoadingSignals),
        typeof(LocalizationSignals),
        typeof(ManagerMarketingEventSignals),
        typeof(ManagerSignals),
        typeof(MapGiftSignals),
        typeof(MonetizationSignals),
        typeof(NetworkSignals),
        typeof(NoAdsSignals),
        typeof(PhoneMarketingEventSignals),
        typeof(PlayerSignals),
        typeof(PrestigeSignals),
        typeof(ProgressSignals),
        typeof(PromoSignals),
        typeof(QuestSignals),
        typeof(RateUsSignals),
        typeof(RewardSignals),
        typeof(RoadToGlorySignals),
        typeof(STEventSignals),
        typeof(SignalsToView),
        typeof(SlotMachineSignals),
        typeof(StoreSignals),
        typeof(StudioSignals),
        typeof(TapPowerSignals),
        typeof(TemporaryEffectSignals),
        typeof(TimeSignals),
        typeof(TutorialSignals),
        typeof(ViewSignals),
        typeof(WheelOfFortuneSignals),
    ];

    /// <summary>At times nobody listens to these, which is worth no warning.</summary>
    private static readonly Type[] OftenUnheard =
    [
        typeof(AdsSignals.AdsFinished),
        typeof(AnalyticsSignals.SendEventRequest),
        typeof(AvatarSignal.ItemSelected),
        typeof(ChestSignals.Collected),
        typeof(ConcertSignals.EndConcertRequest),
        typeof(ContractSignals.Purchased),
        typeof(DiceShooterSignals.DiceResult),
        typeof(FXSignals.ChangeHighLightStatus),
        typeof(FXSignals.EffectDespawned),
        typeof(GameSignals.GameplayException),
        typeof(GameSignals.ShopItemPurchased),
        typeof(GameSignals.StartGameSignal),
        typeof(IdentificationSignals.Identified),
        typeof(IdentificationSignals.SocialLoginRequest),
        typeof(LoadingSignals.LoadingCompleted),
        typeof(LoadingSignals.LoadingStarted),
        typeof(LocalizationSignals.LanguageChanged),
        typeof(ManagerSignals.AssignManagerRequest),
        typeof(ManagerSignals.ExpirienceChanged),
        typeof(MapGiftSignals.OpenMapGiftPopupRequest),
        typeof(NetworkSignals.CloseConnectionSignal),
        typeof(NetworkSignals.MessageReceivedSignal),
        typeof(NetworkSignals.NetworkErrorOccured),
        typeof(PrestigeSignals.SellPrestigeItemRequest),
        typeof(QuestSignals.NewQuestCreated),
        typeof(QuestSignals.Notifications.HideQuestButtonRequest),
        typeof(QuestSignals.Notifications.ShowQuestButtonRequest),
        typeof(SignalsToView.UpdateShopItemsView),
        typeof(SlotMachineSignals.ReadySpinResults),
        typeof(SlotMachineSignals.SpinRewardsGenerated),
        typeof(StudioSignals.CreateSongRequest),
        typeof(StudioSignals.SongIncomeChanged),
        typeof(StudioSignals.TotalHypeChanged),
        typeof(TutorialSignals.HideAll),
        typeof(TutorialSignals.ScenarioComplete),
        typeof(TutorialSignals.SkipStep),
        typeof(TutorialSignals.TapAnywhere),
        typeof(TutorialSignals.TutorialEnded),
        typeof(TutorialSignals.TutorialProgressUpdated),
        typeof(TutorialSignals.TutorialStarted),
        typeof(TutorialSignals.TutorialStepStarted),
        typeof(ViewSignals.Hidden),
        typeof(ViewSignals.Shown),
        typeof(ViewSignals.TopButtonsViewSignals.Show),
        typeof(WheelOfFortuneSignals.RunSpinAnimation),
        typeof(WheelOfFortuneSignals.SpinFinished),
        typeof(WheelOfFortuneSignals.SpinStarted),
        typeof(WheelOfFortuneSignals.WheelExtended),
    ];

    /// <summary>
    /// MainInstaller calls this before the other installers, so the signals are declared by the
    /// time the rules and services that fire them or subscribe to them are bound.
    /// </summary>
    public static void InstallBindings(Composer composer)
    {
        // The walk covers the catalogues in list order, but reflection promises no order for the
        // types within one, so nothing may depend on which signal is declared first. A catalogue
        // listed twice would have its signals declared twice.
        foreach (var signal in Catalogues.SelectMany(SignalsOf))
        {
            // A signal is optional only if its exact type is in OftenUnheard.
            // GameSignals.StartGameSignal is listed and becomes optional;
            // GameSignals.PreloadingRequestSignal is not, so it is declared with optional false.
            // An entry whose type no catalogue yields has no effect, because the loop runs over
            // the catalogues alone.
            composer.Declare(signal, optional: OftenUnheard.Contains(signal));
        }
    }

    /// <summary>
    /// A static class is both abstract and sealed at run time, so the pattern recognises a nested
    /// group and descends into it instead of yielding it. If QuestSignals.Notifications is such a
    /// group, QuestSignals gives NewQuestCreated, HideQuestButtonRequest and
    /// ShowQuestButtonRequest, but not Notifications. Any other nested type is yielded as a signal
    /// and not searched further, so a helper type placed publicly in a catalogue would be declared
    /// too. GetNestedTypes without flags returns public types only, which leaves a private or
    /// internal signal undeclared.
    /// </summary>
    private static IEnumerable<Type> SignalsOf(Type catalogue) =>
        catalogue.GetNestedTypes().SelectMany(nested => nested is { IsAbstract: true, IsSealed: true } ? SignalsOf(nested) : [nested]);
}
