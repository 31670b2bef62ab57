using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Offline;

/// <summary>Pays for the time away.</summary>
public sealed class ApplyOfflineSongIncomeRule(OfflineService offline, CurrencyService currencies) : IGameRule, IInitializable
{
    public void Initialize() => offline.Absences.Subscribe(absence =>
    {
        var cash = offline.GetOfflineCash(absence.Seconds);
        if (cash > Currency.Zero)
        {
            offline.SetLastOfflineIncome(cash);
            new Log().Offline().Custom($"set last offline income {offline.LastOfflineIncome} cash per {absence.Seconds}").PrintLog();
            currencies.AddBufferCurrency(CurrencyType.Cash, cash);
        }
    });
}
