/*
 * Translates a store SKU into the rewards that its purchase would bring. The SKU leads to a
 * product and its payload id, which is looked up in turn among shop items, slot groups, game
 * offers and currency packs. AccuralProductsRule uses the result and treats an empty one as
 * undeliverable.
 */
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Store.Products;

/// <summary>Says what a product is worth in plain rewards, for those who get it without a purchase.</summary>
public sealed class ProductRewards(
    IAPSettingsRegistry products,
    SongService songs,
    StoreItemSettingsRegistry items,
    StoreSlotGroupSettingsRegistry groups,
    StoreSlotItemSettingsRegistry slotItems,
    GameOfferSettingsRegistry gameOffers,
    CurrencyOfferSettingsRegistry currencyOffers,
    ContractSettingsRegistry contracts,
    GameEventHalloweenSettingsRegistry passes)
{
    /// <returns>Nothing for a product that is unknown or can't be given like this.</returns>
    public RewardItem[] Of(string sku)
    {
        var payload = Array.Find(products.GetItems(), product => product.SKU == sku)?.PayloadId;
        // The first registry that knows the id decides. A shop item of a kind that can't be given
        // ends with an empty result, and the later registries aren't asked.
        if (items.GetById(payload) is { } item)
        {
            return Of(item);
        }

        if (groups.GetById(payload) is { } group)
        {
            // Ids without settings are dropped by OfType. The parts are valued by the last song's
            // income at the time of this call.
            return [.. group.ItemIds.Select(slotItems.GetById).OfType<StoreSlotItemSettings>().Select(part => new RewardItem(part, songs.LastSongIncome))];
        }

        if (gameOffers.GetById(payload) is { } offer)
        {
            return [new RewardItem(offer.ChestId, RewardTypes.Lootbox)];
        }

        return currencyOffers.GetById(payload) is { GainVolume: > 0 } pack ? [Money(pack.GainCurrencyType, new Currency(pack.GainVolume))] : [];
    }

    private static RewardItem Money(CurrencyType type, Currency amount) => new(type.ToString(), RewardTypes.Currency, amount);

    /// <summary>
    /// A pass or contract without settings falls through to the empty result, as does a contract
    /// whose total is zero.
    /// </summary>
    private RewardItem[] Of(StoreItemSettings item) => item.StoreType switch
    {
        StoreTypes.EventPass when passes.GetById(item.ItemId) is not null => [new RewardItem(item)],
        StoreTypes.HardCoins => [new RewardItem(item)],
        StoreTypes.Contract when contracts.GetById(item.ItemId) is { } contract && GameDataHelper.CalculateTotalContractReward(contract) is var total && !total.IsZero() =>
            [Money(contract.CurrencyType, total)],
        _ => [],
    };
}
