/*
 * Keeps lifetime counters for each instrument id, apart from the owned models, and answers whether
 * the neighbour that comes before an instrument is owned. The purchase and upgrade rules raise the
 * counters on delivery; saving and loading copy them to and from PlayerData.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Studios;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Counts what was ever bought and upgraded, over all labels.</summary>
public sealed class InstrumentService(StudioService studios, InstrumentInventory instruments) : IGameService, IPlayerStateInitializer
{
    private Dictionary<string, ulong> _upgradeTimes = [];
    private Dictionary<string, ulong> _purchaseTimes = [];

    public int BoughtInstrumentBonusCount { get; private set; }

    /// <summary>An instrument can be bought once its neighbour in the studio is owned.</summary>
    public bool IsPreviousInstrumentBought(string instrumentId)
    {
        // An instrument that no studio lists gets an empty array, so its index is -1 and the
        // answer is false.
        var ids = studios.GetStudioSettingsByInstrument(instrumentId)?.InstrumentIds ?? [];
        var index = Array.IndexOf(ids, instrumentId);
        // The first in a studio needs no neighbour. For ids a, b, c, instrument c needs b, whether
        // or not a is owned.
        return index == 0 || (index > 0 && instruments.ContainsModel(ids[index - 1]));
    }

    public ulong GetInstrumentUpgradeTimes(string id) => _upgradeTimes.GetValueOrDefault(id);

    public ulong GetInstrumentPurchaseTimes(string id) => _purchaseTimes.GetValueOrDefault(id);

    /// <summary>
    /// The count must not be negative, as the cast to ulong would wrap it to a huge number.
    /// </summary>
    public void UgradeInstrument(string id, int count) => _upgradeTimes[id] = GetInstrumentUpgradeTimes(id) + (ulong)count;

    public void PurchaseInstrument(string id) => _purchaseTimes[id] = GetInstrumentPurchaseTimes(id) + 1;

    public void IncreaseBoughtInstrumentBonusCount() => BoughtInstrumentBonusCount++;

    /// <summary>
    /// Stays empty because the counters outlive a prestige; only ResetProgress clears them.
    /// </summary>
    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        _upgradeTimes = [];
        _purchaseTimes = [];
        BoughtInstrumentBonusCount = 0;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        // Copies the dictionaries, so later purchases don't change data already handed over for
        // saving.
        playerData.InstrumentUpgradeTimes = new(_upgradeTimes);
        playerData.InstrumenPurchaseTimes = new(_purchaseTimes);
        playerData.BoughtInstrumentBonusCount = BoughtInstrumentBonusCount;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _upgradeTimes = new(playerData.InstrumentUpgradeTimes);
        _purchaseTimes = new(playerData.InstrumenPurchaseTimes);
        BoughtInstrumentBonusCount = playerData.BoughtInstrumentBonusCount;
    }
}
