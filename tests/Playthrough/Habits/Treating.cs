/*
 * Looks after the player's gold in the shop and studio, with at most one success per call of Act:
 * the pay of a contract first, then an offer, then a purchase. Buy compares the goods through
 * PriceOf, which gives infinity for whatever must not be bought, so that no amount of gold reaches
 * it. GoodsOf then finds the name on the card, and hands.Fetch presses the button beside it. The
 * threshold for buying changes with the day in the diary.
 */
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui.Prices;

namespace Korvalith.Playthrough.Habits;

/// <summary>Spends gold on whatever is dearest in the shop, takes the offers that cost no real money, and collects from contracts.</summary>
internal sealed class Treating(Visit visit, Hands hands, Diary diary) : IHabit
{
    private const double LeastGold = 16;

    /// <summary>What the dear things cost, for which he saves every other fortnight.</summary>
    private const double MuchGold = 250;

    private const int SavingDays = 14;

    private static readonly StoreTypes[] Shelves = [StoreTypes.Chests, StoreTypes.Managers, StoreTypes.Clothes, StoreTypes.SpecialOffer];

    private readonly StoreService _store = visit.Services.Resolve<StoreService>();
    private readonly CurrencyService _currencies = visit.Services.Resolve<CurrencyService>();
    private readonly RandomItemStoreSlotInventory _slots = visit.Services.Resolve<RandomItemStoreSlotInventory>();
    private readonly RandomGroupStoreSlotInventory _bundles = visit.Services.Resolve<RandomGroupStoreSlotInventory>();
    private readonly GameOfferInventory _offers = visit.Services.Resolve<GameOfferInventory>();
    private readonly ContractInventory _contracts = visit.Services.Resolve<ContractInventory>();
    private readonly ManagerInventory _managers = visit.Services.Resolve<ManagerInventory>();
    private readonly AvatarItemInventory _wardrobe = visit.Services.Resolve<AvatarItemInventory>();

    public bool Act()
    {
        if (!hands.AreFree)
        {
            return false;
        }

        // The order matters: pay and offers come before shopping, and the first success ends the
        // turn.
        return TakePay() || TakeOffer() || Buy();
    }

    /// <summary>
    /// Asked from the wallet each time, so Buy keeps one reading in a local for its comparisons and
    /// its texts.
    /// </summary>
    private double Gold => _currencies.GetCurrency(CurrencyType.Hard).ToDouble();

    /// <summary>
    /// The card bears the name of the shop row, not of the contract, hence the search by ItemId.
    /// First throws if no row sells the contract.
    /// </summary>
    private bool TakePay() => _contracts.Models.FirstOrDefault(contract => contract.HasUnclaimedReward) is { } contract
        && hands.Fetch($"the day's pay of {contract.Id}", "Shop", hands.NameOf(_store.StoreItemSettingses.First(row => row.ItemId == contract.Id).Id), "Take it!");

    private bool TakeOffer()
    {
        // An offer without settings falls out here, since null equals neither currency. Offers for
        // real money match neither case.
        var offer = _offers.Models.Where(offer => !offer.IsPurchased && offer.OfferTimeRemain.CurrentValue > 0)
            .Select(offer => _offers.GetSettings(offer.Id))
            .FirstOrDefault(offer => offer?.PriceCurrencyType == CurrencyType.Nope || (offer?.PriceCurrencyType == CurrencyType.Hard && offer.Price <= Gold));
        // Only the first fitting offer is tried. If it can't be fetched, Act goes on to Buy.
        if (offer is null || !hands.Fetch($"the offer {offer.Id}", "Studio", $"{offer.GameOfferType}GameOfferButtonView", nameof(PurchaseGameOfferButtonCommand)))
        {
            return false;
        }

        diary.Write($"takes the offer {offer.Id}");
        return true;
    }

    private bool Buy()
    {
        var gold = Gold;
        // Whole fortnights are counted: days 0 to 13 give 0 and need 16 gold, days 14 to 27 give 1
        // and need 250, and day 28 is back at 16.
        if (gold < (diary.Day / SavingDays % 2 == 0 ? LeastGold : MuchGold))
        {
            return false;
        }

        // Takes the dearest of what the gold covers. Infinity is never below or equal to it, so
        // barred goods drop out.
        var choice = _store.StoreItemSettingses.Where(row => Shelves.Contains(row.StoreType) && PriceOf(row) <= gold).MaxBy(PriceOf);
        if (choice is null)
        {
            return false;
        }

        // Kept from before the purchase, because a slot that has been bought is priced at infinity
        // afterwards.
        var price = PriceOf(choice);
        // The amount of gold is part of the key under which Fetch remembers its tries, so a
        // changed purse starts a new count. The slash asks for the price button nearest to the
        // name.
        if (!hands.Fetch($"{choice.Id} out of {gold} gold", "Shop", $"{hands.NameOf(GoodsOf(choice))}/{nameof(GamePriceButton)}"))
        {
            return false;
        }

        // Some goods explain themselves first.
        if (hands.Window is { } window && window.Node.GetInChildren<GamePriceButton>() is not null && !hands.Press(nameof(GamePriceButton)))
        {
            return false;
        }

        diary.Write($"buys {choice.Id} for {price} gold");
        return true;
    }

    /// <summary>What the card is called after.</summary>
    private string GoodsOf(StoreItemSettings row) => row.StoreType switch
    {
        StoreTypes.Chests => row.ItemId,
        StoreTypes.SpecialOffer => _bundles.GetModelById(row.ItemId)!.GroupId,
        _ => _slots.GetModelById(row.ItemId)!.Rewards[0].ItemId,
    };

    /// <summary>
    /// Managers and clothes share the last two arms. One reward he has enough of bars the whole
    /// slot, and so does a missing slot.
    /// </summary>
    private double PriceOf(StoreItemSettings row) => row.StoreType switch
    {
        StoreTypes.Chests => row.PurchasePrice,
        StoreTypes.SpecialOffer => PriceOf(_bundles.GetModelById(row.ItemId)),
        _ when _slots.GetModelById(row.ItemId) is { } slot && !slot.Rewards.Any(HasEnoughOf) => PriceOf(slot),
        _ => double.PositiveInfinity,
    };

    private static double PriceOf(AbstractStoreSlotModel? slot) => slot is { Purchased.CurrentValue: false } ? slot.Price : double.PositiveInfinity;

    /// <summary>Clothes that he has, and cards of managers who need no more, are sold to nobody.</summary>
    private bool HasEnoughOf(StoreSlotItemSettings goods) =>
        _wardrobe.ContainsModel(goods.ItemId) || _managers.GetModelById(goods.ItemId) is { LacksCards: false, IsUpgradeExist: true };
}
