using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Backend.Achievements;

/// <summary>Under which ids the platforms' games services know a step of an achievement.</summary>
public sealed class SocialAchievementSettings : IRegistryData
{
    public string Id { get; init; } = "";

    public string AndroidId { get; init; } = "";

    public string IOSId { get; init; } = "";

    public string GetSocialAchievementId() => PlatformConfig.CurrentSocialPlatformType switch
    {
        SocialPlatform.GooglePlayGames => AndroidId,
        SocialPlatform.GameCenter => IOSId,
        _ => "",
    };
}

/// <summary>The local games service takes the game's own ids; a real one brings its table as a donor.</summary>
public sealed class SocialAchievementsRegistry(AchievementRewardSettings[] steps)
    : EnvironmentRegistryListBase<SocialAchievementsRegistry, SocialAchievementSettings>(
        [.. steps.Select(step => new SocialAchievementSettings { Id = step.Id, AndroidId = step.Id, IOSId = step.Id })])
{
    public static SocialAchievementsRegistry Of(params SocialAchievementSettings[] items) => new([]) { RegistryItems = items };

    public override void UpdateEnvironmentData(SocialAchievementsRegistry donorDataRegistry) => RegistryItems = [.. donorDataRegistry];
}
