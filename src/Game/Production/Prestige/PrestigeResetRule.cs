/*
 * Carries out a reset when it is requested, in a fixed order. The boost is applied first, then the
 * points are paid, the instruments reset and the lootbox chests made to leave their cash behind.
 * After that the other services are told to reset, the state is saved, and concerts and studios
 * are told to update.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Begins a new label: the instruments go, the points set aside are paid out, and a boost helps the start.</summary>
public sealed class PrestigeResetRule(
    SignalBus signals,
    InstrumentInventory instruments,
    ChestInventory chests,
    CurrencyService currencies,
    PrestigeService prestige,
    StatisticService statistics)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.PrestigeResetRequest>(() =>
    {
        // Chosen by the concerts of the label that ends.
        signals.Fire<PrestigeSignals.ApplyBonusRequest>();
        // Reads the points set aside, so it comes before the request that resets the services.
        PayPoints();
        instruments.ResetInventory();
        foreach (var chest in chests.Models.Where(chest => chest.ChestType == ChestTypes.Lootbox))
        {
            chest.LeaveCashBehind();
        }

        signals.Fire<PrestigeSignals.PrestigeResetServicesRequest>();
        // Asked for after the changes above, so that the save holds the new label.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        signals.Fire<ConcertSignals.ConcertUpdated>();
        signals.Fire<StudioSignals.StudioUpdated>();
        new Log().Prestige("reset").PrintLog();
    });

    private void PayPoints()
    {
        // Taken before the payout for the report: 100 owned and 50 set aside are reported as 100
        // and 150.
        var before = currencies.GetCurrency(CurrencyType.Prestige);
        currencies.AddWalletCurrency(CurrencyType.Prestige, prestige.KeptPrestigePoints.CurrentValue);
        var report = new PrestigeResetEvent(
            before.ToString(), currencies.GetCurrency(CurrencyType.Prestige).ToString(), CurrencyType.Prestige, statistics.DoubleMapGiftTimes);
        signals.Fire(new AnalyticsSignals.SendEventRequest(report));
        // Set to zero after the report has taken the count.
        statistics.SetDoubleMapBoxTimes(0);
    }
}
