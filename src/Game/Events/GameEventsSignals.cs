/*
 * Defines the messages by which live events report their start, progress and rewards, and by which
 * buttons ask for rewards, purchases and bets. Most only give names to the positional parameters
 * of their base, so the order in which a sender fills them matters.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Events;

public static class GameEventsSignals
{
    /// <summary>
    /// The id may be null when the sender set none, so receivers have to expect that.
    /// </summary>
    public abstract class GameEventSignalClassParam : SignalClassParam<string>
    {
        public string? GameEventId => Param;
    }

    /// <summary>
    /// The event's id comes second here, while in the signals with a single id or a price it is the
    /// first parameter.
    /// </summary>
    public abstract class SequenceTaskSignalClassParam : SignalTwoClassParams<string, string>
    {
        /// <summary>The task, or the week where a signal is about one.</summary>
        public string? TaskId => Param;

        public string? GameEventId => Param1;
    }

    /// <summary>
    /// Fired when an event is announced, after its window has been queued for the player's next
    /// free moment.
    /// </summary>
    public sealed class GameEventStarted : GameEventSignalClassParam;

    public sealed class CollectGameEventRewardRequest : GameEventSignalClassParam
    {
        /// <summary>Whether the event ends without the player: nothing is shown, and a chest stays closed until the next one is opened.</summary>
        public bool OpensLater { get; init; }
    }

    public sealed class GameEventRewardCollected : GameEventSignalClassParam;

    public sealed class CollectSequenceTaskRewardRequest : SequenceTaskSignalClassParam;

    public sealed class TaskRewardCollected : SequenceTaskSignalClassParam;

    public sealed class CollectWeekRewardRequest : SequenceTaskSignalClassParam;

    public sealed class WeekRewardCollected : SequenceTaskSignalClassParam;

    public sealed class TaskProgressCompleted : SequenceTaskSignalClassParam;

    /// <summary>
    /// The price travels with the request, so the receiver gets the one the button was bound to.
    /// </summary>
    public sealed class PurchaseBonusGameEventSkipRequest : SignalTwoClassParams<string, PricePair>
    {
        public string? GameEventId => Param;

        public PricePair? Price => Param1;
    }

    public sealed class PurchasePatrickRewardRequest : SignalTwoClassParams<string, PricePair>
    {
        public string? GameEventId => Param;

        public PricePair? Price => Param1;
    }

    /// <summary>
    /// The bet carries its outcome; raising the amount and collecting the payout need no
    /// parameters.
    /// </summary>
    public static class Boxing
    {
        public sealed class MakeBetRequest : SignalStructParam<BetOutcome>
        {
            public BetOutcome BetOutcome => Param;
        }

        public sealed class IncreaseBetAmountRequest;

        public sealed class CollectBetPayoutRequest;
    }
}
