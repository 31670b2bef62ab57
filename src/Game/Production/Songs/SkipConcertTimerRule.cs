/*
 * Offers to end the concert countdown through the store, and fast-forwards the timer once the
 * store runs the callback.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Songs;

/// <summary>Sells the rest of the countdown to the next concert.</summary>
public sealed class SkipConcertTimerRule(SignalBus signals, ConcertService concerts, SkipPrices prices, StoreService store, IViewController views)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ConcertSignals.SkipTimeToConcertRequest>(request =>
    {
        // A countdown that has already ended is not sold. The price is taken from the time
        // remaining when the request arrives, not when the callback runs.
        if (!concerts.IsStartConcertTimeEnded)
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"purchase-skip-concert-timer-SkipTime_{request.Param}",
                Price = prices.Countdown,
                PayloadAction = () =>
                {
                    views.HideAllByType(ViewType.Hint);
                    concerts.FastForwardTimer();
                },
            });
        }
    });
}
