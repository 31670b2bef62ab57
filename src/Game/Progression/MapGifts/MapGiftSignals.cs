/*
 * Carries the messages about parcels: a claim, whose reward already includes any doubling, and a
 * request that names a parcel by id.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.MapGifts;

public static class MapGiftSignals
{
    public sealed class CollectMapGiftRequest(RewardItem rewardItem, bool doubled)
    {
        public RewardItem RewardItem { get; } = rewardItem;

        public bool Doubled { get; } = doubled;
    }

    public sealed class OpenMapGiftPopupRequest : SignalClassParam<string>
    {
        public string? ItemId => Param;
    }
}
