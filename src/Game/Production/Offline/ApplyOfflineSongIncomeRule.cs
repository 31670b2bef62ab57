using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Offline;

/// <summary>Pays for the time away. Who starts the game hears of it; who only comes back to it finds it in the wallet.</summary>
public sealed class ApplyOfflineSongIncomeRule(
    SignalBus signals, OfflineService offline, CurrencyService currencies, IViewController views, PlayerAttention attention)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _greeting = new();

    public void Initialize()
    {
        offline.Absences.Subscribe(Pay);

        // It would tell of what the old label earned, and offer as much again.
        signals.Subscribe<PrestigeSignals.PrestigeResetServicesRequest>(() => _greeting.Disposable = null);
    }

    public void Dispose() => _greeting.Dispose();

    private void Pay(Absence absence)
    {
        var cash = offline.GetOfflineCash(absence.Seconds);
        if (cash <= Currency.Zero)
        {
            return;
        }

        currencies.AddBufferCurrency(CurrencyType.Cash, cash);
        if (absence.IsAtStart)
        {
            offline.SetLastOfflineIncome(cash);
            new Log().Offline().Custom($"set last offline income {offline.LastOfflineIncome} cash per {absence.Seconds}").PrintLog();
            _greeting.Disposable = attention.WhenFree(Greet, Errand.Owed);
        }
    }

    private void Greet()
    {
        // The player may have chosen another progress while this waited.
        if (offline.LastOfflineIncome > Currency.Zero)
        {
            views.ShowView<OfflineRoyaltiesPresenter>();
        }
    }
}
