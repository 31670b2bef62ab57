/*
 * Counts down RemainTimeToCollect of the managers at work once a second, then pays out
 * GeneratedIncomePerSec and starts the next period. A manager whose bonuses don't generate, or
 * don't fit the present concert state, is passed over, so his countdown stands still and later
 * goes on from the same value.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Managers;

/// <summary>Pays the generating managers' work at the end of each of their periods.</summary>
public sealed class GenerateCurrencyByManagerRule(ManagerSlotService slots, PrestigeService prestige, CurrencyService currencies) : BaseGameSecondTickRule
{
    public override void SecondPassed()
    {
        foreach (var manager in slots.ActiveManagers)
        {
            if (manager is { CanGenerateCurrency: true, GenerationActive: true })
            {
                Generate(manager);
            }
        }
    }

    private void Generate(ManagerModel manager)
    {
        manager.UpdateRemainTimeToGenerateCurrency(manager.RemainTimeToCollect - TimeSpan.FromSeconds(Const.DefaultPassedTime));
        var amount = manager.GeneratedIncomePerSec;
        // With a zero amount the countdown runs on below zero without a reset, so the first
        // nonzero amount is paid on that same tick.
        if (manager.RemainTimeToCollect > TimeSpan.Zero || amount.IsZero())
        {
            return;
        }

        if (manager.Settings.GenerationCurrencyType == CurrencyType.Prestige)
        {
            prestige.KeepPrestigePoints(SourceType.Managers, amount);
        }
        else
        {
            currencies.AddBufferCurrency(manager.Settings.GenerationCurrencyType, amount);
        }

        manager.ResetRemainTimeTime();
    }
}
