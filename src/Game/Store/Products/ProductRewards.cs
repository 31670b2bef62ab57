using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Store.Products;

/// <summary>Says what a product is worth in plain rewards, for those who get it without a purchase.</summary>
public sealed class ProductRewards(
    IAPSettingsRegistry products,
    SongService songs,
    StoreItemSettings[] items,
    StoreSlotGroupSettings[] groups,
    StoreSlotItemSettings[] slotItems,
    GameOfferSettings[] gameOffers,
    CurrencyOfferSettings[] currencyOffers,
    ContractSettings[] contracts,
    GameEventHalloweenSettings[] passes)
{
    /// <returns>Nothing for a product that is unknown or can't be given like this.</returns>
    public RewardItem[] Of(string sku)
    {
        var payload = Array.Find(products.GetItems(), product => product.SKU == sku)?.PayloadId;
        if (items.GetSettings(payload) is { } item)
        {
            return Of(item);
        }

        if (groups.GetSettings(payload) is { } group)
        {
            return [.. group.ItemIds.Select(id => slotItems.GetSettings(id)).OfType<StoreSlotItemSettings>().Select(part => new RewardItem(part, songs.LastSongIncome))];
        }

        if (gameOffers.GetSettings(payload) is { } offer)
        {
            return [new RewardItem(offer.ChestId, RewardTypes.Lootbox)];
        }

        return currencyOffers.GetSettings(payload) is { GainVolume: > 0 } pack ? [Money(pack.GainCurrencyType, new Currency(pack.GainVolume))] : [];
    }

    private static RewardItem Money(CurrencyType type, Currency amount) => new(type.ToString(), RewardTypes.Currency, amount);

    private RewardItem[] Of(StoreItemSettings item) => item.StoreType switch
    {
        StoreTypes.EventPass when passes.GetSettings(item.ItemId) is not null => [new RewardItem(item)],
        StoreTypes.HardCoins => [new RewardItem(item)],
        StoreTypes.Contract when contracts.GetSettings(item.ItemId) is { } contract && GameDataHelper.CalculateTotalContractReward(contract) is var total && !total.IsZero() =>
            [Money(contract.CurrencyType, total)],
        _ => [],
    };
}
