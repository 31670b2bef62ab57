using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Formulas;

public static partial class GameDataHelper
{
    /// <summary>Levels past the end of the concert table at which the target hype meets its set value.</summary>
    private const int HypeAnchorDistance = 100;

    public static Currency CalculateStartTapPower(double startTapPower) =>
        new Currency(startTapPower) * Const.CurrencyMultiplier;

    public static Currency CalculateSongIncome(
        Currency income, double duration, int currentConcertLevel, double multiplier, IEnumerable<double>? bonuses) =>
        income * duration * (currentConcertLevel * multiplier + 1) * Product(bonuses);

    public static int CalculateSongNumber(int[]? songsValues, int currentSongLevel, int concertLevel) =>
        currentSongLevel + (songsValues ?? []).Take(concertLevel).Sum();

    /// <summary>Levels past either end take the nearest concert.</summary>
    public static ConcertSettings GetConcertSettings(ConcertSettings[] concertSettingses, int level) =>
        concertSettingses[Math.Clamp(level, 0, concertSettingses.Length - 1)];

    /// <summary>
    /// The hype that a concert asks for. Past the table it grows evenly from the last concert through the set value,
    /// until the highest level that is still calculated.
    /// </summary>
    public static Currency CalculateConcertTargetValue(
        ConcertSettings[] concertSettings, double concert400RequiredHype, int maxCalculationConcertLevel, int concertLevel)
    {
        var required = new Currency(GetConcertSettings(concertSettings, concertLevel).RequiredHype);
        if (concertLevel >= concertSettings.Length)
        {
            var levelsPast = Math.Max(Math.Min(concertLevel + 1, maxCalculationConcertLevel) - concertSettings.Length, 0);
            var anchor = Math.Log(concert400RequiredHype) / Math.Log(required.ToDouble());
            required = required.Pow((anchor - 1) / HypeAnchorDistance * levelsPast + 1);
        }
        return required * Const.CurrencyMultiplier;
    }

    public static Currency CalculateConcertCashRewardValue(
        Currency lastSongIncome, double multiplier, IEnumerable<double>? bonuses) =>
        lastSongIncome * multiplier * Product(bonuses);

    public static Currency CalculateConcertPrestigeRewardValue(double reward, IEnumerable<double>? bonuses) =>
        new Currency(reward) * Product(bonuses);

    /// <summary>The price, in the currency of the settings, of starting a concert before its time.</summary>
    public static double CalculateConcertSkipTimerPrice(long remainTime, GeneralConcertSettings generalConcertSettings)
    {
        var steps = (int)(remainTime / generalConcertSettings.SkipStartConcertTimeStep);
        return generalConcertSettings.SkipStartConcertTimeBasePrice
            + generalConcertSettings.SkipStartConcertTimePriceStep * steps;
    }

    /// <summary>The first price that covers all albums, or the last there is.</summary>
    public static double CalculateAlbumsSkipPrice(int albumsLeft, GeneralConcertSettings generalConcertSettings)
    {
        var prices = generalConcertSettings.SkipAlbumsSettingses;
        return (Array.Find(prices, price => price.AlbumsCount >= albumsLeft) ?? prices.LastOrDefault())?.Price ?? 0;
    }
}
