using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Songs;

/// <summary>Sells the albums that a new label would have to record again.</summary>
public sealed class SkipAlbumsTimerRule(SignalBus signals, ConcertService concerts, SkipPrices prices, StoreService store, IViewController views)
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
                    concerts.AddCompletedConcerts(albums);
                    signals.Fire<ConcertSignals.ConcertUpdated>();
                },
            });
        }
    });
}
