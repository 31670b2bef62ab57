using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store.Ads;

namespace Korvalith.Game.Store.Offers;

/// <summary>Decides which offer is due, by the player's progress, by what he was offered before and by the date.</summary>
public sealed class GameOfferChooser(
    GameOfferService service,
    GameOfferInventory inventory,
    StoreService store,
    StudioService studios,
    ConcertService concerts,
    TimeService time,
    NoAdsService noAds,
    WelcomeBackService welcomeBack,
    LootboxService lootboxes,
    ManagerInventory managers,
    AvatarItemInventory wardrobe,
    WelcomeBackOfferSettings[] chains,
    DisposableGameOfferSettings[] disposables,
    SerialGameOfferSettings[] serials,
    ByDateGameOfferSettings[] dates) : IGameDataInitialize
{
    /// <returns>Nothing while no offer is due.</returns>
    public DueOffer? GetNext() => GetNextOfChains() ?? GetNextDisposable() ?? GetNextSerial() ?? GetNextByDate();

    public void UpdateGameData(GameData gameData)
    {
        disposables = gameData.DisposableGameOffers ?? disposables;
        serials = gameData.SerialGameOffers ?? serials;
        dates = gameData.ByDateGameOffers ?? dates;
    }

    /// <summary>Nobody is offered clothes that he has, nor more cards of a manager than his levels cost.</summary>
    public bool IsUseful(string offerId) => inventory.GetSettings(offerId)?.ChestId is { } chest
        && lootboxes.GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes.AvatarItem, chest)?.All(item => wardrobe.ContainsModel(item.RewardId)) != true
        && !(lootboxes.GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes.Manager, chest) is [var card]
            && managers.GetModelById(card.RewardId) is { LacksCards: false });

    private bool IsSold(string offerId) => store.GameOfferSettingses.Any(offer => offer.Id == offerId);

    /// <summary>Of the single offers one runs at a time.</summary>
    private bool CanStart(string offerId) =>
        inventory.GetSettings(offerId) is { } offer && !inventory.ContainsModel(offerId)
        && (offer.GameOfferType == GameOfferType.Additive || Array.TrueForAll(inventory.Models, running => running.GetGameOfferType == GameOfferType.Additive));

    private bool WasShown(string groupId, string offerId, int concert) =>
        service.History.Any(state => state.GroupId == groupId && state.GameOfferId == offerId && state.ConcertNumber == concert);

    /// <summary>Whoever comes back after long gets offers once the gifts are over, each when he has bought the one before and that is over.</summary>
    private DueOffer? GetNextOfChains() => !welcomeBack.WelcomeBackSequenceStarted || welcomeBack.IsEligibleForGift ? null :
        (from row in chains
         let offerId = GetNextOf(row)
         where offerId is not null && inventory.GetSettings(offerId) is not null && !inventory.ContainsModel(offerId)
         select Due(row.Id, offerId, concert: 0)).FirstOrDefault();

    private string? GetNextOf(WelcomeBackOfferSettings row)
    {
        var offers = Array.FindAll(row.OfferIds, IsSold);
        return service.History.LastOrDefault(state => state.GroupId == row.Id) is not { } last ? offers.FirstOrDefault(IsUseful)
            : last.Purchased && !inventory.ContainsModel(last.GameOfferId) && Array.IndexOf(offers, last.GameOfferId) is >= 0 and var index ? offers.Skip(index + 1).FirstOrDefault(IsUseful) : null;
    }

    private DueOffer? GetNextDisposable()
    {
        var next = (from row in disposables
                    where studios.PurchasedStudiosCount >= row.StudioPurchased && concerts.ConcertsPassed >= row.NumberOfCompletedConcert
                        && time.GameNowTotalSeconds >= row.SecondsPassed
                    from offerId in row.GameOfferIds
                    where !WasShown(row.Id, offerId, row.NumberOfCompletedConcert) && IsSold(offerId) && IsUseful(offerId)
                    select Due(row.Id, offerId, row.NumberOfCompletedConcert)).FirstOrDefault();
        return next is not null && CanStart(next.OfferId) ? next : null;
    }

    private DueOffer? GetNextSerial() =>
        (from row in serials
         let concert = GetNextConcert(row)
         where concerts.ConcertsPassed >= concert
         let offerId = GetNextOf(row)
         where offerId is not null && CanStart(offerId)
         select Due(row.Id, offerId, concert)).FirstOrDefault();

    private DueOffer? GetNextByDate()
    {
        foreach (var row in dates)
        {
            if (GameExtensions.TryParseDateTime(row.StartDate, out var date)
                && time.RealNowTotalSeconds - date.ToUnixTimeSeconds() is >= 0 and var passed
                && inventory.GetSettings(row.GameOfferId) is { } offer && passed <= offer.Duration
                && !inventory.ContainsModel(offer.Id) && IsUseful(offer.Id)
                && service.History.LastOrDefault(state => state.GameOfferId == offer.Id && state.GroupId == row.Id) is not { Purchased: true }
                && concerts.ConcertsPassed >= row.ConcertUnlocks)
            {
                return new DueOffer(row.Id, offer.Id, 0, time.GameNowTotalSeconds - passed);
            }
        }

        return null;
    }

    private DueOffer Due(string groupId, string offerId, int concert) => new(groupId, offerId, concert, time.GameNowTotalSeconds);

    /// <summary>The first number of concerts that no offer of the row was started for.</summary>
    private int GetNextConcert(SerialGameOfferSettings row)
    {
        var used = service.History.Where(state => state.GroupId == row.Id).Select(state => state.ConcertNumber).ToHashSet();
        var listed = Array.FindIndex(row.CompletedConcertSequence, concert => !used.Contains(concert));
        if (listed >= 0)
        {
            return row.CompletedConcertSequence[listed];
        }

        if (row.CompletedConcertStep <= 0)
        {
            return int.MaxValue;
        }

        var next = row.CompletedConcertSequence.LastOrDefault() + row.CompletedConcertStep;
        while (used.Contains(next))
        {
            next += row.CompletedConcertStep;
        }

        return next;
    }

    /// <summary>The main offers in turn, and between two of them one for an ad, unless the player buys or has no ads.</summary>
    private string? GetNextOf(SerialGameOfferSettings row)
    {
        var shown = service.History.Where(state => state.GroupId == row.Id).ToArray();
        if (shown.LastOrDefault() is { } last && last.GameOfferId != row.AdOfferId && !service.History[^1].Purchased && !noAds.HasNoAdsStatus.CurrentValue)
        {
            return row.AdOfferId;
        }

        var main = Array.FindAll(row.MainOfferIds, IsSold);
        var lastMain = Array.FindLast(shown, state => state.GameOfferId != row.AdOfferId)?.GameOfferId;
        var next = Array.IndexOf(main, lastMain) + 1;
        return main.Skip(next).Concat(main.Take(next)).FirstOrDefault(IsUseful);
    }

    /// <param name="GroupId">The row that it is due by.</param>
    /// <param name="OfferId">The offer.</param>
    /// <param name="Concert">The number of concerts that it is due for, if it is.</param>
    /// <param name="StartSeconds">When it begins, or began, in seconds of game time.</param>
    public sealed record DueOffer(string GroupId, string OfferId, int Concert, long StartSeconds);
}
