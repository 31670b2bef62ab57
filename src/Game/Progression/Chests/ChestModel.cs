using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Progression.Chests;

/// <summary>A chest that the player holds, with the rewards drawn for it.</summary>
public sealed class ChestModel : IModel
{
    private readonly ChestSettings _settings;
    private readonly LootboxService _lootboxes;
    private readonly TimeService _time;
    private readonly ReactiveProperty<long> _remainTime = new();
    private readonly Queue<SourceType> _waiting = [];

    public ChestModel(ChestSettings settings, LootboxService lootboxes, GameTimeTimer timer, TimeService time)
    {
        (_settings, _lootboxes, _time, GetGameTimeTimer) = (settings, lootboxes, time, timer);
        if (ChestType == ChestTypes.Timer)
        {
            timer.TimeChanged += left => _remainTime.Value = left;
        }
    }

    /// <summary>What pays where nothing else is left.</summary>
    public static RewardItem Consolation => new(nameof(CurrencyType.Hard), RewardTypes.Currency, Currency.One);

    public string Id => _settings.Id;

    public ChestTypes ChestType => _settings.ChestType;

    public string SkinName => _settings.SkinName;

    /// <summary>Empty until the rewards are drawn.</summary>
    public IReadOnlyList<RewardItem> CurrentRewardItems { get; private set; } = [];

    public SourceType SourceType { get; private set; }

    /// <summary>Whether the player has done what a chest with a timer asks for, and not been paid yet.</summary>
    public bool IsOwed { get; set; }

    /// <summary>When the chest may be opened, in seconds of game time.</summary>
    public long EndTimeSeconds { get; private set; }

    /// <summary>Only chests that are waited for have some.</summary>
    public ReadOnlyReactiveProperty<long> RemainTimeToCollect => _remainTime;

    public bool CanOpen => _remainTime.Value <= 0;

    public GameTimeTimer GetGameTimeTimer { get; }

    /// <summary>The sources of further chests of this kind, which are opened after this one.</summary>
    public IReadOnlyCollection<SourceType> Waiting => _waiting;

    public void GenerateRewards(SourceType sourceType) => SetRewards(sourceType, _lootboxes.GenerateRewardItems(Id));

    public void GenerateConcertRewards(bool firstUse) => SetRewards(SourceType.Concert, _lootboxes.GenerateConcertRewards(firstUse, Id));

    /// <summary>Cash follows the songs, so a label that hasn't sung yet gets none; nobody wants to see that.</summary>
    public void SetRewards(SourceType sourceType, IReadOnlyList<RewardItem> rewards)
    {
        SourceType = sourceType;
        CurrentRewardItems = [.. rewards.Where(reward => !reward.RewardGain.IsZero())];
    }

    public void AddRewards(SourceType sourceType, IReadOnlyList<RewardItem> rewards) => SetRewards(sourceType, [.. CurrentRewardItems, .. rewards]);

    /// <summary>Fills an emptied chest anew, which may be opened after a while.</summary>
    public void Refill()
    {
        IsOwed = false;
        GenerateRewards(SourceType);
        SetEndTime(_time.GameNowTotalSeconds + (long)_settings.Timeout);
    }

    /// <summary>A chest with a timer was filled when the last one was emptied. The label has grown since, and events have come and gone.</summary>
    public void Renew() => CurrentRewardItems = _lootboxes.Renew(Id, CurrentRewardItems);

    /// <summary>A new label begins without the Cash of the old one. Everything else in the chest stays earned, and nobody worked for nothing.</summary>
    public void LeaveCashBehind()
    {
        if (CurrentRewardItems.Count > 0)
        {
            CurrentRewardItems = [.. CurrentRewardItems.Where(reward => reward.RewardId != nameof(CurrencyType.Cash)).DefaultIfEmpty(Consolation)];
        }
    }

    public void AddWaiting(SourceType sourceType) => _waiting.Enqueue(sourceType);

    /// <summary>Fills the chest for the next that waits.</summary>
    /// <returns>Whether there was one.</returns>
    public bool TryGenerateNext()
    {
        if (!_waiting.TryDequeue(out var source))
        {
            return false;
        }

        GenerateRewards(source);
        return true;
    }

    public void SetInitialState(ChestData saved)
    {
        (SourceType, IsOwed) = ((SourceType)saved.SourceType, saved.IsOwed);
        SetEndTime(saved.EndTimeSeconds);
        CurrentRewardItems = [.. (saved.RewardItemData ?? []).Select(reward => new RewardItem(reward))];
        Array.ForEach(saved.WaitingSourceTypes ?? [], source => AddWaiting((SourceType)source));
    }

    public void Dispose()
    {
        _remainTime.Dispose();
        GetGameTimeTimer.Dispose();
    }

    private void SetEndTime(long endTime)
    {
        EndTimeSeconds = endTime;
        GetGameTimeTimer.Initialize(endTime);
    }
}
