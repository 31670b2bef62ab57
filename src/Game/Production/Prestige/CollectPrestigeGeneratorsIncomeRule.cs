/*
 * Answers requests to collect a generator's income by turning its stored amount into a currency
 * reward. The generator is looked up by the id in the request; an unknown id is logged as an
 * error, and an empty storage is passed over in silence. Otherwise the storage is emptied, which
 * also begins its next period, and the reward goes out as a signal.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Hands out what a storage holds.</summary>
public sealed class CollectPrestigeGeneratorsIncomeRule(SignalBus signals, PrestigeCurrencyGeneratorInventory generators) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.CollectIncomeRequest>(request =>
    {
        if (generators.GetModelById(request.ItemId) is not { } generator)
        {
            new Log().Prestige(request.ItemId).Custom("no model for collect income").PrintError(assert: true);
        }
        else if (generator.CanCollectReward)
        {
            // Read before ResetStorage sets the progress to zero: with 40 stored, the reward
            // carries 40.
            var amount = generator.StorageProgress.CurrentValue;
            new Log().Prestige(generator.Id).Custom($"collect generated income {amount}").PrintLog();
            generator.ResetStorage();
            var reward = new RewardItem(generator.IncomeCurrencyType.ToString(), RewardTypes.Currency, new Currency(amount));
            signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Prestige));
        }
    });
}
