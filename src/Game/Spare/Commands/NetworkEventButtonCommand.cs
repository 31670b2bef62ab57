/*
 * Sends the event from the latest Bind as an analytics request; another Bind replaces it for the
 * clicks that follow.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Reports the same event at every click.</summary>
public sealed class NetworkEventButtonCommand : SignalButtonCommand
{
    private GameEvent? _event;

    public void Bind(GameEvent gameEvent) => _event = gameEvent;

    public override void Activate() => SignalBus.Fire(new AnalyticsSignals.SendEventRequest(_event));
}
