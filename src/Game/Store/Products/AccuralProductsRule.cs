/*
 * Works through the list of owed SKUs in the player's progress, one message window at a time.
 * TryOfferNext runs when the player's attention is free, looks up the rewards and shows the
 * window; closing it calls Grant, which gives the rewards and registers for the next SKU. An SKU
 * therefore leaves the list only after its window was closed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Products;

/// <summary>Hands over the products that the backend has written into the progress as owed, one window each.</summary>
public sealed class AccuralProductsRule(SignalBus signals, PlayerModel player, ProductRewards rewards, IViewController views, PlayerAttention attention)
    : IGameRule, IInitializable
{
    /// <summary>
    /// Lives in memory only, so these SKUs are tried again after a restart.
    /// </summary>
    private readonly HashSet<string> _undeliverable = [];

    public void Initialize() => OfferNextWhenFree();

    private void OfferNextWhenFree() => attention.WhenFree(TryOfferNext, Errand.Owed);

    private bool TryOfferNext()
    {
        if (player.ProductsForAccural.FirstOrDefault(sku => !_undeliverable.Contains(sku)) is not { } next)
        {
            return false;
        }

        if (rewards.Of(next) is not { Length: > 0 } gains)
        {
            // It stays owed, and must not keep back those behind it.
            _undeliverable.Add(next);
            PlatformLog.Error($"[AccuralProductsRule] Sku {next} doesn't exists in iap settings!");
            // The recursion ends because each round adds one more SKU to the set, until one has
            // rewards or none is left.
            return TryOfferNext();
        }

        views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new()
        {
            TitleKey = "info",
            MessageKey = "compensationMessage",
            ButtonKey = "collect",
            OnHide = () => Grant(next, gains),
        });
        return true;
    }

    private void Grant(string sku, RewardItem[] gains)
    {
        var currencies = gains.Where(gain => gain.RewardType == RewardTypes.Currency).Select(gain => gain.RewardId.ToEnum<CurrencyType>());
        signals.RunEffectManyIconCurrency(currencies, null, FXLayer.PopUp);
        // Has to happen before the next errand is registered, or the same SKU would be found and
        // offered again.
        player.RemoveProductForAccural(sku);
        signals.Fire(new RewardSignals.ApplyRewardRequest(gains, SourceType.Shop));
        OfferNextWhenFree();
    }
}
