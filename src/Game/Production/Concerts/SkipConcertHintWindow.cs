/*
 * Offers to skip the wait for the next concert, on top of the shared hint window, with a price
 * that is looked up again whenever the remaining time changes.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Sells the rest of the countdown.</summary>
public sealed class SkipConcertHintWindow : SkipHintWindow<SkipTimeToConcertButtonCommand, ConcertSignals.SkipTimeToConcertRequest>
{
    protected override Observable<Unit> PriceChanges => Concerts.RemainTimeToConcert.AsUnitObservable();

    /// <summary>
    /// Read anew at each emission of PriceChanges, which itself carries no amount.
    /// </summary>
    protected override PricePair Price => Prices.Countdown;

    [Template]
    private static Node Template() => Build(new SkipConcertHintWindow(), "skipConcert", "tabs/Concert");
}
