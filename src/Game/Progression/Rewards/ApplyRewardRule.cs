/*
 * Listens for reward requests and passes each reward on to the feature that owns its kind. A pack
 * is first offered to TryPutIntoChest, which gathers its contents in one chest; if that declines,
 * or the request is no pack, ApplyReward hands out the rewards one by one. Either way a save is
 * forced at the end.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>The one place where rewards of every feature reach the player.</summary>
public sealed class ApplyRewardRule(
    SignalBus signals, CurrencyService currencies, PrestigeService prestige, GameEventHalloweenService events, ChestInventory chests)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<RewardSignals.ApplyRewardRequest>(request =>
    {
        if (!request.IsPack || !TryPutIntoChest(request.Rewards, request.SourceType))
        {
            Array.ForEach(request.Rewards, reward => ApplyReward(reward, request));
        }

        // Fired last, so that the save is asked for only after the rewards were passed on.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    });

    // The chest keeps them, too, if the game ends before the player has looked at them.
    private bool TryPutIntoChest(RewardItem[] rewards, SourceType source)
    {
        var loose = Array.FindAll(rewards, reward => reward.IsNonLootBoxReward());
        RewardItem[] boxes = [.. rewards.Except(loose)];
        // The first box decides which chest holds the pack. Both reasons to decline are checked
        // before anything is fired, so the caller can then apply every reward without giving one
        // twice.
        if (boxes.Length == 0 || chests.ResolveModelById(boxes[0].RewardId) is not { } chest)
        {
            return false;
        }

        // The boxes are requested before the next step reads CurrentRewardItems; that step starts
        // from the loose rewards and adds the chest's items one at a time through With.
        Array.ForEach(boxes, box => signals.Fire(new ChestSignals.GenerateChestRequest { Param = box.RewardId, SourceType = source, OpensLater = true }));
        chest.SetRewards(source, chest.CurrentRewardItems.Aggregate(loose, (all, reward) => all.With(reward)));
        signals.Fire(new ChestSignals.GenerateChestRequest { Param = chest.Id, SourceType = source, IsHeld = true });
        return true;
    }

    /// <summary>
    /// OpensLater from the request matters only for loot boxes. A reward type without a case here
    /// has no effect.
    /// </summary>
    private void ApplyReward(RewardItem reward, RewardSignals.ApplyRewardRequest request)
    {
        var source = request.SourceType;
        var id = reward.RewardId ?? "";
        switch (reward.RewardType)
        {
            case RewardTypes.Currency:
                ApplyCurrency(id, reward.RewardGain, source);
                break;
            case RewardTypes.Manager:
                signals.Fire(new ManagerSignals.PurchaseManagerRequest(id, reward.RewardGain.ToInteger(), source));
                break;
            case RewardTypes.AvatarItem:
                signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = id });
                break;
            case RewardTypes.Lootbox:
                signals.Fire(new ChestSignals.GenerateChestRequest { Param = id, SourceType = source, OpensLater = request.OpensLater });
                break;
            case RewardTypes.TempEffect:
                signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = id });
                break;
            case RewardTypes.EventPass:
                events.SetPassPurchased(id);
                break;
        }
    }

    private void ApplyCurrency(string name, Currency amount, SourceType source)
    {
        // TryParse is more lenient than the names allowed here: it trims spaces, so " Talent"
        // would parse, but the value prints as "Talent", differs from the input and is rejected.
        if (!Enum.TryParse<CurrencyType>(name, out var type) || type.ToString() != name)
        {
            new Log().Custom($"There is no currency {name} to reward").PrintError(assert: true);
        }
        else if (type == CurrencyType.Prestige)
        {
            // Prestige points go to their own service along with the source, while other
            // currencies land in the buffer of the currency service.
            prestige.KeepPrestigePoints(source, amount);
        }
        else
        {
            currencies.AddBufferCurrency(type, amount);
        }
    }
}
