using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Profile.Leaderboard;
using R3;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Who the player is on stage: a body, chosen once, and what it wears. Trousers and a shirt are never missing.</summary>
public sealed class AvatarService(AvatarItemInventory items, AvatarGeneralSettings general, StartupSettings startup)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    public const string GoldenQuibId = "goldenQuibAmulet";

    /// <summary>Those that the wardrobe offers.</summary>
    public static readonly AvatarItemType[] Slots = [.. Enum.GetValues<AvatarItemType>().Where(slot => slot != AvatarItemType.Necklace)];

    // In the order in which things are put on: what comes later covers what came before.
    private readonly OrderedDictionary<AvatarItemType, string> _equipped = [];
    private readonly Dictionary<AvatarItemType, ReactiveProperty<bool>> _news = Slots.ToDictionary(slot => slot, _ => new ReactiveProperty<bool>());
    private readonly ReactiveProperty<AvatarType> _type = new(AvatarType.None, equalityComparer: null);
    private readonly Subject<Unit> _equippedChanged = new();

    /// <summary>None until the player has chosen. Emits whenever it is set, also to the same body.</summary>
    public ReadOnlyReactiveProperty<AvatarType> CurrentAvatarType => _type;

    public AvatarType CurrentAvatarTypeOrDefaul => _type.Value == AvatarType.None ? AvatarType.MaleBlack : _type.Value;

    public Observable<Unit> EquippedAvatarItemsChanged => _equippedChanged;

    public List<string> GetEquippedItemIds => [.. _equipped.Values.Where(id => id.Length > 0)];

    public void Initialize()
    {
        foreach (var slot in Slots)
        {
            _equipped[slot] = "";
        }
    }

    public void SetAvatarType(AvatarType avatarType) => _type.Value = avatarType;

    public string GetEquipedItemIdByType(AvatarItemType slot) => _equipped.GetValueOrDefault(slot, "");

    public bool IsAvatarItemEquipped(string id) => _equipped.ContainsValue(id);

    /// <summary>Whoever dresses has seen what is new.</summary>
    public void EquipAvatarItem(AvatarItemType slot, string id)
    {
        _equipped[slot] = id;
        SetAvatarNotificationOff(slot);
        ReportEquipped();
    }

    public void UnequipAvatarItem(AvatarItemType slot) => EquipAvatarItem(slot, "");

    /// <summary>Whether the slot may stay empty.</summary>
    public bool IsItemRemovable(AvatarItemType slot) =>
        general.RemovableItemTypes?.Contains(slot) ?? slot is AvatarItemType.Head or AvatarItemType.Accessory;

    /// <summary>The item is owned from now on, but not worn.</summary>
    public void CreateAvatarItem(string id)
    {
        if (items.ResolveModelById(id) is not { } item)
        {
            return;
        }

        if (_news.TryGetValue(item.ItemType, out var news))
        {
            news.Value = true;
        }

        new Log().Custom($"[AvatarItem] created {id}").PrintLog();
    }

    public AvatarItemType? GetAvatarItemType(string id) => items.GetSettings(id)?.ItemType;

    public AvatarItemSettings? GetItemSettings(string id) => items.ContainsSettings(id) ? items.GetSettings(id) : null;

    /// <summary>What owning the item is worth on the leaderboard.</summary>
    public double GetRespectPoints(AvatarItemSettings item) => LeaderBoardScoreAlgorithm.GetAvatarItemLeaderPoints(item, general);

    public RarityTypes? GetRarityType(string id) => GetItemSettings(id)?.RarityType;

    /// <summary>Whether the slot got something new that the player hasn't looked at.</summary>
    public ReadOnlyReactiveProperty<bool> GetAvatarNotification(AvatarItemType slot) => _news[slot];

    public void SetAvatarNotificationOff(AvatarItemType slot)
    {
        if (_news.TryGetValue(slot, out var news))
        {
            news.Value = false;
        }
    }

    public void SetAvatarItemNotificationsState(IEnumerable<int> slots)
    {
        foreach (var slot in slots)
        {
            if (_news.TryGetValue((AvatarItemType)slot, out var news))
            {
                news.Value = true;
            }
        }
    }

    /// <summary>Changes all clothes. Of two things for one slot the first is worn.</summary>
    public void SetAvatarItems(IReadOnlyCollection<string> ids)
    {
        var worn = ids.Select(GetItemSettings).OfType<AvatarItemSettings>().DistinctBy(item => item.ItemType).ToDictionary(item => item.ItemType, item => item.Id);
        foreach (var slot in _equipped.Keys.Union(worn.Keys).ToArray())
        {
            _equipped[slot] = worn.GetValueOrDefault(slot, "");
        }

        CheckRemovableAvatarItems();
        ReportEquipped();
    }

    /// <summary>Fills the slots that may not stay empty; whoever had to be dressed also puts on the golden amulet.</summary>
    public void CheckRemovableAvatarItems()
    {
        var bare = _equipped.Where(slot => slot.Value.Length == 0 && !IsItemRemovable(slot.Key)).Select(slot => slot.Key).ToArray();
        foreach (var slot in bare)
        {
            if (GetDefaultAvatarItemId(slot) is { Length: > 0 } id)
            {
                items.ResolveModelById(id);
                _equipped[slot] = id;
            }
        }

        if (bare.Length > 0 && items.GetModelById(GoldenQuibId) is { } amulet)
        {
            _equipped[amulet.ItemType] = amulet.Id;
        }
    }

    public string GetDefaultAvatarItemId(AvatarItemType slot)
    {
        if (startup.StartAvatarItems.Length == 0)
        {
            PlatformLog.Warning("_startupSettings.StartAvatarItems is null or empty");
        }

        return Array.Find(startup.StartAvatarItems, id => items.GetSettings(id)?.ItemType == slot) ?? "";
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        SetAvatarType(AvatarType.None);
        Array.ForEach(Slots, SetAvatarNotificationOff);
        SetAvatarItems([]);
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.CurrentAvatarType = _type.Value;
        playerData.AvatarItemIds = [.. GetEquippedItemIds];
        playerData.AvatarItemNotifState = [.. _news.Where(slot => slot.Value.Value).Select(slot => (int)slot.Key)];
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        SetAvatarType(playerData.CurrentAvatarType);
        SetAvatarItems(playerData.AvatarItemIds);
        Array.ForEach(Slots, SetAvatarNotificationOff);
        SetAvatarItemNotificationsState(playerData.AvatarItemNotifState);
    }

    public void Dispose()
    {
        _equippedChanged.Dispose();
        _type.Dispose();
    }

    private void ReportEquipped()
    {
        PlatformLog.Info(_equipped.LogDictionary());
        _equippedChanged.OnNext(Unit.Default);
    }
}
