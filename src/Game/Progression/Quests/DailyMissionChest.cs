using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Gathers the rewards of the quests until the daily mission opens the chest.</summary>
public sealed class DailyMissionChest(
    SignalBus signals,
    QuestService quests,
    ChestInventory chests,
    ManagerSlotService managers,
    StatisticService statistics,
    GeneralQuestSettings general,
    IViewController views)
{
    public string Id => general.DailyMissionChestId;

    /// <summary>What the mission will pay.</summary>
    public IReadOnlyList<RewardItem> Rewards => chests.GetModelById(Id)?.CurrentRewardItems ?? [];

    /// <summary>Collects a completed quest. A reward of the same kind as one in the chest joins it.</summary>
    public void Store(string questId)
    {
        var reward = Settle(quests.GetQuestRewardItem(questId));
        quests.ReserveQuestForReward(questId);

        // An open chest pays what it showed and is gone.
        if (chests.ResolveModelById(Id) is { } chest && !views.IsViewShowing(typeof(LootboxWindowPresenter)))
        {
            chest.SetRewards(SourceType.DailyMission, chest.CurrentRewardItems.With(reward));
        }
        else
        {
            signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Quests));
        }

        // The daily mission counts these, and may be complete with this one.
        statistics.IncreaseQuests();
    }

    /// <summary>Picks the manager whose cards a quest promised. Where there is none of that rarity, or no reward any more, something else pays.</summary>
    private RewardItem Settle(RewardItem promised)
    {
        if (string.IsNullOrEmpty(promised.RewardId))
        {
            return ChestModel.Consolation;
        }

        if (promised.RewardType != RewardTypes.Manager)
        {
            return promised;
        }

        for (var rarity = promised.RewardId.ToEnum(RarityTypes.Common); rarity >= RarityTypes.Common; rarity--)
        {
            if (managers.GetRandomUnlockedManager(rarity) is { Length: > 0 } manager)
            {
                return new RewardItem(manager, RewardTypes.Manager, promised.RewardGain);
            }
        }

        return new RewardItem(nameof(CurrencyType.Hard), RewardTypes.Currency, promised.RewardGain);
    }
}
