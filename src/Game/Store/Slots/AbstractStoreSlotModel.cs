using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Store.Slots;

/// <summary>A place in the shop that keeps what it has drawn until its time is up, and then draws anew.</summary>
public abstract class AbstractStoreSlotModel : IModel
{
    private readonly StoreSlotSettings _settings;
    private readonly StoreSlotGroupSettingsRegistry _groups;
    private readonly StoreSlotItemSettingsRegistry _items;
    private readonly ReactiveProperty<long> _remainSeconds = new();
    private readonly ReactiveProperty<bool> _purchased = new();
    private readonly Subject<Unit> _refreshed = new();

    protected AbstractStoreSlotModel(StoreSlotSettings settings, StoreSlotGroupSettingsRegistry groups, StoreSlotItemSettingsRegistry items, GameTimeTimer timer)
    {
        (_settings, _groups, _items, GetGameTimeTimer) = (settings, groups, items, timer);
        timer.TimeChanged += left => _remainSeconds.Value = left;
    }

    public string Id => _settings.Id;

    /// <summary>Below zero once the slot is due whatever its timer says.</summary>
    public ReadOnlyReactiveProperty<long> RemainSecondsToRefreshing => _remainSeconds;

    public ReadOnlyReactiveProperty<bool> Purchased => _purchased;

    /// <summary>The slot items on offer.</summary>
    public string[] RewardIds { get; private set; } = [];

    public double Price { get; private set; }

    public string GroupId { get; private set; } = "";

    /// <summary>When the slot draws again, in seconds of game time. Tells one draw from the next.</summary>
    public long RefreshTime { get; private set; }

    public GameTimeTimer GetGameTimeTimer { get; }

    /// <summary>Emits after each new draw.</summary>
    public Observable<Unit> RefreshSubject => _refreshed;

    /// <summary>What the slot has on offer; items that the balance no longer knows are left out.</summary>
    public StoreSlotItemSettings[] Rewards => FindItems(RewardIds);

    protected StoreSlotGroupSettings? Group => FindGroup(GroupId);

    /// <summary>The slot's groups in their order.</summary>
    protected StoreSlotGroupSettings[] Groups => [.. _settings.GroupIds.Select(FindGroup).OfType<StoreSlotGroupSettings>()];

    public void Refresh()
    {
        GroupId = GetNextGroupId();
        RewardIds = GetRewardIds();
        SetRefreshTime(GetRefreshTime());
        Price = GetPrice();
        _purchased.Value = false;
        _refreshed.OnNext(Unit.Default);
    }

    public virtual void Purchase() => _purchased.Value = true;

    /// <summary>Restores a saved slot; what it lacks is drawn. One that holds what is no longer sold draws anew, since nobody knows its price.</summary>
    public void SetInitialState(long refreshTime, string[] rewards, bool purchased, string? groupId)
    {
        GroupId = string.IsNullOrEmpty(groupId) ? GetRandomGroupId() : groupId;
        SetRefreshTime(refreshTime > 0 ? refreshTime : GetRefreshTime());
        RewardIds = rewards.Length > 0 ? [.. rewards] : GetRewardIds();
        _purchased.Value = purchased && rewards.Length > 0;
        Price = GetPrice();
        if (Group is null || Rewards.Length < RewardIds.Length)
        {
            Refresh();
        }
    }

    public void Dispose()
    {
        _refreshed.Dispose();
        _remainSeconds.Dispose();
        _purchased.Dispose();
        GetGameTimeTimer.Dispose();
        GC.SuppressFinalize(this);
    }

    protected abstract string GetNextGroupId();

    protected abstract string[] GetRewardIds();

    protected abstract double GetPrice();

    /// <summary>Never the present group while there is another.</summary>
    protected string GetRandomGroupId() => Draw(Groups, group => group.Id == GroupId, group => group.DropWeight, "group")?.Id ?? "";

    protected T? Draw<T>(T[] candidates, Predicate<T> isPresent, Func<T, int> weight, string what)
        where T : class
    {
        if (candidates.Length > 1)
        {
            candidates = [.. candidates.Where(candidate => !isPresent(candidate))];
        }

        if (candidates.Length > 0)
        {
            return candidates[candidates.Select(weight).ToArray().GetRandomIndexByInt()];
        }

        new Core.Logging.Log().StoreSlot(Id).Custom($"couldn't get random {what} from {candidates.Length}").PrintError();
        return null;
    }

    protected StoreSlotItemSettings[] FindItems(IEnumerable<string> ids) => [.. ids.Select(_items.GetById).OfType<StoreSlotItemSettings>()];

    /// <summary>Ends the slot's time at once, also for a game that begins again before the slot has drawn.</summary>
    protected void MakeDue()
    {
        RefreshTime = GetGameTimeTimer.CurrentSeconds;
        _remainSeconds.Value = ~_remainSeconds.Value;
    }

    protected bool IsLastOfAllGroups => _groups.GetItems() is [.., var last] && last.Id == GroupId;

    private StoreSlotGroupSettings? FindGroup(string? id) => _groups.GetById(id);

    private long GetRefreshTime() => GetGameTimeTimer.CurrentSeconds + (Group is { } group ? (long)group.UpdateTime : Const.SecondsInDay);

    // The timer tells only what differs from what it told before, and a purchase in between has changed our own figure.
    private void SetRefreshTime(long time)
    {
        RefreshTime = time;
        GetGameTimeTimer.Initialize(time);
        _remainSeconds.Value = Math.Max(0, time - GetGameTimeTimer.CurrentSeconds);
    }
}
