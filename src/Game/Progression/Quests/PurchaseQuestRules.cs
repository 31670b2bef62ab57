/*
 * Turns two purchase requests into store purchases: finishing a quest at once, and ending a city's
 * wait for new quests. Each rule subscribes in Initialize, asks the timeout service for the price
 * and checks that there is still something to buy. The shared base then hands the store an item
 * whose payload action does the work. Missing models and prices are logged as errors, while a
 * purchase that has become pointless is dropped silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Sells what the player doesn't want to wait for.</summary>
public abstract class PurchaseQuestRule(SignalBus signals, StoreService store, QuestTimeoutService timeouts) : IGameRule, IInitializable
{
    protected SignalBus Signals => signals;

    protected QuestTimeoutService Timeouts => timeouts;

    public abstract void Initialize();

    protected static void Complain(string? id, string problem) => new Log().Quest(id).Custom(problem).PrintError();

    /// <summary>
    /// Both the price and the payload are fixed when the purchase starts. The currency comes from
    /// the timeout service, as it does on the buttons, so the two agree.
    /// </summary>
    protected void Sell(string itemId, Currency price, Action payload) => store.StartPurchase(new StoreService.StoreItemData
    {
        ItemId = itemId,
        Price = new PricePair(timeouts.GetCurrencyType(), price),
        PayloadAction = () =>
        {
            // Goes before the save request, so that the saved state can include what was bought.
            payload();
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        },
    });
}

public sealed class PurchaseQuestCompletionRule(SignalBus signals, StoreService store, QuestService quests, QuestTimeoutService timeouts)
    : PurchaseQuestRule(signals, store, timeouts)
{
    public override void Initialize() => Signals.Subscribe<QuestSignals.PurchaseQuestCompletionRequest>(request =>
    {
        if (quests.GetModelById(request.QuestId) is not { } quest)
        {
            Complain(request.QuestId, "no model");
        }
        else if (Timeouts.GetQuestCompletionPrice(quest.Id) is not { } price)
        {
            Complain(quest.Id, " couldn't get price amount");
        }
        else if (!quest.IsCompleted)
        {
            // Reached only while the quest is incomplete, so a repeated request for a finished
            // quest sells nothing.
            Sell($"purchase-quest_completion_{quest.Id}", price, () => quests.CompleteQuest(quest.Id));
        }
    });
}

public sealed class PurchaseSkipContainerTimeoutRule(SignalBus signals, StoreService store, QuestTimeoutService timeouts)
    : PurchaseQuestRule(signals, store, timeouts)
{
    public override void Initialize() => Signals.Subscribe<QuestSignals.PurchaseSkipContainerTimeoutRequest>(request =>
    {
        // The price is checked before the timeout, so a missing price is logged even if nothing is
        // waiting. A price without an active timeout ends quietly.
        if (Timeouts.GetSkipContainerTimeoutPrice(request.ContainerId) is not { } price)
        {
            Complain(request.ContainerId, "ContainerId couldn't get price amount");
        }
        else if (Timeouts.ContainerHasActiveTimeout(request.ContainerId))
        {
            Sell($"purchase-skip_quests_timeout_{request.ContainerId}", price, () => Timeouts.FinishContainerTimeout(request.ContainerId!));
        }
    });
}
