namespace Korvalith.Game.Data.Settings;

/// <summary>A chest and the groups that its content is drawn from, in order.</summary>
public sealed class ChestSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public ChestTypes ChestType { get; set; }
    public string Name { get; set; } = "";
    public string SkinName { get; set; } = "";

    /// <summary>Seconds until a new chest may be opened.</summary>
    public double Timeout { get; set; }

    public string[] Groups { get; set; } = [];

    /// <summary>Factor of the last song's income for cash in the chest.</summary>
    public double LastSongMoneyModifier { get; set; }
}

/// <summary>A group of chest items that drops with a chance of 0 to 1.</summary>
public sealed class ChestContainerSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public float Chance { get; set; }
    public int DropItemsAmount { get; set; }
    public string[] ItemIds { get; set; } = [];
}

/// <summary>A possible chest item.</summary>
public sealed class ChestItemSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string RewardId { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public float AverageValue { get; set; }

    /// <summary>Spread of the amount, in percent.</summary>
    public int ScatterWeigth { get; set; }

    public int DropWeigth { get; set; }
}

/// <summary>A gift box on the map.</summary>
public sealed class MapGiftSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public float GiftBaseValuePrice { get; set; }
    public float GiftDispersionValue { get; set; }
    public CurrencyType GiftCurrencyType { get; set; }
}
