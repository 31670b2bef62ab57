using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Prestige;

public static class PrestigeSignals
{
    public abstract class PrestigeSignalClassParam : SignalClassParam<string>
    {
        public string? ItemId => Param;
    }

    /// <summary>The player begins a new label.</summary>
    public sealed class PrestigeResetRequest;

    /// <summary>Every service that starts over with a new label drops its state.</summary>
    public sealed class PrestigeResetServicesRequest;

    public sealed class ApplyBonusRequest;

    public sealed class RemoveActiveBonusesRequest;

    public sealed class PurchasePrestigeItemRequest : PrestigeSignalClassParam;

    public sealed class UpgradePrestigeItemRequest : PrestigeSignalClassParam;

    /// <summary>Without an id all items may have changed.</summary>
    public sealed class ItemPurchased : PrestigeSignalClassParam;

    public sealed class LevelUpdated : PrestigeSignalClassParam
    {
        public int OldLevel { get; init; }

        public int NewLevel { get; init; }

        /// <summary>What was paid.</summary>
        public PricePair? Price { get; init; }
    }

    public sealed class CollectIncomeRequest : PrestigeSignalClassParam;

    public sealed class SellPrestigeItemRequest : SignalTwoClassParams<string, PricePair>
    {
        public string? ItemId => Param;

        public PricePair? Price => Param1;
    }

    public sealed class ScrollMapRequest(int itemIndex)
    {
        public int ItemIndex { get; } = itemIndex;
    }
}
