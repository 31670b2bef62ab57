namespace Korvalith.Game.Data.Settings;

/// <summary>An offer for a limited time.</summary>
public sealed class GameOfferSettings : IPricedSettings
{
    public string Id { get; set; } = "";
    public double OfferValue { get; set; }
    public double Price { get; set; }
    public CurrencyType PriceCurrencyType { get; set; }
    public string PurchaseCurrencyText { get; set; } = "";
    public double Duration { get; set; }
    public double LifeTime { get; set; }
    public string ChestId { get; set; } = "";
    public GameOfferType GameOfferType { get; set; }

    CurrencyType IPricedSettings.PriceType => PriceCurrencyType;

    double IPricedSettings.PriceAmount { get => Price; set => Price = value; }

    string IPricedSettings.PriceText { set => PurchaseCurrencyText = value; }
}

/// <summary>Starts an offer once.</summary>
public sealed class DisposableGameOfferSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public int NumberOfCompletedConcert { get; set; }
    public bool ShowOnAnyConcertFailed { get; set; }
    public int SecondsPassed { get; set; }
    public int StudioPurchased { get; set; }
    public string[] GameOfferIds { get; set; } = [];
}

/// <summary>Starts offers again and again as concerts pass.</summary>
public sealed class SerialGameOfferSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public int[] CompletedConcertSequence { get; set; } = [];
    public int CompletedConcertStep { get; set; }
    public string AdOfferId { get; set; } = "";
    public string[] MainOfferIds { get; set; } = [];
}

/// <summary>Starts an offer on a date.</summary>
public sealed class ByDateGameOfferSettings : IRegistryData
{
    public string Id { get; set; } = "";

    /// <summary>"dd.MM.yyyy HH:mm", UTC.</summary>
    public string StartDate { get; set; } = "";

    public string GameOfferId { get; set; } = "";
    public int ConcertUnlocks { get; set; }
}

/// <summary>A chain of offers for returning players.</summary>
public sealed class WelcomeBackOfferSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] OfferIds { get; set; } = [];
}

/// <summary>A pack of currency for real money.</summary>
public sealed class CurrencyOfferSettings : IPricedSettings
{
    public string Id { get; set; } = "";
    public CurrencyType GainCurrencyType { get; set; }
    public double[] GainAmount { get; set; } = [];
    public double GainVolume { get; set; }
    public float PurchasePrice { get; set; }
    public string CurrencyText { get; set; } = "";

    CurrencyType IPricedSettings.PriceType => CurrencyType.Real;

    double IPricedSettings.PriceAmount { get => PurchasePrice; set => PurchasePrice = (float)value; }

    string IPricedSettings.PriceText { set => CurrencyText = value; }
}

/// <summary>A path through the packs, step by step.</summary>
public sealed class CurrencyOfferLogicSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public CurrencyType GainCurrencyType { get; set; }
    public OfferNode[] OfferNode { get; set; } = [];
}

/// <summary>A step, and whether the path continues where the pack was bought.</summary>
public sealed class OfferNode
{
    public string OfferId { get; set; } = "";
    public bool Node { get; set; }
}
