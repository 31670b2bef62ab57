namespace Korvalith.Game.Core.Signals;

public static class GameSignals
{
    /// <summary>The player's progress is there: the clock starts.</summary>
    public sealed class StartGameSignal;

    /// <summary>The game level is up: everything that plays starts its work.</summary>
    public sealed class GameOnSignal;

    public sealed class PreloadingRequestSignal;

    public sealed class BugReportActivityChanged(bool isActive)
    {
        public bool IsActive { get; } = isActive;
    }

    public sealed class ShowSystemMessage(string? message)
    {
        public string? Message { get; } = message;
    }

    public sealed class GameplayException(Exception data)
    {
        public Exception ExceptionData { get; } = data;
    }

    public sealed class SecondPassed;

    public sealed class TimeTick(double deltaTime)
    {
        /// <summary>Game time of the tick in seconds.</summary>
        public double DeltaTime { get; } = deltaTime;
    }

    public sealed class PurchaseItemRequest : ISignalStructClassParams<StoreTypes, string>
    {
        public StoreTypes Param { get; set; }

        public string? Param1 { get; set; }
    }

    /// <summary>Pays an amount for an ad that was watched.</summary>
    public sealed class ApplyAdsRewardRequest(PricePair pricePair)
    {
        public PricePair PricePair { get; } = pricePair;
    }

    public sealed class ShopItemPurchased
    {
        public StoreTypes StoreType { get; set; }

        public string? Id { get; set; }
    }

    public sealed class GameQuit;

    /// <summary>The player leaves the game, or is back.</summary>
    public sealed class GamePause(bool pause, TimeSpan since = default)
    {
        public bool Pause { get; } = pause;

        /// <summary>For how long the game's time had stood for nobody before it was noticed.</summary>
        public TimeSpan Since { get; } = since;
    }
}
