using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Fills the storages. The time away is part of the time played, so that the periods it held are stored together.</summary>
public sealed class UpdatePrestigeCollectTimeRule(PrestigeCurrencyGeneratorInventory generators) : BaseGameTickRule
{
    protected override void GameTick()
    {
        foreach (var generator in generators)
        {
            if (generator.IsIncomeDue)
            {
                var periods = generator.MoveIncomeToStorage();
                new Log().Prestige(generator.Id).Custom($"moved income {generator.UpgradeData?.Income} of {periods} periods to storage").PrintLog();
            }
        }
    }
}
