/*
 * Merges four tables of the game data into one dictionary of prices by id, built once when the
 * object is made.
 */
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;

namespace Korvalith.LocalServices.Store;

/// <summary>What the local store asks for each product: the prices that the game was shipped with.</summary>
internal sealed class PriceList(GameData balance)
{
    public const string Currency = "USD";

    /// <summary>
    /// If an id stands in several tables, the earliest table wins; without DistinctBy, ToDictionary
    /// would throw on the second.
    /// </summary>
    private readonly Dictionary<string, decimal> _prices = new (string Id, double Price)[][]
    {
        [.. balance.StoreItems!.Where(item => item!.PurchaseCurrencyType == CurrencyType.Real).Select(item => (item!.Id, item.PurchasePrice))],
        [.. balance.StoreSlotGroups!.Select(group => (group!.Id, group.PurchasePrice))],
        [.. balance.GameOffers!.Select(offer => (offer!.Id, offer.Price))],
        [.. balance.CurrencyOffer!.Select(pack => (pack!.Id, (double)pack.PurchasePrice))],
    }.SelectMany(table => table).DistinctBy(row => row.Id).ToDictionary(row => row.Id, row => Math.Round((decimal)row.Price, 2));

    /// <summary>
    /// An id that no table holds costs 0.
    /// </summary>
    public decimal PriceOf(string payloadId) => _prices.GetValueOrDefault(payloadId);
}
