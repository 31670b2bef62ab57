namespace Korvalith.Game.Data.Settings;

/// <summary>A studio; the order of the table is the order in which studios are bought.</summary>
public sealed class StudioSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public double PurchasePrice { get; set; }
    public CurrencyType PurchaseCurrencyType { get; set; }

    /// <summary>In the order in which they must be bought.</summary>
    public string[] InstrumentIds { get; set; } = [];

    public string[] ManagerIds { get; set; } = [];
}

/// <summary>A bonus that studios grant.</summary>
public sealed class StudioBonusSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public UpgradeCategories UpgradeCategory { get; set; }
    public BonusSettings Bonus { get; set; } = new();
}
