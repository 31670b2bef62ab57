/*
 * Chooses the handler for the current concert from its kind and from whether it is already
 * complete.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>Makes a new handler for every concert.</summary>
public sealed class ConcertHandlersFactory(IContainer container, ConcertService concerts)
{
    /// <summary>
    /// Milestone is tested first, so such a concert keeps its chest handler even when it is already
    /// complete.
    /// </summary>
    public IConcertHandler CreateForCurrentConcert() =>
        concerts.IsMilestoneConcert ? container.Resolve<MilestoneConcertHandler>()
        : concerts.IsConcertComplete(concerts.CurrentConcertId) ? container.Resolve<PrestigeConcertHandler>()
        : container.Resolve<ConcertHandler>();
}
