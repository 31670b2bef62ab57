using Korvalith.Game.Backend;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Instruments;
using R3;

namespace Korvalith.Game.Production.Offline;

/// <summary>Measures the time without the player and knows what it is worth.</summary>
public sealed class OfflineService(
    GeneralSettings general,
    SongSettings songSettings,
    InstrumentInventory instruments,
    InstrumentIncome instrumentIncome,
    CommonBonusesService bonuses,
    IReadOnlyList<IOfflineEarner> earners,
    NetworkController network,
    INetworkDataService backend) : IDisposable
{
    private readonly Subject<Absence> _absences = new();

    /// <summary>Tells every absence that counts, once each, after the game's clock took it in.</summary>
    public Observable<Absence> Absences => _absences;

    /// <summary>The length of the latest absence that counted.</summary>
    public double OfflineSeconds { get; private set; }

    /// <summary>What the player is greeted with: the income of the time before the game was started.</summary>
    public Currency LastOfflineIncome { get; private set; }

    /// <summary>The length of the absence that brought it.</summary>
    public double GreetedSeconds { get; private set; }

    /// <summary>The clock is taking an absence in. A save made now would hold the new time without the pay for it.</summary>
    public bool IsPaying { get; set; }

    public bool IsOfflineMode => !network.IsInternetActive || !backend.IsServerRespondingReactiveProperty.CurrentValue;

    public Observable<Unit> OfflineModeStream =>
        network.IsInternetActiveReactiveProperty.AsUnitObservable().Merge(backend.IsServerRespondingReactiveProperty.AsUnitObservable());

    /// <returns>The whole seconds between the two moments, or 0 when they are too few to count.</returns>
    public int Measure(DateTime leftAt, DateTime now)
    {
        var seconds = Math.Ceiling((now - leftAt).TotalSeconds);
        if (seconds < 0)
        {
            new Log().Offline().Custom($"offline seconds less than zero! {seconds}").PrintError();
        }

        return seconds > general.IgnoreOfflineSeconds ? (int)Math.Min(seconds, int.MaxValue) : 0;
    }

    public void Report(Absence absence)
    {
        OfflineSeconds = absence.Seconds;
        _absences.OnNext(absence);
    }

    /// <summary>Another progress was away on its own.</summary>
    public void Forget() => (OfflineSeconds, LastOfflineIncome) = (0, Currency.Zero);

    public Currency GetOfflineCash(double seconds)
    {
        var total = earners.Aggregate(GetInstrumentsOfflineIncome(seconds), (sum, earner) => sum + earner.GetOfflineCash(seconds));
        return GetCashWithOfflineDescreasing(seconds, total);
    }

    /// <summary>What the instruments earn in that time, before the absence lowers it.</summary>
    public Currency GetInstrumentsOfflineIncome(double seconds)
    {
        var perSecond = instruments.Models.Select(instrumentIncome.Offline).Sum(songSettings.IncomeCurrencyType);
        var multiplier = MathHelper.Multiply(bonuses.GetPrestigeBonuses(UpgradeCategories.Song).FilterBonuses(BonusTypes.OfflineIncomeMultiplier), defaultValue: 1);
        return perSecond * seconds * multiplier;
    }

    /// <summary>The longer the player is away, the less an hour is worth.</summary>
    public Currency GetCashWithOfflineDescreasing(double seconds, Currency cash) =>
        GameDataHelper.CalculateOfflineCashByTime(cash, seconds, general.OfflineSettings);

    public void SetLastOfflineIncome(Currency amount) =>
        (LastOfflineIncome, GreetedSeconds) = (Currency.ClampMax(amount, CurrencyExtensions.GetMaxValue(CurrencyType.Cash)), OfflineSeconds);

    public void Dispose() => _absences.Dispose();
}
