/*
 * Answers each request for an avatar item by creating the item if it isn't owned, or by paying out
 * its purchase price if it is.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Hands over clothes that arrive as rewards. What the player has already is paid out instead.</summary>
public sealed class ApplyAvatarItemRule(SignalBus signals, AvatarItemInventory items, AvatarService avatar, CurrencyService wallet) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<AvatarSignal.ApplyAvatarItemRequest>(request =>
    {
        if (request.Id is not { Length: > 0 } id)
        {
            return;
        }

        // Matches only when there is no model; otherwise price is set for the payout below.
        if (items.GetModelById(id) is not { PurchasePrice: var price })
        {
            avatar.CreateAvatarItem(id);
            return;
        }

        // Booked in the buffer, so the balance changes when that is next emptied rather than here.
        wallet.AddBufferCurrency(price.Currency, price.Amount);
        signals.RunEffectIconCurrency(price.Currency, null, needRandomDelay: true, FXLayer.Screen);
        new Log().Custom($"[AvatarItem] added {price} for {id}").PrintLog();
    });
}
