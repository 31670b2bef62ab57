using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store.Ads;

public static class AdsSignals
{
    public sealed class AdsConnectRequest;

    /// <summary>Plays an ad for a reward.</summary>
    public sealed class AdRewardRequest : ISignalStructClassParams<AdType, RewardItem>
    {
        public AdType Param { get; set; }

        public RewardItem? Param1 { get; set; }
    }

    /// <summary>Plays an ad and then runs the action.</summary>
    public sealed class AdStructParamWithActionRequest : ISignalStructParamWithAction<AdType>
    {
        public AdType Param { get; set; }

        public Action? Action { get; set; }
    }

    /// <summary>Plays an ad for a reward and then runs the action.</summary>
    public sealed class AdActionRewardRequest : ISignalStructClassParamsWithAction<AdType, RewardItem>
    {
        public AdType Param { get; set; }

        public RewardItem? Param1 { get; set; }

        public Action? Action { get; set; }
    }

    public sealed class AdsStarted;

    public sealed class AdsFinished;
}
