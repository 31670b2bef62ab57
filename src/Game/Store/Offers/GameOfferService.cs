using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>Starts and ends offers, and remembers for good which ones there were and which were bought.</summary>
public sealed class GameOfferService(GameOfferInventory inventory) : IGameService, IPlayerStateInitializer, IGameDataInitialize, IDisposable
{
    private readonly Subject<Unit> _offersUpdated = new();
    private readonly List<GameOfferState> _history = [];

    /// <summary>An offer started, was bought or ended, or another progress or other tables were loaded.</summary>
    public Observable<Unit> OffersUpdated => _offersUpdated;

    /// <summary>Every offer that was ever started, the newest last.</summary>
    public IReadOnlyList<GameOfferState> History => _history;

    /// <summary>Starts an offer at a second of game time, unless it runs already.</summary>
    /// <param name="groupId">What started it.</param>
    /// <param name="offerId">The offer.</param>
    /// <param name="concert">The number of concerts that it was started for.</param>
    /// <param name="startSeconds">When it began.</param>
    public bool TryStart(string groupId, string offerId, int concert, long startSeconds)
    {
        if (inventory.ContainsModel(offerId))
        {
            new Log().GameOffer(offerId).Custom("tried to add but it's already exists!").PrintError(assert: true);
            return false;
        }

        if (inventory.CreateModelById(offerId) is not { } offer)
        {
            return false;
        }

        offer.StartOffer(startSeconds);
        new Log().GameOffer(offerId).Custom($"added with start date seconds {startSeconds}").PrintLog();
        _history.Add(new GameOfferState { GroupId = groupId, GameOfferId = offerId, ConcertNumber = concert });
        _offersUpdated.OnNext(Unit.Default);
        return true;
    }

    public void SetOfferPurchased(string offerId)
    {
        if (_history.FindLast(state => state.GameOfferId == offerId) is { } state)
        {
            state.Purchased = true;
        }
        else
        {
            new Log().GameOffer(offerId).Custom("state data is null").PrintError(assert: true);
        }

        if (inventory.GetModelById(offerId) is { } offer)
        {
            offer.SetPurchased(true);
            _offersUpdated.OnNext(Unit.Default);
        }
        else
        {
            new Log().GameOffer(offerId).Custom("model is null when trying set purchased").PrintError(assert: true);
        }
    }

    public void RemoveGameOffer(string id)
    {
        inventory.RemoveModel(id);
        new Log().GameOffer(id).Custom("removed").PrintLog();
        _offersUpdated.OnNext(Unit.Default);
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        _history.Clear();
        _offersUpdated.OnNext(Unit.Default);
    }

    public void SaveToPlayerState(PlayerData playerData) => playerData.GameOfferStates = [.. _history];

    /// <summary>The inventory, which loads first, knows the running offers but not which of them were bought.</summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        _history.Clear();
        _history.AddRange(playerData.GameOfferStates);
        foreach (var state in _history)
        {
            inventory.GetModelById(state.GameOfferId)?.SetPurchased(state.Purchased);
        }

        new Log().GameOffer("").Custom($"Inventory: {inventory}").PrintLog();
        _offersUpdated.OnNext(Unit.Default);
    }

    public void UpdateGameData(GameData gameData) => _offersUpdated.OnNext(Unit.Default);

    public void Dispose() => _offersUpdated.Dispose();
}
