/*
 * Answers PurchaseManagerRequest: finds the manager or hires him, then adds the cards or pays
 * Talent. The save is requested last, once the change is made. An unknown id is logged as an error
 * and ends the request without a save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Managers;

/// <summary>Takes in the cards that the player wins. The first card is the manager himself; one who can't rise any further pays in Talent.</summary>
public sealed class PurchaseManagerRule(SignalBus signals, ManagerInventory managers, CurrencyService currencies) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ManagerSignals.PurchaseManagerRequest>(request =>
    {
        var cards = request.Experience;
        // Hiring uses up a card, hence the ref: a request for 5 cards leaves 4 to add for a new
        // manager, but all 5 for an owned one.
        if ((managers.GetModelById(request.ManagerId) ?? Hire(request.ManagerId, ref cards)) is not { } manager)
        {
            new Log().Managers(request.ManagerId).Custom(" doesn't exist").PrintError(assert: true);
            return;
        }

        // Asked after hiring, so a new manager whose rarity has no ladder goes straight to the
        // Talent branch.
        if (manager.IsUpgradeExist)
        {
            AddCards(manager, cards, request.SourceType);
        }
        else
        {
            currencies.AddBufferCurrency(CurrencyType.Talent, manager.TalentForCards);
        }

        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    });

    private ManagerModel? Hire(string id, ref int cards)
    {
        if (managers.CreateModelById(id) is not { } manager)
        {
            return null;
        }

        manager.SetInitialState(level: 1, experience: 0, remainSeconds: 0, abilityStartRechargeTime: 0, abilityUsingSeconds: 0);
        // The clamp keeps a request for 0 cards from becoming -1; the manager is hired all the
        // same.
        cards = Math.Max(cards - 1, 0);
        new Log().Managers(id).Purchase().Custom($"exp: {cards}").PrintLog();
        // Fired before the remaining cards are added, so a listener that reads the model at once
        // finds 0 experience.
        signals.Fire(new ManagerSignals.Purchased { Param = id });
        return manager;
    }

    private void AddCards(ManagerModel manager, int cards, SourceType source)
    {
        // Read before the change because the event reports both counts. A hire with a single card
        // comes through here too, with 0 cards and equal counts.
        var before = manager.ExperienceNumber;
        manager.AddExperience(cards);
        signals.Fire(new AnalyticsSignals.SendEventRequest(
            new ChangedItemAmountEvent(manager.Id, before, manager.ExperienceNumber, source.GetEventNameForManager())));
        signals.Fire(new ManagerSignals.ExpirienceChanged { Param = manager.Id });
    }
}
