/*
 * Declares the messages by which marketing events are started, ended, shown, hidden and rewarded.
 * Phone and manager events have separate types with the same roles, so a subscriber to one kind
 * does not receive the other's.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Events.Marketing;

public abstract class MarketingEventSignalClassParam : SignalClassParam<string>
{
    /// <summary>
    /// Lets generic code read the id by one name whatever the signal's type; it may be null.
    /// </summary>
    public string? MarketingEventId => Param;
}

/// <summary>About the phone that rings in the studio.</summary>
public static class PhoneMarketingEventSignals
{
    public sealed class Started : MarketingEventSignalClassParam;

    public sealed class Ended : MarketingEventSignalClassParam;

    public sealed class ApplyRewardRequest : MarketingEventSignalClassParam;

    public sealed class ShowView : MarketingEventSignalClassParam;

    public sealed class HideView : MarketingEventSignalClassParam;

    /// <summary>
    /// The cheats carry no id, as they act on whichever event is next or current.
    /// </summary>
    public sealed class StartNextEventCheat;

    public sealed class EndCurrentEventCheat;
}

/// <summary>About the managers' ideas.</summary>
public static class ManagerMarketingEventSignals
{
    public sealed class Started : MarketingEventSignalClassParam;

    public sealed class Ended : MarketingEventSignalClassParam;

    public sealed class ApplyRewardRequest : MarketingEventSignalClassParam;

    public sealed class ShowView : MarketingEventSignalClassParam;

    public sealed class HideView : MarketingEventSignalClassParam;
}
