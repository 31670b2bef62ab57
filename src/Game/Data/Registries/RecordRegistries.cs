/*
 * Ties each settings record type to the member of the balance data that holds it. A class consists
 * of a header that passes its base, BalanceRecordRegistry, the record type and a lambda that picks
 * the member; whatever else a registry does comes from that base. A new record needs its own class
 * here with both parts.
 */
namespace Korvalith.Game.Data.Registries;

/// <summary>
/// The empty parameter list makes this a primary constructor, which the header needs in order to
/// pass the lambda to the base.
/// </summary>
public sealed class AvatarGeneralSettingsRegistry() : BalanceRecordRegistry<AvatarGeneralSettings>(data => data.GeneralAvatar);

/// <summary>
/// Type and member names need not agree, since the lambda alone makes the link:
/// GeneralQuestSettings comes from QuestGeneral.
/// </summary>
public sealed class GeneralQuestSettingsRegistry() : BalanceRecordRegistry<GeneralQuestSettings>(data => data.QuestGeneral);

public sealed class GeneralSettingsRegistry() : BalanceRecordRegistry<GeneralSettings>(data => data.General);

public sealed class PrestigeSettingsRegistry() : BalanceRecordRegistry<PrestigeSettings>(data => data.Prestige);

public sealed class CharacterSettingsRegistry() : BalanceRecordRegistry<CharacterSettings>(data => data.Character);

public sealed class SongSettingsRegistry() : BalanceRecordRegistry<SongSettings>(data => data.Song);

public sealed class GeneralConcertSettingsRegistry() : BalanceRecordRegistry<GeneralConcertSettings>(data => data.GeneralConcert);

public sealed class StoreSettingsRegistry() : BalanceRecordRegistry<StoreSettings>(data => data.Store);

public sealed class StartupSettingsRegistry() : BalanceRecordRegistry<StartupSettings>(data => data.Startup);

public sealed class RoadToGloryGeneralSettingsRegistry() : BalanceRecordRegistry<RoadToGloryGeneralSettings>(data => data.RoadToGloryGeneral);

public sealed class DiceShooterSettingsRegistry() : BalanceRecordRegistry<DiceShooterSettings>(data => data.DiceShooter);

public sealed class WelcomeBackSettingsRegistry() : BalanceRecordRegistry<WelcomeBackSettings>(data => data.WelcomeBack);

public sealed class GeneralSTEventSettingsRegistry() : BalanceRecordRegistry<GeneralSTEventSettings>(data => data.GeneralSTEvent);

public sealed class NoAdsOfferSettingsRegistry() : BalanceRecordRegistry<NoAdsOfferSettings>(data => data.NoAdsOffer);

public sealed class WheelOfFortuneSettingsRegistry() : BalanceRecordRegistry<WheelOfFortuneSettings>(data => data.WheelOfFortune);
