/*
 * Adds up, after each upgrade, the incomes of the milestones between the instrument's previous and
 * current passed counts, and pays the sum in the configured currency. Prestige is first raised by
 * the milestone multipliers and goes to the prestige service; other currencies enter the buffer as
 * they are.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Pays for every milestone that an upgrade passed.</summary>
public sealed class ApplyInstrumentMilestoneRewardRule(
    SignalBus signals, InstrumentInventory instruments, CurrencyService currencies, CommonBonusesService bonuses, PrestigeService prestige)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<InstrumentSignals.LevelUpgraded>(upgrade => Reward(upgrade.InstrumentId));

    private void Reward(string id)
    {
        // Stops for an unknown id or an empty income list, so the index below can count on at
        // least one entry.
        if (instruments.GetModelById(id) is not { Settings.MilestoneIncome: { Length: > 0 } income } instrument)
        {
            return;
        }

        var sum = Currency.Zero;
        for (var milestone = instrument.PreviousMilstonesAmount; milestone < instrument.PassedMilstonesAmount; milestone++)
        {
            // Milestones past the end of the list repeat its last entry: with 3 incomes and counts
            // from 2 to 5, entry 2 is added three times.
            sum += new Currency(income[Math.Min(milestone, income.Length - 1)]);
        }

        if (sum.IsZero())
        {
            return;
        }

        if (instrument.Settings.MilestoneIncomeCurrencyType == CurrencyType.Prestige)
        {
            var multipliers = bonuses.GetBonuses(UpgradeCategories.Instruments).FilterBonuses(BonusTypes.IncomeMilestoneMultiplier);
            prestige.KeepPrestigePoints(SourceType.Instruments, GameDataHelper.CalculateIncomeMilestoneMultiplier(sum, multipliers));
        }
        else
        {
            currencies.AddBufferCurrency(instrument.Settings.MilestoneIncomeCurrencyType, sum);
        }
    }
}
