/*
 * Passes each tick's DeltaTime to the marketing event services in list order, so that they can
 * keep their display times current.
 */
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Counts how long the offers have been there.</summary>
public sealed class UpdateMarketingEventDisplayTimeRule(IReadOnlyList<IMarketingEventService> services) : BaseGameTickRule
{
    protected override void GameTick()
    {
        for (var i = 0; i < services.Count; i++)
        {
            services[i].UpdateDisplayTime(DeltaTime);
        }
    }
}
