namespace Korvalith.Game.Data.Settings;

/// <summary>A concert level; ids are "concert" and the position in the table.</summary>
public sealed class ConcertSettings : IRegistryData
{
    public string Id { get; set; } = "";

    /// <summary>Makes it a milestone concert.</summary>
    public string ChestId { get; set; } = "";

    /// <summary>Songs of the album that leads to this concert.</summary>
    public int SongsCountForConcert { get; set; }

    /// <summary>Seconds to reach the hype.</summary>
    public int ConcertTime { get; set; }

    public float CommonManagerRatio { get; set; }
    public float RareManagerRatio { get; set; }
    public float LegendaryManagerRatio { get; set; }
    public float TalentRatio { get; set; }
    public double RequiredHype { get; set; }

    /// <summary>Seconds before this concert; 0 leaves it to the shared ladder of waiting times.</summary>
    public int TimeToStartConcert { get; set; }

    public double RequiredValueForSongMultiplier { get; set; }
    public double LeaderPoints { get; set; }
    public CurrencyRewards[] CurrencyRewards { get; set; } = [];
    public double LastSongHypeModifier { get; set; }
}

/// <summary>A stage fixed for one concert number.</summary>
public sealed class ConcertTypeSettings
{
    public int ConcertLevel { get; set; }
    public ConcertType ConcertType { get; set; }
}

/// <summary>The price of skipping up to this many albums.</summary>
public sealed class SkipAlbumsSettings
{
    public int AlbumsCount { get; set; }
    public int Price { get; set; }
}

/// <summary>What all concerts share.</summary>
public sealed class GeneralConcertSettings
{
    public float ConcertFadeDuration { get; set; }
    public float ConcertEndDelay { get; set; }
    public double StartTapPower { get; set; }
    public double RequiredHypeModifier { get; set; }
    public int MaxCalculationConcertLevel { get; set; }
    public float FinishedConcertTalentChanceMultiplier { get; set; }
    public float FinishedConcertManagerChanceMultiplier { get; set; }
    [KeepShipped] public int CriticalHitValue { get; set; }
    [KeepShipped] public float CriticalHitBaseChance { get; set; }
    public double BaseCriticalHitModifier { get; set; }
    public double BaseCritChance { get; set; }

    /// <summary>The only currencies that a replayed concert pays.</summary>
    public CurrencyType[] AlwaysApplyRewards { get; set; } = [];

    /// <summary>The ladder of waiting times, in seconds.</summary>
    public int[] StartConcertTimeouts { get; set; } = [];

    public int ConcertTimeoutsResetTime { get; set; }
    public double SkipStartConcertTimeBasePrice { get; set; }
    public double SkipStartConcertTimePriceStep { get; set; }
    public double SkipStartConcertTimeStep { get; set; }
    public CurrencyType SkipStartConcertTimePriceCurrency { get; set; }
    public CurrencyType SkipAlbumsPriceCurrency { get; set; }
    public SkipAlbumsSettings[] SkipAlbumsSettingses { get; set; } = [];
    public string[] ConcertIdsWithQuonto { get; set; } = [];

    /// <summary>The stage by the last digit of the concert number.</summary>
    public ConcertType[] ConcertBackgroundTypes { get; set; } = [];

    public ConcertTypeSettings[] ConcertTypeExceptions { get; set; } = [];
    public CurrencyType ConcertCurrency { get; set; }

    /// <summary>Anchors the hype curve past the end of the table.</summary>
    public double Concert400RequiredHype { get; set; }

    public float ConcertStartDelay { get; set; }
    [KeepShipped] public float HypePeriodModifier { get; set; }
    [KeepShipped] public float InstrumentsProductionPeriod { get; set; }
    [KeepShipped] public BonusSettings[] StudioBonusSettings { get; set; } = [];
    [KeepShipped] public string[] StudioBonusDescription { get; set; } = [];
    [KeepShipped] public string[] StudioBonusColor { get; set; } = [];
}
