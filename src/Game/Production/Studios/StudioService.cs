using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using R3;

namespace Korvalith.Game.Production.Studios;

/// <summary>Which studios the label owns, and which one is looked at. The studios stand in a ring, those for sale among them.</summary>
public sealed class StudioService(InstrumentInventory instruments, StudioSettingsRegistry studios, StartupSettings startup)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private readonly List<string> _purchased = [];
    private readonly ReactiveProperty<UpgradeInstrumentType> _upgradeType = new();
    private HashSet<string> _shownOnce = [];
    private int _currentIndex;

    /// <summary>Told with the index whenever a studio is chosen, the present one included.</summary>
    public event Action<int>? StudioSwitched;

    /// <summary>The most studios ever owned at once; a new label keeps it.</summary>
    public int UnlockedStudiosCount { get; private set; }

    public int CurrentStudioIndex => _currentIndex;

    public string? ActiveStudioId => GetStudioSettingsByIndex(_currentIndex)?.Id;

    public string? PreviousActiveStudioId => GetStudioSettingsByIndex(_currentIndex - 1)?.Id;

    /// <summary>By how many percent the instruments' milestones raise the managers' hype.</summary>
    public Currency StudioTotalHype { get; private set; }

    public Currency StudioTotalCrit { get; private set; }

    /// <summary>Hype per second of the managers at work.</summary>
    public Currency ConcertTotalHype { get; private set; }

    /// <summary>The most that the managers ever brought to a concert each second, in any label.</summary>
    public Currency HighestConcertHype { get; private set; }

    /// <summary>How many levels one upgrade of an instrument buys.</summary>
    public ReadOnlyReactiveProperty<UpgradeInstrumentType> UpgradeInstrumentTypeAsObservable => _upgradeType;

    /// <summary>The ids of the bonuses that each studio's level grants.</summary>
    public IReadOnlyDictionary<string, List<string>> StudiosBonuses { get; private set; } = new Dictionary<string, List<string>>();

    public int PurchasedStudiosCount => _purchased.Count;

    public int TotalStudiosCount => Table.Length;

    private StudioSettings[] Table => studios.GetItems();

    public void Initialize() => SetCurrentIndex(Math.Max(UnlockedStudiosCount - 1, 0));

    public bool IsStudioPurchased(string? studioId) => !string.IsNullOrEmpty(studioId) && _purchased.Contains(studioId);

    /// <summary>A studio can be bought once the one before it is fully equipped.</summary>
    public bool IsStudioUnlocked(string? studioId) =>
        GetPreviousStudioId(studioId) is var previous && (previous.Length == 0 || AreAllInstrumentsBought(previous));

    /// <returns>An empty text for the first studio.</returns>
    public string GetPreviousStudioId(string? studioId) => GetStudioSettingsByIndex(IndexOf(studioId) - 1)?.Id ?? "";

    public bool AreAllInstrumentsBought(string? studioId) => Array.TrueForAll(GetInstrumentsIdsForStudio(studioId), instruments.ContainsModel);

    /// <summary>Counts from 1; 0 for an unknown studio.</summary>
    public int GetStudioNumber(string? studioId) => IndexOf(studioId) + 1;

    public int GetLastPurchasedStudioIndex() => Array.FindLastIndex(Table, studio => IsStudioPurchased(studio.Id));

    public StudioSettings? GetStudioSettingsByIndex(int index) => index >= 0 && index < Table.Length ? Table[index] : null;

    public StudioSettings? GetStudioSettingsByInstrument(string? instrumentId) => Array.Find(Table, studio => studio.InstrumentIds.Contains(instrumentId));

    public StudioSettings? GetStudioSettingsByManagerId(string? managerId) => Array.Find(Table, studio => studio.ManagerIds.Contains(managerId));

    public string? GetStudioIdByManagerId(string? managerId) => GetStudioSettingsByManagerId(managerId)?.Id;

    public string[] GetInstrumentsIdsForStudio(string? studioId) => studios.GetById(studioId)?.InstrumentIds ?? [];

    public string[] GetManagerIdsForStudio(string? studioId) => studios.GetById(studioId)?.ManagerIds ?? [];

    /// <summary>Whether the first appearance of a studio or manager has been celebrated.</summary>
    public bool HasShown(string id) => _shownOnce.Contains(id);

    public void AddToShown(string id) => _shownOnce.Add(id);

    public void PurchaseStudio(string studioId)
    {
        if (!IsStudioPurchased(studioId))
        {
            _purchased.Add(studioId);
            CountUnlocked();
        }
    }

    public void SetPurchasedStudios(IEnumerable<string> studioIds)
    {
        _purchased.Clear();
        _purchased.AddRange(studioIds);
        CountUnlocked();
    }

    public void SetUpgradeInstrumentType(UpgradeInstrumentType type) => _upgradeType.Value = type;

    public void SetStudioBonuses(IReadOnlyDictionary<string, List<string>> bonuses) => StudiosBonuses = bonuses;

    public void UpdateStudioTotalHype(Currency value) => StudioTotalHype = value;

    public void UpdateStudioTotalCrit(Currency value) => StudioTotalCrit = value;

    public void UpdateConcertTotalHype(Currency value) =>
        (ConcertTotalHype, HighestConcertHype) = (value, Currency.ClampMin(HighestConcertHype, value));

    public void SetCurrentIndex(int index)
    {
        _currentIndex = index;
        SwitchStudioIndex(0);
    }

    public void SwitchStudioIndex(int deltaIndex)
    {
        var index = _currentIndex + deltaIndex;
        _currentIndex = index >= Table.Length ? 0 : index < 0 ? Table.Length - 1 : index;
        StudioSwitched?.Invoke(_currentIndex);
    }

    public void PrestigeReset() => SetPurchasedStudios(startup.StartStudios);

    public void ResetProgress()
    {
        SetUpgradeInstrumentType(UpgradeInstrumentType.X1);
        SetPurchasedStudios(startup.StartStudios);
        UnlockedStudiosCount = 0;
        HighestConcertHype = Currency.Zero;
        _shownOnce.Clear();
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.PurchasedStudios = [.. _purchased];
        playerData.UnlockedStudiosCount = UnlockedStudiosCount;
        playerData.HighestConcertHype = HighestConcertHype.ToString();
        playerData.ObjectsHasShownOnce = [.. _shownOnce];
        playerData.UpgradeInstrumentType = _upgradeType.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _shownOnce = [.. playerData.ObjectsHasShownOnce];
        SetPurchasedStudios(playerData.PurchasedStudios);
        UnlockedStudiosCount = playerData.UnlockedStudiosCount;
        HighestConcertHype = new Currency(playerData.HighestConcertHype);
        SetUpgradeInstrumentType(playerData.UpgradeInstrumentType);
    }

    public void Dispose()
    {
        StudioSwitched = null;
        _upgradeType.Dispose();
    }

    private int IndexOf(string? studioId) => Array.FindIndex(Table, studio => studio.Id == studioId);

    private void CountUnlocked() => UnlockedStudiosCount = Math.Max(UnlockedStudiosCount, _purchased.Count);
}
