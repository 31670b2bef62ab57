using Korvalith.Game.Core.Config;
using Korvalith.Game.Production.Concerts;

namespace Korvalith.Game.Production.Songs;

/// <summary>What it costs at this moment not to wait for the next concert. Windows show these prices and the rules charge them.</summary>
public sealed class SkipPrices(ConcertService concerts, GeneralConcertSettings settings)
{
    public PricePair Countdown => PriceOf(
        settings.SkipStartConcertTimePriceCurrency,
        GameDataHelper.CalculateConcertSkipTimerPrice(concerts.RemainTimeToConcert.CurrentValue, settings));

    public PricePair Albums => PriceOf(
        settings.SkipAlbumsPriceCurrency, GameDataHelper.CalculateAlbumsSkipPrice(concerts.AlbumsLeftCount(), settings));

    private static PricePair PriceOf(CurrencyType type, double units)
    {
        var amount = new Currency(units);
        return new PricePair(type, type.IsMultiplied() ? amount * Const.CurrencyMultiplier : amount);
    }
}
