using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Rewards;

public static class RewardSignals
{
    /// <summary>The one way in which the player is given things.</summary>
    public sealed class ApplyRewardRequest(RewardItem[] rewards, SourceType sourceType)
    {
        public RewardItem[] Rewards { get; } = rewards;

        public SourceType SourceType { get; } = sourceType;

        /// <summary>Whether a chest stays closed until the next one is opened, or the game begins again.</summary>
        public bool OpensLater { get; init; }

        /// <summary>Whether a chest among the rewards takes in the others, so that the player gets to see them all.</summary>
        public bool IsPack { get; init; }
    }

    public sealed class CollectDailyRewardRequest : ISignalClassParam<string>
    {
        /// <summary>The day's reward.</summary>
        public string? Param { get; set; }
    }

    public sealed class CollectDailyMissionReward;

    public sealed class RestoreFreeCasinoAttemptsRequest;

    public sealed class SpendFreeCasinoAttemptRequest;
}
