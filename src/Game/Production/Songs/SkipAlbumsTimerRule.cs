/*
 * Offers the albums still left through the store, and does nothing when there are none. The
 * callback hides the hints, gathers the rewards, marks the concerts as completed, and then signals
 * the rewards and the change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Songs;

/// <summary>Sells the albums that a new label would have to record again. Their concerts pay as if they had been repeated.</summary>
public sealed class SkipAlbumsTimerRule(
    SignalBus signals, ConcertService concerts, ConcertPay pay, SkipPrices prices, StoreService store, IViewController views)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ConcertSignals.SkipAlbumsRequest>(request =>
    {
        var albums = concerts.AlbumsLeftCount();
        if (albums > 0)
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"purchase-skip-albums-SkipAlbums_{request.Param}",
                Price = prices.Albums,
                PayloadAction = () =>
                {
                    views.HideAllByType(ViewType.Hint);
                    // The array is filled here, so the level is read before AddCompletedConcerts
                    // runs. At level 4 with 3 albums left it holds the rewards of levels 4, 5 and
                    // 6. The number of albums is the one counted at the request.
                    RewardItem[] rewards = [.. Enumerable.Range(concerts.ConcertLevel, albums).SelectMany(pay.Of)];
                    concerts.AddCompletedConcerts(albums);
                    signals.Fire(new RewardSignals.ApplyRewardRequest(rewards, SourceType.Concert));
                    signals.Fire<ConcertSignals.ConcertUpdated>();
                },
            });
        }
    });
}
