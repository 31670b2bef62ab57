/*
 * Holds the running offers as models and turns them into saved data and back. A save carries just
 * the id and the two end times, so whether an offer was bought comes back separately:
 * GameOfferService sets it from its history once the inventory has loaded.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Store.Offers;

/// <summary>The offers that were started and aren't over yet.</summary>
public sealed class GameOfferInventory(Func<GameOfferSettings, GameOfferModel> factory, GameOfferAdapter adapter)
    : AbstractInventory<GameOfferModel, GameOfferSettings, GameOfferData>(factory, adapter)
{
    /// <summary>Those that can still be had.</summary>
    public GameOfferModel[] OnSale => Array.FindAll(Models, offer => offer.IsOnSale && ContainsSettings(offer.Id));
}

public sealed class GameOfferAdapter(GameOfferSettings[] settings) : DataAdapter<GameOfferModel, GameOfferSettings, GameOfferData>(settings, data => data.GameOffers)
{
    public override IEnumerable<GameOfferData> GetSaveDataFromPlayerData(PlayerData data) => data.GameOffers;

    public override void SaveToPlayerData(PlayerData data, GameOfferData[] saveData) => data.GameOffers = saveData;

    public override GameOfferData ModelToSaveData(GameOfferModel model) =>
        new() { Id = model.Id, EndOfferTimeSeconds = model.EndOfferTime, EndLifeTimeSeconds = model.EndLifeTime };

    /// <summary>
    /// The saved times are absolute ends, so they go to SetInitialState; StartOffer would add the
    /// lengths once more.
    /// </summary>
    public override void SaveDataToModel(GameOfferModel model, GameOfferData saveData) =>
        model.SetInitialState(saveData.EndOfferTimeSeconds, saveData.EndLifeTimeSeconds);
}
