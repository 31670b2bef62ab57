/*
 * Gives a button command its analytics data: a VisitCasinoEvent built from the casino id set at
 * construction.
 */
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Events;

public sealed class SendVisitCasinoAnalyticsEventButtonCommand(string casinoId) : SendAnalyticsEventButtonCommand<VisitCasinoEvent>
{
    public override VisitCasinoEvent GetData() => new(casinoId);
}
