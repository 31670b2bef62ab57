namespace Korvalith.Game.Data.Settings;

/// <summary>What the shop sells, in shop order.</summary>
public sealed class StoreSettings
{
    public string[] StoreItemIds { get; set; } = [];
    public string[] GameOfferIds { get; set; } = [];
    [KeepShipped] public string[] CurrencyOfferIds { get; set; } = [];
}

/// <summary>Something with a price, which the platform's store decides when it costs real money.</summary>
public interface IPricedSettings : IRegistryData
{
    CurrencyType PriceType { get; }

    double PriceAmount { get; set; }

    /// <summary>The player's own money.</summary>
    string PriceText { set; }
}

/// <summary>A row of the shop.</summary>
public sealed class StoreItemSettings : IPricedSettings
{
    public string Id { get; set; } = "";

    /// <summary>What it sells; a slot id for managers, clothes and special offers.</summary>
    public string ItemId { get; set; } = "";

    public StoreTypes StoreType { get; set; }
    public RarityTypes RarityType { get; set; }
    public CurrencyType PurchaseCurrencyType { get; set; }
    public double PurchasePrice { get; set; }
    public double Amount { get; set; }
    public string PurchaseCurrencyText { get; set; } = "";
    public string Title { get; set; } = "";
    public bool NeedPreview { get; set; }

    CurrencyType IPricedSettings.PriceType => PurchaseCurrencyType;

    double IPricedSettings.PriceAmount { get => PurchasePrice; set => PurchasePrice = value; }

    string IPricedSettings.PriceText { set => PurchaseCurrencyText = value; }
}

/// <summary>A place in the shop whose offer changes.</summary>
public sealed class StoreSlotSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string[] GroupIds { get; set; } = [];
}

/// <summary>Items that a slot offers together.</summary>
public sealed class StoreSlotGroupSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public int DropWeight { get; set; }
    public double PurchasePrice { get; set; }

    /// <summary>Game seconds until the slot changes again.</summary>
    public float UpdateTime { get; set; }

    public string[] ItemIds { get; set; } = [];
}

/// <summary>An item that a slot may offer.</summary>
public sealed class StoreSlotItemSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string ItemId { get; set; } = "";
    public RewardTypes RewardType { get; set; }

    /// <summary>For Cash a factor of the last song's income.</summary>
    public double DropAmount { get; set; }

    public int DropWeight { get; set; }
    public double DropPrice { get; set; }
}

/// <summary>A product that pays at once and then a number of times.</summary>
public sealed class ContractSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public CurrencyType CurrencyType { get; set; }
    public double InitialReward { get; set; }
    public long RewardCooldownSeconds { get; set; }
    public int RewardTimesTotal { get; set; }
    public double RewardValue { get; set; }
}

/// <summary>A code to type in, and the chest it gives.</summary>
public sealed class PromoSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string Key { get; set; } = "";
    public string LootboxId { get; set; } = "";
}

/// <summary>The offer that replaces ads by free bonuses.</summary>
public sealed class NoAdsOfferSettings
{
    public string ItemId { get; set; } = "";
    public NoAdsBonus[] NoAdsBonuses { get; set; } = [];
    public CurrencyType DailyCurrencyBonusType { get; set; }
    public double DailyCurrencyBonusAmount { get; set; }
}

/// <summary>What is free instead of for an ad, and how often.</summary>
public sealed class NoAdsBonus
{
    public AdType AdType { get; set; }
    public string BonusId { get; set; } = "";
    public long Cooldown { get; set; }
}
