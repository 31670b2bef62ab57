namespace Korvalith.Game.Data.Settings;

public sealed class RoadToGloryGeneralSettings
{
    public float ScaleMapFactor { get; set; }
}

/// <summary>A stretch of the road; routes follow each other without a gap.</summary>
public sealed class RoadToGloryRouteSettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string StartConcertId { get; set; } = "";
    public string EndConcertId { get; set; } = "";
    public string Color { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string RewardId { get; set; } = "";
    public double RewardAmount { get; set; }
    public string[] StoryIds { get; set; } = [];
    public string[] CityIds { get; set; } = [];
}

/// <summary>A city on the road, and the place of its quests. Ids hold no underscore.</summary>
public sealed class RoadToGloryCitySettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string ConcertId { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string RewardId { get; set; } = "";
    public double RewardAmount { get; set; }
}

/// <summary>Where a story stands on the road.</summary>
public sealed class RoadToGloryStorySettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string ConcertId { get; set; } = "";
}

/// <summary>A comic told after a concert.</summary>
public sealed class StorySettings : IRegistryData
{
    public string Id { get; set; } = "";
    public string ConcertId { get; set; } = "";
    public RewardTypes RewardType { get; set; }
    public string ItemId { get; set; } = "";
    public double Income { get; set; }
}

/// <summary>The people who walk the map.</summary>
public sealed class CharacterSettings
{
    public int MinWalkSpeed { get; set; }
    public int MaxWalkSpeed { get; set; }
    public float MinIdleSeconds { get; set; }
    public float MaxIdleSeconds { get; set; }
    [KeepShipped] public float SpawnDelaySeconds { get; set; }
    public int AmountCharactersOnScene { get; set; }
}
