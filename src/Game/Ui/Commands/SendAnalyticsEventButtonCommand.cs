/*
 * Wraps the event from GetData in a send request and fires it on the inherited bus, anew at each
 * activation.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Reports each click.</summary>
public abstract class SendAnalyticsEventButtonCommand<TEvent> : SignalButtonCommand
    where TEvent : GameEvent
{
    public abstract TEvent GetData();

    public override void Activate() => SignalBus.Fire(new AnalyticsSignals.SendEventRequest(GetData()));
}
