using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Prestige;

/// <summary>A building on the city map. It outlives every label.</summary>
public abstract class BasePrestigeModel(GeneralSettings general, PrestigeSettings prestige) : IModel
{
    public abstract string Id { get; }

    /// <summary>The level.</summary>
    public int UpgradeNumber { get; private set; } = 1;

    public abstract int MaxUpgradeLevel { get; }

    /// <summary>How many times the building has grown to look finer.</summary>
    public int MilestoneLevel => MathHelper.GetBuildingMilestone(UpgradeNumber, general.BuildingMilestoneLevels);

    public PricePair UpgradePrice => new(prestige.UpgradePrestigeItemCurrency, UpgradeAmount);

    public bool IsUpgradeExist => UpgradeNumber < MaxUpgradeLevel;

    protected PrestigeSettings PrestigeSettings => prestige;

    protected abstract Currency UpgradeAmount { get; }

    public virtual void IncreaseUpgrade() => SetLevel(Math.Min(UpgradeNumber + 1, MaxUpgradeLevel));

    public virtual void Dispose() => GC.SuppressFinalize(this);

    protected virtual void SetLevel(int level) => UpgradeNumber = level;
}
