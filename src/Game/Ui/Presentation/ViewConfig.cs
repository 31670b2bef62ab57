/*
 * Holds the pictures, colours, text keys and timings that screens share, in tables filled by
 * property initialisers whenever an instance is made. Initialisers can't use instance members, so
 * the helpers that build the rows are static. The Get methods scan a table with Array.Find, which
 * returns the first match or null, so of two rows with the same key only the first is found. Most
 * pictures are looked up by path through Art, and their properties are nullable, so readers must
 * be ready for a missing one.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>How the game presents things that several screens show.</summary>
public sealed partial class ViewConfig
{
    /// <summary>
    /// OnTaps makes one row for each of these, so a category added here adds a row to every effect
    /// built with it.
    /// </summary>
    private static readonly UpgradeCategories[] TapCategories = [UpgradeCategories.Studio, UpgradeCategories.Concert, UpgradeCategories.ConcertAndStudio];

    public float ConcertExitButtonAppearDelay { get; init; } = 0.8f;

    /// <summary>
    /// Five calls of OnTaps give three rows each, and three more are written out, 18 in all.
    /// FXAbilitiCircle and FXGlow stand for several bonuses, so an effect alone doesn't tell which
    /// bonus it belongs to.
    /// </summary>
    public AbilityFxDependency[] AbilityFxDependencies { get; init; } =
    [
        .. OnTaps(FXType.FXAbilitiBlueStar, BonusTypes.ProduceTalentPointsByTap),
        .. OnTaps(FXType.FXPrestigeIcon, BonusTypes.ProducePrestigePointsByTap),
        .. OnTaps(FXType.FXAbilitiSomeMoney, BonusTypes.ProduceCashOnTapByLastSongIncome),
        .. OnTaps(FXType.FXAbilitiCircle, BonusTypes.CriticalHit),
        .. OnTaps(FXType.FXAbilitiCircle, BonusTypes.CriticalHitModifier),
        new(FXType.FXGlow, UpgradeCategories.Song, BonusTypes.IncomeMultiplier),
        new(FXType.FXGlow, UpgradeCategories.Song, BonusTypes.OnlineIncomeMultiplier),
        new(FXType.FXGlow, UpgradeCategories.Song, BonusTypes.ChangeDuration),
    ];

    /// <summary>The views that belong to the screen on which they were opened.</summary>
    public string[] HideViewsOnChangeScreen { get; init; } =
    [
        nameof(ManagerUpgradeWindowPresenter), nameof(ManagerPurchaseInfoWindowPresenter), nameof(InstrumentUpgradePresenter), nameof(InstrumentInfoPresenter),
        nameof(GetMorePopupPresenter), nameof(ChestInfoWindowPresenter), nameof(RewardsInfoWindowPresenter), nameof(PrestigeInfoWindowPresenter),
    ];

    /// <summary>
    /// The picture can't be derived from the id, as the folders and file names differ: "cash" is
    /// currency/Cash, but "cards" is minigames/symbol_cards.
    /// </summary>
    public SlotMachineItemView[] SlotMachineItemViews { get; init; } =
    [
        new("cash", Art.Find("currency/Cash")),
        new("talent", Art.Find("currency/Talent")),
        new("hard", Art.Find("currency/Hard")),
        new("cards", Art.Find("minigames/symbol_cards")),
        new("respin", Art.Find("minigames/symbol_respin")),
    ];

    /// <summary>
    /// One row for each AvatarType, with the member's name as the file name: MaleWhite looks for
    /// Avatars/MaleWhite. A new or renamed member needs a picture of that name.
    /// </summary>
    public AvatarDefaultImage[] AvatarDefaultImages { get; init; } =
        [.. Enum.GetValues<AvatarType>().Select(type => new AvatarDefaultImage(type, Art.Find($"Avatars/{type}")))];

    /// <summary>The first three places, everybody else, and the player's own row.</summary>
    public Sprite?[] LeaderBoardBackgrounds { get; init; } =
    [
        Art.Find("ui/leaderboard_first"), Art.Find("ui/leaderboard_second"), Art.Find("ui/leaderboard_third"),
        Art.Find("ui/leaderboard_other"), Art.Find("ui/leaderboard_me"),
    ];

    /// <summary>
    /// Index 0 holds crown_1, so a place counted from 1 is one above its index, and there is no
    /// entry from the fourth place on.
    /// </summary>
    public Sprite?[] LeaderBoardRankCrowns { get; init; } = [Art.Find("ui/crown_1"), Art.Find("ui/crown_2"), Art.Find("ui/crown_3")];

    /// <summary>
    /// Tiers run from 0 to 6 without a gap, so each row's index equals its tier. Tier 0 has the
    /// empty star.
    /// </summary>
    public InstrumentBonusTierInfo[] InstrumentBonusTiers { get; init; } =
    [
        new(0, Art.Find("ui/star_empty"), Color.Hex("6B3F97")),
        new(1, Art.Find("ui/tier_star_bronze"), Color.Hex("D98A52")),
        new(2, Art.Find("ui/tier_star_silver"), Color.Hex("CAD5E6")),
        new(3, Art.Find("ui/tier_star_gold"), Palette.Gold),
        new(4, Art.Find("ui/tier_star_teal"), Palette.Teal),
        new(5, Art.Find("ui/tier_star_coral"), Palette.Coral),
        new(6, Art.Find("ui/tier_star_epic"), Palette.Of(RarityTypes.Epic)),
    ];

    /// <summary>
    /// Level is where a tier begins, and the rows rise: level 60 belongs to the row of 50, because
    /// the next one begins at 100. The first row covers the levels below 25, the last has no upper
    /// end.
    /// </summary>
    public InstrumentTierInfo[] InstrumentTiers { get; init; } =
    [
        new(0, Art.Find("ui/instrument_tier_1")),
        new(25, Art.Find("ui/instrument_tier_2")),
        new(50, Art.Find("ui/instrument_tier_3")),
        new(100, Art.Find("ui/instrument_tier_4")),
        new(200, Art.Find("ui/instrument_tier_5")),
        new(400, Art.Find("ui/instrument_tier_6")),
    ];

    /// <summary>
    /// GetCurrencyInfo searches here, and the icon and colour lookups go through it. A currency
    /// without a row gets no icon and the colour white. The two paths of a row are the background
    /// first, then the pile.
    /// </summary>
    public CurrencyInfo[] CurrencyConfig { get; init; } =
    [
        Looks(CurrencyType.Cash, Palette.Lime, "ui/card_lime", "Store/cash_3"),
        Looks(CurrencyType.Hard, Palette.Gold, "ui/card_gold", "Store/hard3"),
        Looks(CurrencyType.Prestige, Color.Hex("FFB52E"), "ui/card_gold", "currency/Prestige"),
        Looks(CurrencyType.Talent, Palette.Sky, "ui/card", "currency/Talent"),
        Looks(CurrencyType.Inspiration, Palette.Teal, "ui/card", "currency/Inspiration"),
        Looks(CurrencyType.Hype, Palette.Coral, "ui/card", "currency/Hype"),
        Looks(CurrencyType.Ticket, Palette.Coral, "ui/card", "Store/ticket_3"),
        Looks(CurrencyType.STDisk, Color.Hex("B45CFF"), "ui/card", "Store/disk_3"),
        Looks(CurrencyType.Gems, Palette.Teal, "ui/card", "currency/Gems"),
        Looks(CurrencyType.Fans, Palette.Coral, "ui/card", "currency/Fans"),
        Looks(CurrencyType.Creds, Palette.Sky, "ui/card", "currency/Creds"),
        Looks(CurrencyType.Real, Palette.Lime, "ui/card_lime", "currency/Real"),
    ];

    public RarityIcon[] ManagerRarityBackgrounds { get; init; } = ByRarity("Rarity/card");

    public RarityIcon[] ManagerRarityMini { get; init; } = ByRarity("Rarity/mark");

    public RarityIcon[] ManagerRarityFullBackgrounds { get; init; } = ByRarity("Rarity/full");

    /// <summary>
    /// Loads the same pictures as ManagerRarityMini, so changing a Rarity/mark file alters both.
    /// </summary>
    public RarityIcon[] RaritySmallIcons { get; init; } = ByRarity("Rarity/mark");

    public RarityIcon[] RarityBackgrounds { get; init; } = ByRarity("Rarity/back");

    public RarityIcon[] AvatarItemRarityBackgrounds { get; init; } = ByRarity("Rarity/clothes");

    /// <summary>
    /// The pop grows to 1.05 and takes 0.08 seconds on the press, 0.25 on the release.
    /// </summary>
    public CustomButtonSettings ButtonSettings { get; init; } = new(Look.Normal, Look.Disabled, Look.Pressed, new Look(0, 0.3f), 1.05f, 0.08f, 0.25f);

    public Sprite? BlueFilledImage { get; init; } = Art.Find("ui/progress_fill_sky");

    public Sprite? BlueArrowImage { get; init; } = Art.Find("ui/arrow_up_blue");

    public Sprite? GreenArrowImage { get; init; } = Art.Find("ui/arrow_up_green");

    public Sprite? GreenFilledImage { get; init; } = Art.Find("ui/progress_fill_lime");

    /// <summary>By the kinds of the wheel's sectors.</summary>
    public BulbIcon[] BulbIcons { get; init; } =
        [.. Enumerable.Range(0, 3).Select(kind => new BulbIcon(Art.Find($"ui/bulb_{kind}_off"), Art.Find($"ui/bulb_{kind}_on")))];

    /// <summary>In the order of the studios.</summary>
    public Sprite?[] Studios { get; init; } = [Art.Find("backgrounds/garage"), Art.Find("backgrounds/loft"), Art.Find("backgrounds/pro_studio")];

    /// <summary>
    /// Bare ids, unlike the tables around them: no sprite is looked up here.
    /// </summary>
    public string[] StorylineQuestIconIds { get; init; } = ["microphone", "vinyl_black", "vinyl_gold", "vinyl_platinum", "vinyl_diamond"];

    public Sprite? ConcertLevel_Empty { get; init; } = Art.Find("ui/level_empty");

    public Sprite? ConcertLevel_Passed { get; init; } = Art.Find("ui/level_passed");

    /// <summary>
    /// Shares its picture with ConcertLevel_Passed, so a change to that file shows in both places.
    /// </summary>
    public Sprite? GiftDays_Passed { get; init; } = Art.Find("ui/level_passed");

    public Sprite? ConcertLevel_Failed { get; init; } = Art.Find("ui/level_failed");

    public Sprite? ConcertLevel_LastEmpty { get; init; } = Art.Find("ui/level_last_empty");

    public Sprite? ConcertLevel_LastPassed { get; init; } = Art.Find("ui/level_last_passed");

    /// <summary>
    /// Shares its picture with ConcertLevel_LastPassed in the same way.
    /// </summary>
    public Sprite? GiftDays_LastPassed { get; init; } = Art.Find("ui/level_last_passed");

    public Sprite? ConcertLevel_LastFailed { get; init; } = Art.Find("ui/level_last_failed");

    public Sprite? AchievementCollected { get; init; } = Art.Find("ui/achievement_collected");

    public Sprite? AchievementUncollected { get; init; } = Art.Find("ui/achievement_uncollected");

    public Sprite? OrangeProgressCircleImage { get; init; } = Art.Find("ui/ring_orange");

    public Sprite? GreenProgressCircleImage { get; init; } = Art.Find("ui/ring_green");

    public Sprite? ActiveProgressCircleImage { get; init; } = Art.Find("ui/ring_active");

    public Sprite? InactiveProgressCircleImage { get; init; } = Art.Find("ui/ring_inactive");

    /// <summary>
    /// Six currencies with five sources each give 30 rows. The text keys depend on the currency
    /// alone, so Cash uses afterPurchaseCashTitle for all five sources. A pair outside these two
    /// lists has no row.
    /// </summary>
    public AfterPurchaseElement[] AfterPurchaseElements { get; init; } =
    [
        .. from currency in new[] { CurrencyType.Cash, CurrencyType.Hard, CurrencyType.Talent, CurrencyType.Prestige, CurrencyType.Ticket, CurrencyType.STDisk }
           from source in new[] { SourceType.RealShop, SourceType.LocalShop, SourceType.Shop, SourceType.GameOffer, SourceType.Story }
           select new AfterPurchaseElement(currency, source, $"afterPurchase{currency}Description", $"afterPurchase{currency}Title"),
    ];

    /// <summary>By what the wheel's boosts multiply the income with.</summary>
    public EffectValueIcon[] EffectValueIcons { get; init; } =
        [.. from value in new[] { "2", "3", "4" } select new EffectValueIcon(value, Art.Find($"minigames/boost_{value}"))];

    /// <summary>Those with a colour and picture of their own first, then one of every other kind for the way its value is written.</summary>
    public DisplayBonusData[] DisplayBonusDatas { get; init; } =
    [
        Bonus(BonusTypes.IncomeMultiplier, UpgradeCategories.Instruments, "instrumentIncomeBonusFlying", Palette.Teal, "currency/Inspiration"),
        Bonus(BonusTypes.IncomeMultiplier, UpgradeCategories.AllManagers, "managersIncomeBonusFlying", Palette.Gold, "tabs/Managers"),
        Bonus(BonusTypes.IncomeMultiplier, UpgradeCategories.Song, "songIncomeBonusFlying", Palette.Lime, "currency/Cash"),
        Bonus(BonusTypes.IncomeTapMultiplier, UpgradeCategories.Instruments, "tapPowerBonusFlying", Palette.Coral, "ui/hand"),
        Bonus(BonusTypes.IncomeTapMultiplier, UpgradeCategories.Studio, "tapPowerBonusFlying", Palette.Coral, "ui/hand"),
        Bonus(BonusTypes.IncomeTapMultiplier, UpgradeCategories.Concert, "tapPowerBonusFlying", Palette.Coral, "ui/hand"),
        .. from type in Enum.GetValues<BonusTypes>()
           select new DisplayBonusData { BonusType = type, DisplayType = WayToWrite(type) },
    ];

    /// <summary>
    /// Each QuestNotificationType has one row here, which GetQuestNotification finds by its type.
    /// </summary>
    public QuestNotificationData[] QuestNotificationDatas { get; init; } =
    [
        new(QuestNotificationType.NewAvailable, Art.Find("ui/badge_note"), "cityQuestsNewBubble"),
        new(QuestNotificationType.Completed, Art.Find("ui/badge_alert"), "cityQuestDoneBubble"),
    ];

    /// <summary>
    /// Story gives each id three pages, so these eight need 24 pictures and 24 texts. A new id
    /// needs its files and text keys to exist under the names that Story builds.
    /// </summary>
    public StoryComicsData[] StoryComicsDatas { get; init; } =
        [Story("van"), Story("critic"), Story("mirage"), Story("dog"), Story("fog"), Story("sofa"), Story("whale"), Story("neighbour")];

    public Sprite? InactiveTapImage { get; init; } = Art.Find("ui/tab");

    public Sprite? ActiveTabImage { get; init; } = Art.Find("ui/tab_active");

    public Sprite? QuontoOnAChair { get; init; } = Art.Find("Tutorial/quonto");

    public Sprite? QuontoWithCase { get; init; } = Art.Find("Tutorial/quonto_case");

    public Sprite? DarkManagerBack { get; init; } = Art.Find("Rarity/card_back");

    public Sprite? TimerImage { get; init; } = Art.Find("ui/timer");

    public Sprite? AdsImage { get; init; } = Art.Find("ui/ads");

    /// <summary>
    /// Null for a currency that has no row in CurrencyConfig.
    /// </summary>
    public CurrencyInfo? GetCurrencyInfo(CurrencyType currencyType) => Array.Find(CurrencyConfig, info => info.Currency == currencyType);

    public QuestNotificationData? GetQuestNotification(QuestNotificationType type) => Array.Find(QuestNotificationDatas, data => data.NotificationType == type);

    /// <summary>
    /// Null has two causes: the currency has no row, or its row has no icon.
    /// </summary>
    public Sprite? GetImageForCurrency(CurrencyType currency) => GetCurrencyInfo(currency)?.CurrencyIcon;

    /// <summary>
    /// Falls back to white, so a caller can colour a text without checking for a missing row.
    /// </summary>
    public Color GetCurrencyColor(CurrencyType currency) => GetCurrencyInfo(currency)?.Color ?? Color.White;

    /// <summary>
    /// Pairs one effect and one bonus with each of the TapCategories, giving three rows that differ
    /// only in category.
    /// </summary>
    private static IEnumerable<AbilityFxDependency> OnTaps(FXType effect, BonusTypes bonus) =>
        TapCategories.Select(category => new AbilityFxDependency(effect, category, bonus));

    /// <summary>
    /// The icon is found by the currency itself, the background and the pile by their paths. The
    /// sprite tag contains the enum member's name, so renaming a member also changes the name that
    /// rich texts refer to.
    /// </summary>
    private static CurrencyInfo Looks(CurrencyType currency, Color color, string background, string pile) =>
        new(currency, Art.Of(currency), Art.Find(background), color, $"<sprite name={currency}>", Art.Find(pile));

    /// <summary>
    /// Joins path and rarity with an underscore: "Rarity/card" and Epic look for Rarity/card_Epic.
    /// Each rarity gets a row, whose Icon may be null.
    /// </summary>
    private static RarityIcon[] ByRarity(string path) =>
        [.. Enum.GetValues<RarityTypes>().Select(rarity => new RarityIcon(rarity, Art.Find($"{path}_{rarity}")))];

    /// <summary>
    /// Makes a row with looks of its own. The general rows at the end of DisplayBonusDatas set just
    /// BonusType and DisplayType, so they keep the defaults: white, no icon, an empty flying text
    /// and the default category. IncomeMultiplier has three rows from here and one general row
    /// after them, so a search by type alone stops at the one for Instruments.
    /// </summary>
    private static DisplayBonusData Bonus(BonusTypes type, UpgradeCategories category, string flyingTextKey, Color color, string icon) => new()
    {
        BonusType = type,
        UpgradeCategory = category,
        DisplayType = WayToWrite(type),
        FlyingTextKey = flyingTextKey,
        Color = color,
        Icon = Art.Find(icon),
    };

    /// <summary>
    /// For "van", page 2 has the picture Comics/van_2 and the text key comicsVan2. The invariant
    /// upper case keeps the key the same whatever language the device uses. The id must not be
    /// empty, as its first letter is read.
    /// </summary>
    private static StoryComicsData Story(string id) =>
        new(id, [.. Enumerable.Range(1, 3).Select(page => new ComicsPageData(Art.Find($"Comics/{id}_{page}"), $"comics{char.ToUpperInvariant(id[0])}{id[1..]}{page}"))]);

    /// <summary>
    /// Looks at the type alone, so the special rows and the general row of one bonus are written
    /// the same way. A type that no arm names, such as IncomeMultiplier, gets OneHundredOffset; a
    /// new type that needs another form must be added to an arm here.
    /// </summary>
    private static DisplayBonusType WayToWrite(BonusTypes type) => type switch
    {
        BonusTypes.AutomateCollection or BonusTypes.ManagerSlotUnlock or BonusTypes.IncreaseMaxTickets or BonusTypes.ChangeTargetValue
            or BonusTypes.GenerateCurrency
            => DisplayBonusType.NoFormatting,
        BonusTypes.UpgradeCostDecrease or BonusTypes.HarvestTimeDecrease or BonusTypes.RechargeTimeDecrease or BonusTypes.IncomeMultiplierDecrease
            or BonusTypes.UpgradeCostDecreaseEveryLvl_100 or BonusTypes.DecreaseCategoryBonusEffect
            or BonusTypes.ChangeDuration
            => DisplayBonusType.RevertValueThatLessOne,
        BonusTypes.ChanceToGetTicket or BonusTypes.IncreaseChanceToGetHardCurrency or BonusTypes.CriticalHit or BonusTypes.MoneyBack
            or BonusTypes.CriticalHitModifier or BonusTypes.ProduceTalentPointsByTap or BonusTypes.ProducePrestigePointsByTap
            => DisplayBonusType.ConvertToPercent,
        _ => DisplayBonusType.OneHundredOffset,
    };
}
