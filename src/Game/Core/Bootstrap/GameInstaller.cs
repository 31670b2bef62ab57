/*
 * Fills the composer with the game's rules and the objects bound beside them. InstallBindings is
 * the way in: it installs the long rule list first, then the pointer handler and a few single
 * objects, and the game offers last. Because rules run in the order in which they are installed,
 * the order of these calls is part of the behaviour, and moving a line can change what a later
 * rule finds in the same pass. Two rules are also bound to the signal that replaces the player's
 * data. The class holds no state, as everything goes into the composer that the caller passes.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Swipes;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Taps;
using Korvalith.Game.Production.Taps.Rhythm;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Profile.Nickname;
using Korvalith.Game.Profile.Rating;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.NewPlayerGift;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Store.Promo;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>
/// Binds the rules of the game. On every tick and every second they run in this order, so what is counted first stands first.
/// </summary>
public static class GameInstaller
{
    /// <summary>
    /// The order of the two private calls places the offer rules behind the whole list in
    /// InstallRules. A rule added to InstallRules therefore still runs ahead of the offers, even
    /// when it is put on the last line there.
    /// </summary>
    public static void InstallBindings(Composer composer)
    {
        InstallRules(composer);
        // Code that needs pointer input asks for IPointerHandler and gets MobilePointerHandler.
        // The choice is made here without any condition, so this is the line to change for another
        // handler.
        composer.BindServiceToInterface<IPointerHandler, MobilePointerHandler>();
        composer.SingleSelfOnly<EffectsPool>();
        composer.SingleSelfOnly<TapFrequencySettingsRegistry>();
        // This type and the two below end in "Rule" but are bound with SingleSelfOnly, not
        // InstallRule. Do not take them for entries of the ordered list, and do not move them
        // there just to tidy up, because that changes how they are registered.
        composer.SingleSelfOnly<ApplyTapFrequencyRule>();
        composer.SingleSelfOnly<AutoFillStudioSlotsRule>();
        composer.SingleSelfOnly<CollectInstrumentIncomeRule>();
        InstallGameOffers(composer);
    }

    /// <summary>
    /// A new rule belongs after the rules whose results it reads and before those that read its
    /// own. If it stands too early, it works with values left from the pass before. For example,
    /// UpdateInstrumentTapPowerRule comes before ApplyTapPowerRule, so what the first writes in a
    /// pass is there when the second has its turn.
    /// </summary>
    private static void InstallRules(Composer composer)
    {
        composer.InstallRule<LoadPurchasesRule>();
        composer.InstallRule<RunWheelEffectEndRule>();
        composer.InstallRule<UpdateInstrumentTapPowerRule>();
        composer.InstallRule<UpdateInstrumentIncomeRule>();
        composer.InstallRule<UpdateTotalHypeRule>();
        composer.InstallRule<ApplyTapPowerRule>();
        // What rules further down add to the buffer after this turn has to wait for a later turn
        // of this rule.
        composer.InstallRule<ApplyCurrencyBufferRule>();
        composer.InstallRule<UpdateInstrumentUpgradePriceRule>();
        composer.InstallRule<UpdateSongIncomeRule>();
        composer.InstallRule<PurchaseCurrencyOfferRule>();
        composer.InstallRule<SetUpgradeTypeRule>();
        // The effect rule has its turn before the rule that checks for the end of the timers, so
        // in the pass in which an effect runs out it is still handled once before the check.
        composer.InstallRule<TemporaryEffectRule>();
        composer.InstallRule<CheckTemporaryEffectTimerEndRule>();
        composer.InstallRule<ApplyPhoneMarketingEventRewardRule>();
        composer.InstallRule<ApplyManagerMarketingEventRewardRule>();
        composer.InstallRule<ProcessOffersTimeRule>();
        composer.InstallRule<ResetProgressRule>();
        composer.InstallRule<CloseFormerProgressRule>();
        // After the load, the former concert would clear away what the chosen one has put up.
        composer.BindSignal<ProgressSignals.ReplacePlayerData, ConcertProcessRule>((rule, _) => rule.CleanConcert());
        // Like the binding above, this reacts to ReplacePlayerData and ignores the signal's
        // content, so Close receives nothing about the new data. InstallRule alone does not make
        // this link: without this line the signal would not lead to Close from here.
        composer.BindSignal<ProgressSignals.ReplacePlayerData, CloseFormerProgressRule>((rule, _) => rule.Close());
        composer.InstallRule<PurchasePrestigeItemRule>();
        composer.InstallRule<UpgradePrestigeItemRule>();
        composer.InstallRule<PrestigeResetRule>();
        composer.InstallRule<UseAbilityRule>();
        composer.InstallRule<UpgradeManagerRule>();
        composer.InstallRule<AssignManagerRule>();
        composer.InstallRule<PurchaseManagerRule>();
        composer.InstallRule<ManagerExperienceRule>();
        composer.InstallRule<SkipAbilityTimeRule>();
        // The amount is updated just ahead of the rule that generates currency, so a change made
        // in this pass already counts in it. Swapped, the generation would lag one pass behind.
        composer.InstallRule<UpdateManagerGeneratingAmountRule>();
        composer.InstallRule<GenerateCurrencyByManagerRule>();
        composer.InstallRule<ShowUnlockedManagersRule>();
        composer.InstallRule<ApplyInstrumentMilestoneRewardRule>();
        composer.InstallRule<ApplyRewardRule>();
        composer.InstallRule<CollectDailyRewardRule>();
        composer.InstallRule<RestoreCasinoAttemptsRule>();
        composer.InstallRule<SpendDailyCasinoAttemptRule>();
        composer.InstallRule<CollectAchievementRewardRule>();
        composer.InstallRule<CheckLootboxCollectionRule>();
        composer.InstallRule<UpdateConcertRewardRule>();
        composer.InstallRule<UpgradeInstrumentRule>();
        composer.InstallRule<PurchaseInstrumentRule>();
        composer.InstallRule<UnlockInstrumentBonusRule>();
        composer.InstallRule<CreateSongRule>();
        composer.InstallRule<CheckSongCreationRule>();
        composer.InstallRule<UpdateSongDurationRule>();
        composer.InstallRule<CollectMapGiftRewardRule>();
        composer.InstallRule<CollectContractRewardRule>();
        composer.InstallRule<RoadToGloryReminderRule>();
        // The offline income has its turn before the offline seconds are updated. Keep the pair in
        // this order, or the income rule would meet seconds that were already changed in the same
        // pass.
        composer.InstallRule<ApplyOfflineSongIncomeRule>();
        composer.InstallRule<UpdateOfflineSecondsRule>();
        composer.InstallRule<ForsakenGameRule>();
        // The concert rule is installed here, although its CleanConcert was bound to a signal
        // further up. Its place in this list decides its turn in a pass, ahead of the concert
        // timer, and the signal binding is a separate matter.
        composer.InstallRule<ConcertProcessRule>();
        composer.InstallRule<SkipConcertTimerRule>();
        composer.InstallRule<ConcertTimerRule>();
        composer.InstallRule<SkipAlbumsTimerRule>();
        composer.InstallRule<AchievementsNotificationRule>();
        composer.InstallRule<ManagerUpgradeNotificationRule>();
        composer.InstallRule<DailyRewardNotificationRule>();
        composer.InstallRule<MapGiftNotificationRule>();
        composer.InstallRule<ContractsNotificationRule>();
        composer.InstallRule<RoadToGloryNotificationRule>();
        composer.InstallRule<AvatarItemsNotificationRule>();
        // The notification rules for the sequence and bonus events stand here, ahead of the blocks
        // that check and collect for those events. What those blocks change in a pass can reach
        // these two only in the next one, whereas the Halloween, XMas, Easter and boxing blocks
        // end with their own notification rule.
        composer.InstallRule<SequenceGameEventNotificationRule>();
        composer.InstallRule<BonusGameEventNotificationRule>();
        composer.InstallRule<UpdateStudiosBonusesRule>();
        composer.InstallRule<PurchaseStudioRule>();
        composer.InstallRule<SwitchStudioRule>();
        composer.InstallRule<WelcomeBackGiftRule>();
        composer.InstallRule<NewPlayerGiftRule>();

        // The time check opens this block, so the collecting rules below it have their turn after
        // the event's time has been looked at in the same pass.
        composer.InstallRule<CheckBonusGameEventTimeRule>();
        composer.InstallRule<CollectBonusGameEventRewardRule>();
        composer.InstallRule<CollectBonusGameEventTaskRewardRule>();
        composer.InstallRule<PurchaseBonusGameEventSkipRule>();
        composer.InstallRule<AutoCollectBonusGameEventTaskRewardRule>();

        composer.InstallRule<CheckSequenceGameEventTimeRule>();
        composer.InstallRule<CollectSequenceGameEventRewardRule>();
        composer.InstallRule<CollectSequenceGameEventTaskRewardRule>();

        // Unlike the other event blocks, this one puts a purchase ahead of its time check, so the
        // pass rule has its turn before the check in each pass.
        composer.InstallRule<PurchaseHalloweenPassRule>();
        composer.InstallRule<CheckHalloweenGameEventTimeRule>();
        composer.InstallRule<CollectHalloweenGameEventTaskRewardRule>();
        composer.InstallRule<CollectHalloweenWeekRewardRule>();
        composer.InstallRule<CollectHalloweenGameEventRewardRule>();
        composer.InstallRule<HalloweenGameEventNotificationRule>();

        composer.InstallRule<CheckXMasTimeRule>();
        composer.InstallRule<CollectXMasTaskRewardRule>();
        composer.InstallRule<CollectXMasEventRewardRule>();
        composer.InstallRule<XMasNotificationRule>();

        composer.InstallRule<CheckEasterTimeRule>();
        composer.InstallRule<CollectEasterTaskRewardRule>();
        composer.InstallRule<CollectEasterEventRewardRule>();
        composer.InstallRule<EasterNotificationRule>();

        // The three disc sources come before STEventRule, so what they add in a pass is there when
        // the event rule runs. A new source belongs above that rule too.
        composer.InstallRule<STEventRecordSongsDiscSourceRule>();
        composer.InstallRule<STEventUpgradeInstrumentsDiscSourceRule>();
        composer.InstallRule<STEventUpgradeManagersDiscSourceRule>();
        composer.InstallRule<STEventRule>();

        composer.InstallRule<CheckGameEventPatrickTimeRule>();
        composer.InstallRule<PurchasePatrickRewardRule>();

        composer.InstallRule<CheckBoxingGameEventTimeRule>();
        composer.InstallRule<MakeBetRule>();
        composer.InstallRule<CollectBetPayoutRule>();
        composer.InstallRule<FirstMadeBetRewardRule>();
        composer.InstallRule<IncreaseBetAmountRule>();
        composer.InstallRule<BoxingNotificationRule>();

        // ShopCounter and ProductRewards are single objects and not rules, so they have no turn of
        // their own in the list. They stand here beside the shop rules that follow.
        composer.SingleSelfOnly<ShopCounter>();
        composer.SingleSelfOnly<ProductRewards>();
        composer.InstallRule<PurchaseItemRule>();
        composer.InstallRule<PurchaseIGECurrencyRule>();
        composer.InstallRule<GenerateLootboxRule>();
        composer.InstallRule<PurchaseShopChestRule>();
        composer.InstallRule<PurchaseShopHardCoinsRule>();
        composer.InstallRule<PurchaseShopManagerRule>();
        composer.InstallRule<PurchaseShopClothRule>();
        composer.InstallRule<PurchaseShopSpecialCoinsRule>();
        composer.InstallRule<PurchaseShopContractRule>();
        composer.InstallRule<PurchaseShopSpecialOfferRule>();
        composer.InstallRule<PurchaseShopNoAdsOfferRule>();
        composer.InstallRule<PreloaderRule>();
        composer.InstallRule<DisplayChooseAvatarWindowRule>();
        composer.InstallRule<ApplyAvatarItemRule>();
        composer.InstallRule<ProcessAvatarItemEquipmentRule>();
        composer.InstallRule<UseGoldenQuibAvatarItemBonusRule>();
        composer.InstallRule<ApplyDoubleRewardForAdsRule>();
        composer.InstallRule<ApplyCurrencyNoAdsBonusRule>();
        composer.InstallRule<AudioPlayRule>();
        composer.InstallRule<PressSoundRule>();

        composer.InstallRule<CollectQuestRewardRule>();
        // Creation comes before completion, so a quest made in this pass can be looked at by
        // CompleteQuestRule in the same pass. The notification rule follows both and sees the
        // outcome.
        composer.InstallRule<CreateQuestRule>();
        composer.InstallRule<CompleteQuestRule>();
        composer.InstallRule<QuestsNotificationRule>();
        composer.InstallRule<CallToQuestsRule>();
        composer.InstallRule<PurchaseQuestCompletionRule>();
        composer.InstallRule<PurchaseSkipContainerTimeoutRule>();

        composer.InstallRule<RateUsRule>();
        composer.InstallRule<FeedbackRule>();
        // Income is collected before the collect time is updated, so the collecting rule still
        // works with the time left by the previous pass.
        composer.InstallRule<CollectPrestigeGeneratorsIncomeRule>();
        composer.InstallRule<UpdatePrestigeCollectTimeRule>();
        composer.InstallRule<ApplyPrestigeResetBonusRule>();
        composer.InstallRule<RemovePrestigeResetBonusRule>();
        composer.InstallRule<UpdateMarketingEventDisplayTimeRule>();
        composer.InstallRule<UpdateManagerAbilityStateRule>();
        composer.InstallRule<ActivatePromoCodeRule>();
        composer.InstallRule<UpdateManagerIncomeRule>();
        composer.InstallRule<CollectManagerIncomeRule>();
        composer.InstallRule<AutoassignManagerRule>();
        composer.InstallRule<InteractionEffectsRule>();
        // Rules below this line, and the offer rules after them, have their turn later in the
        // pass. What they change then is not yet there when this rule has its turn, and it waits
        // for a later one.
        composer.InstallRule<SavePlayerDataRule>();
        composer.InstallRule<CollectStoryRewardRule>();
        composer.InstallRule<CollectRoadToGloryRouteRewardRule>();
        composer.InstallRule<AccuralProductsRule>();
        composer.InstallRule<DeliverPurchasesRule>();
        // The spin stands before the multiplier rule here, while the dice shooter below has its
        // multiplier first. So in one pass a multiplier changed by its rule comes too late for the
        // slot machine's turn but in time for the dice roll.
        composer.InstallRule<SlotMachineSpinRule>();
        composer.InstallRule<SlotMachineOpenChestRule>();
        composer.InstallRule<SlotMachineMultiplierRule>();
        composer.InstallRule<ChangeDiceShooterMultiplierRule>();
        composer.InstallRule<DiceShooterRollRule>();
        composer.InstallRule<ApplyDiceShooterRewardRule>();
        composer.InstallRule<ApplyNicknameRule>();
        composer.InstallRule<ChangeNicknameRequestRule>();
        composer.InstallRule<ShowDailyRewardWindowRule>();
        composer.InstallRule<CheckEmptyNicknameRule>();
        composer.InstallRule<AnalyticsRule>();
        composer.InstallRule<WheelOfFortuneRule>();
        composer.InstallRule<ProcessNetworkErrorRule>();
    }

    /// <summary>
    /// GameOfferChooser is bound as a single object, so whoever asks for it shares one instance.
    /// The rules then take the sequence, the purchase and the time check in that order, which gives
    /// a purchase its turn before the check can end the offer in the same pass.
    /// </summary>
    private static void InstallGameOffers(Composer composer)
    {
        composer.SingleSelfOnly<GameOfferChooser>();
        composer.InstallRule<RunGameOfferSequenceRule>();
        composer.InstallRule<PurchaseGameOfferRule>();
        composer.InstallRule<CheckGameOfferTimeRule>();
    }
}
