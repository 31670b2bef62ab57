/*
 * Describes weighted free offers and the containers that list event ids. Both sealed containers
 * inherit the id list from the base class and add only a count of their own, so they differ just
 * in what unlocks them.
 */
namespace Korvalith.Game.Data.Settings;

/// <summary>A short free offer in the studio.</summary>
public sealed class MarketingEventSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string RewardId { get; set; } = "";
    public double RewardValue { get; set; }
    public int Weight { get; set; }
    public double DisplayTime { get; set; }
}

public class BaseMarketingEventContainerSettings : IRegistryData
{
    public string Id { get; set; } = "";
    /// <summary>
    /// Starts empty rather than null, so a container without entries can still be looped over.
    /// </summary>
    public string[] EventIds { get; set; } = [];
}

public sealed class MarketingEventContainerSettings : BaseMarketingEventContainerSettings
{
    /// <summary>Unlocks the container.</summary>
    public int ConcertsPassed { get; set; }
}

public sealed class MarketingEventManagerContainerSettings : BaseMarketingEventContainerSettings
{
    /// <summary>Unlocks the container.</summary>
    public int ManagersUnloked { get; set; }
}
