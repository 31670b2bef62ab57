using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>The places of the managers in the studios. Only who has a place works.</summary>
public sealed class ManagerSlotService(
    SignalBus signals, ManagerInventory managers, ManagerSettingsRegistry table, GeneralSettings general, StudioService studios)
    : IGameService, IPlayerStateInitializer, IInstrumentStaff, IOfflineEarner, IDisposable
{
    private readonly Subject<Unit> _slotsChanged = new();
    private Dictionary<string, string[]> _studioSlots = [];

    /// <summary>The managers at work, by studio and slot. The array stays as it is when a slot changes; ask again for the new one.</summary>
    public ManagerModel[] ActiveManagers { get; private set; } = [];

    public Observable<Unit> StudioSlotsChanged => _slotsChanged;

    /// <returns>An empty text for a free slot, and for one that doesn't exist.</returns>
    public string GetManagerBySlot(string? studioId, int slotIndex) => GetManagersByStudio(studioId).ElementAtOrDefault(slotIndex) ?? "";

    /// <returns>-1 when the studio isn't owned or is full.</returns>
    public int GetFreeSlot(string? studioId) =>
        !studios.IsStudioPurchased(studioId) ? -1
        : GetManagersByStudio(studioId) is { Length: > 0 } slots ? Array.FindIndex(slots, string.IsNullOrEmpty)
        : 0;

    /// <returns>-1 for a manager without a slot.</returns>
    public int GetSlotAndStudioByManager(string? managerId, out string studioId)
    {
        foreach (var (id, slots) in _studioSlots)
        {
            if (!string.IsNullOrEmpty(managerId) && Array.IndexOf(slots, managerId) is >= 0 and var index)
            {
                studioId = id;
                return index;
            }
        }

        studioId = "";
        return -1;
    }

    public string[] GetManagersByStudio(string? studioId) => _studioSlots.GetValueOrDefault(studioId ?? "", []);

    /// <returns>-1 for a manager who has no place in this studio.</returns>
    public int GetSlotByManager(string? studioId, string managerId) =>
        managerId.Length > 0 ? Array.IndexOf(GetManagersByStudio(studioId), managerId) : -1;

    public IEnumerable<string> GetAllActiveManagerIds() => _studioSlots.Values.SelectMany(slots => slots).Where(id => !string.IsNullOrEmpty(id));

    /// <summary>Whether the manager has a place, owned or not.</summary>
    public bool IsManagerBinded(string managerId) => GetAllActiveManagerIds().Contains(managerId);

    public bool IsManagerActive(string? managerId) => Array.Exists(ActiveManagers, manager => manager.Id == managerId);

    /// <summary>Whether the manager's studio is owned.</summary>
    public bool IsManagerUnlocked(string? managerId) => studios.IsStudioPurchased(studios.GetStudioIdByManagerId(managerId));

    public bool CanAssignAnyManager() =>
        managers.Models.Length > ActiveManagers.Length && ActiveManagers.Length < studios.PurchasedStudiosCount * general.MaxManagerSlotsCount;

    public Observable<bool> CanAssignAnyManagerAsOservable() =>
        Observable.Merge(managers.InventoryChanged, _slotsChanged, signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable())
            .Select(_ => CanAssignAnyManager());

    /// <summary>Whether further cards bring the manager on. As long as everybody has something to learn, they are welcome to all.</summary>
    public bool CanUseCards(string? managerId) =>
        managers.GetModelById(managerId) is not { LacksCards: false } || Array.TrueForAll(managers.Models, manager => manager.IsUpgradeExist);

    /// <summary>Whether cards of that rarity find somebody whom they bring on.</summary>
    public bool CanAnybodyUseCards(RarityTypes rarity)
    {
        var candidates = GetCandidates(rarity);
        return candidates.Length == 0 || Array.Exists(candidates, CanUseCards);
    }

    /// <summary>Somebody of that rarity whose studio is owned, or else anybody of that rarity. Who can't use the cards gets them only when nobody can.</summary>
    public string GetRandomUnlockedManager(RarityTypes rarity)
    {
        var all = GetCandidates(rarity);
        var learning = Array.FindAll(all, CanUseCards);
        var candidates = learning.Length > 0 ? learning : all;
        return candidates.Length > 0 ? candidates[SharedRandom.Range(0, candidates.Length)] : "";
    }

    public RarityTypes GetRarityType(string? managerId) => table.GetById(managerId)?.RarityType ?? RarityTypes.Common;

    public IEnumerable<BonusSettings> GetManagerBonusesForInstrument(string instrumentId)
    {
        var team = GetManagersByStudio(studios.GetStudioSettingsByInstrument(instrumentId)?.Id);
        return ActiveManagers.Where(manager => team.Contains(manager.Id))
            .SelectMany(manager => manager.ManagerBonusesByCategory.GetValueOrDefault(UpgradeCategories.Studio, []));
    }

    public IEnumerable<BonusSettings> GetIndividualManagerBonusesForInstrument(string instrumentId) =>
        ActiveManagers.Where(manager => manager.Settings.ItemIdForBonusTarget.Contains(instrumentId))
            .SelectMany(manager => manager.ManagerBonusesByCategory.GetValueOrDefault(UpgradeCategories.Instruments, []));

    public Currency GetOfflineCash(double seconds) => ActiveManagers
        .Where(manager => manager.CanGenerateCurrency && manager.Settings.GenerationCurrencyType == CurrencyType.Cash)
        .Aggregate(Currency.Zero, (sum, manager) => sum + manager.GeneratedIncomePerSec * seconds);

    /// <summary>Nobody frees the slot.</summary>
    public void SetManagerToSlot(string? studioId, int slotIndex, string? managerId)
    {
        var count = general.MaxManagerSlotsCount;
        if (string.IsNullOrEmpty(studioId) || slotIndex < 0 || slotIndex >= count)
        {
            return;
        }

        if (!_studioSlots.TryGetValue(studioId, out var slots) || slots.Length != count)
        {
            _studioSlots[studioId] = slots = [.. Enumerable.Repeat("", count)];
        }

        slots[slotIndex] = managerId ?? "";
        UpdateActiveManagers();
    }

    public void SetStudioSlots(IReadOnlyDictionary<string, string[]> studioSlots)
    {
        _studioSlots = studioSlots.ToDictionary(slots => slots.Key, slots => (string[])slots.Value.Clone());
        UpdateActiveManagers();
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => SetStudioSlots(new Dictionary<string, string[]>());

    public void SaveToPlayerState(PlayerData playerData) =>
        playerData.StudioSlots = _studioSlots.ToDictionary(slots => slots.Key, slots => (string[])slots.Value.Clone());

    public void LoadFromPlayerState(PlayerData playerData) => SetStudioSlots(playerData.StudioSlots);

    public void Dispose() => _slotsChanged.Dispose();

    private string[] GetCandidates(RarityTypes rarity)
    {
        string[] all = [.. table.GetItems().Where(manager => manager.RarityType == rarity).Select(manager => manager.Id)];
        var unlocked = Array.FindAll(all, IsManagerUnlocked);
        return unlocked.Length > 0 ? unlocked : all;
    }

    private void UpdateActiveManagers()
    {
        ActiveManagers = [.. GetAllActiveManagerIds().Select(managers.GetModelById).OfType<ManagerModel>()];
        _slotsChanged.OnNext(Unit.Default);
    }
}
