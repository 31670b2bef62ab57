/*
 * Sells the contents of store slots, which can be redrawn between the tap and the payment.
 * PayloadAction takes a snapshot of the slot, and the grant it returns hands out that snapshot
 * whatever the slot holds by then. Managers and clothes first open a window that receives the
 * purchase as an action, while special offers go straight to the store. Special offers can also be
 * delivered from a group id alone, with no slot involved.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Purchases;

/// <summary>Sells what a slot has on offer when the player asks for it, even if the slot changes before he has paid.</summary>
public abstract class BasePurchaseSlotRule<TSlot>(
    ShopCounter counter, AbstractInventory<TSlot, StoreSlotSettings, StoreSlotData> slots, SongService songs) : BasePurchaseShopRule(counter)
    where TSlot : AbstractStoreSlotModel
{
    protected abstract SourceType Source { get; }

    /// <summary>
    /// The price comes from the slot, not from the row. Serve asks for the grant first and gives up
    /// without one, so a missing slot is turned down before the 0 here could become its price.
    /// </summary>
    protected override PricePair GetPrice(StoreItemSettings item) =>
        new(item.PurchaseCurrencyType, new Currency(slots.GetModelById(item.ItemId)?.Price ?? 0));

    protected override Func<string>? PayloadAction(StoreItemSettings item)
    {
        // A missing slot and one already bought both yield no grant, so the row can't be sold.
        if (slots.GetModelById(item.ItemId) is not { Purchased.CurrentValue: false } slot)
        {
            return null;
        }

        // The refresh time and the reward ids together identify this draw; the grant compares them
        // later.
        var (group, rewards, ids, drawUntil) = (slot.GroupId, slot.Rewards, slot.RewardIds, slot.RefreshTime);
        return () =>
        {
            // The slot is marked as bought only if it still holds the same draw. If it went from
            // rewards A and B to C while the buyer was paying, he gets A and B, and C stays on
            // sale.
            if (slots.GetModelById(item.ItemId) is { } present && present.RefreshTime == drawUntil && present.RewardIds.SequenceEqual(ids))
            {
                present.Purchase();
            }

            return Grant(item, group, rewards);
        };
    }

    protected virtual string Grant(StoreItemSettings item, string group, StoreSlotItemSettings[] rewards)
    {
        // The rewards are those of the snapshot, but the song income that goes into them is read
        // at delivery.
        RewardItem[] gains = [.. rewards.Select(reward => new RewardItem(reward, songs.LastSongIncome))];
        if (gains.IsSingleRewardEffect())
        {
            // The card shows what the player had, and counts the purchase into it.
            Signals.RunEffectSingleReward(gains[0]);
        }

        Signals.Fire(new RewardSignals.ApplyRewardRequest(gains, Source) { IsPack = true });
        // Deliver reports this group as the id of the purchase, in place of the row's id.
        return group;
    }

    /// <summary>What lies in the slot now.</summary>
    protected StoreSlotItemSettings? OnOffer(StoreItemSettings item) => slots.GetModelById(item.ItemId)?.Rewards.FirstOrDefault();
}

public sealed class PurchaseShopManagerRule(ShopCounter counter, RandomItemStoreSlotInventory slots, SongService songs, IViewController views)
    : BasePurchaseSlotRule<RandomItemStoreSlotModel>(counter, slots, songs)
{
    public override StoreTypes StoreType => StoreTypes.Managers;

    protected override SourceType Source => SourceType.LocalShop;

    protected override void StartPurchase(StoreItemSettings item, StoreService.StoreItemData purchase)
    {
        // Without a manager as the slot's first reward no window opens, and no purchase starts.
        if (OnOffer(item) is { RewardType: RewardTypes.Manager } card)
        {
            views.ShowView<ManagerPurchaseInfoWindowPresenter, ManagerPurchaseInfoWindowPresenter.Data>(
                new(card.ItemId, card.DropAmount, () => Store.StartPurchase(purchase), purchase.Price));
        }
    }
}

public sealed class PurchaseShopClothRule(
    ShopCounter counter, RandomItemStoreSlotInventory slots, SongService songs, AvatarItemInventory wardrobe, IViewController views)
    : BasePurchaseSlotRule<RandomItemStoreSlotModel>(counter, slots, songs)
{
    public override StoreTypes StoreType => StoreTypes.Clothes;

    protected override SourceType Source => SourceType.LocalShop;

    protected override void StartPurchase(StoreItemSettings item, StoreService.StoreItemData purchase)
    {
        // The window needs both the offered piece and its wardrobe settings; if either is missing,
        // nothing is started.
        if (OnOffer(item) is { } piece && wardrobe.GetSettings(piece.ItemId) is { } settings)
        {
            views.ShowView<ClothesPurchaseInfoWindowPresenter, ClothesPurchaseInfoWindowPresenter.Data>(
                new(piece.ItemId, settings, () => Store.StartPurchase(purchase), purchase.Price));
        }
    }
}

public sealed class PurchaseShopSpecialOfferRule(
    ShopCounter counter, RandomGroupStoreSlotInventory slots, SongService songs, StoreSlotGroupSettingsRegistry groups, StoreSlotItemSettingsRegistry items)
    : BasePurchaseSlotRule<RandomGroupStoreSlotModel>(counter, slots, songs)
{
    public override StoreTypes StoreType => StoreTypes.SpecialOffer;

    protected override SourceType Source => SourceType.RealShop;

    /// <summary>The slot has long moved on, but its product names the group.</summary>
    public override bool TryDeliver(string payloadId)
    {
        // The payload is a group id here, matching GetIapSku, which names a special offer by its
        // slot's group and not by its row.
        if (groups.GetById(payloadId) is not { } group)
        {
            return false;
        }

        // Ids without settings are dropped. Calling the base Grant passes by the override below,
        // so no donation sound is played, and no slot is marked as bought.
        Deliver(() => base.Grant(new StoreItemSettings(), group.Id, [.. group.ItemIds.Select(items.GetById).OfType<StoreSlotItemSettings>()]));
        return true;
    }

    protected override string Grant(StoreItemSettings item, string group, StoreSlotItemSettings[] rewards)
    {
        if (item.PurchaseCurrencyType == CurrencyType.Real)
        {
            Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_DONATE));
        }

        return base.Grant(item, group, rewards);
    }
}
