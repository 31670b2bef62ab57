using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Store.Contracts;

/// <summary>
/// A contract that the player has signed. After the first period it has a reward in every one, and whatever isn't claimed by the end of
/// its period is lost. The periods pass in real time, whether the game runs or not.
/// </summary>
public sealed class ContractModel : IModel
{
    private readonly ContractSettings _settings;
    private readonly RealTimeTimer _timer;
    private readonly ReactiveProperty<long> _remainTime = new();
    private readonly ReactiveProperty<long> _nextRewardRemainTime = new();
    private readonly Subject<bool> _hasReward = new();

    public ContractModel(ContractSettings settings, RealTimeTimer timer)
    {
        (_settings, _timer) = (settings, timer);
        ClaimedRewards = new bool[settings.RewardTimesTotal];
        timer.TimeChanged += _ => Update();
    }

    public string Id => _settings.Id;

    public CurrencyType CurrencyType => _settings.CurrencyType;

    public Currency InitialReward => new(_settings.InitialReward);

    public Currency RewardValue => new(_settings.RewardValue);

    public int RewardTimesTotal => _settings.RewardTimesTotal;

    /// <summary>In seconds of real time.</summary>
    public long StartTime { get; private set; }

    /// <summary>
    /// When the clock first showed a time before the start; 0 as long as it never did. Either the contract was signed by a clock that ran
    /// ahead, or the present one has fallen back. That shows only later, so the contract runs from here until its start comes.
    /// </summary>
    public long ProvisionalStart { get; private set; }

    /// <summary>The latest reward whose period has begun.</summary>
    public int RewardsPassed { get; private set; }

    public bool[] ClaimedRewards { get; private set; }

    public int ClaimedRewardsCount => ClaimedRewards.Count(isClaimed => isClaimed);

    /// <summary>Seconds to the end of the contract.</summary>
    public ReadOnlyReactiveProperty<long> ContractRemainTime => _remainTime;

    /// <summary>Seconds to the next period.</summary>
    public ReadOnlyReactiveProperty<long> NextRewardRemainTime => _nextRewardRemainTime;

    /// <summary>Tells with every second, and after a claim, whether there is a reward to claim.</summary>
    public Observable<bool> HasReward => _hasReward;

    public bool Ended => _remainTime.Value <= 0;

    /// <summary>Whether nothing more is to come: the last period has begun, or every reward is claimed.</summary>
    public bool Expired => _remainTime.Value <= Period || Array.TrueForAll(ClaimedRewards, isClaimed => isClaimed);

    /// <summary>Whether the player loses nothing by signing it anew.</summary>
    public bool IsRenewable => Expired && !HasUnclaimedReward;

    public bool HasUnclaimedReward => CurrentRewardIndex is var index && index >= 1 && index <= RewardTimesTotal && !ClaimedRewards[index - 1];

    private long Period => _settings.RewardCooldownSeconds;

    private long Duration => Period * (RewardTimesTotal + 1);

    private int CurrentRewardIndex => GetRewardIndex(_remainTime.Value);

    /// <summary>The contract begins.</summary>
    public void Initialize(long nowSeconds) => SetInitialState(nowSeconds - 1, 0, new bool[RewardTimesTotal]);

    /// <summary>A table of other length than when the contract was signed keeps what was claimed.</summary>
    public void SetInitialState(long startTime, int rewardsPassed, bool[] rewardsClaimed, long provisionalStart = 0)
    {
        (StartTime, ProvisionalStart, RewardsPassed) = (startTime, provisionalStart, Math.Clamp(rewardsPassed, 0, RewardTimesTotal));
        ClaimedRewards = [.. rewardsClaimed.Take(RewardTimesTotal), .. Enumerable.Repeat(false, Math.Max(0, RewardTimesTotal - rewardsClaimed.Length))];
        _timer.Initialize(startTime + Duration);
        Update();
    }

    /// <returns>Whether there was a reward.</returns>
    public bool SetRewardCollected()
    {
        if (!HasUnclaimedReward)
        {
            return false;
        }

        ClaimedRewards[CurrentRewardIndex - 1] = true;
        _hasReward.OnNext(false);
        return true;
    }

    public void Dispose()
    {
        _timer.Dispose();
        _remainTime.Dispose();
        _nextRewardRemainTime.Dispose();
        _hasReward.Dispose();
    }

    private int GetRewardIndex(long left) => Period == 0 ? 0 : (int)((Duration - left) / Period);

    private long FindStart(long now)
    {
        if (StartTime > now && ProvisionalStart == 0)
        {
            ProvisionalStart = now;
        }

        return StartTime > now ? Math.Min(ProvisionalStart, now) : StartTime;
    }

    // Whoever hears of the time finds the rest up to date.
    private void Update()
    {
        var now = _timer.CurrentSeconds;
        var left = Math.Max(0, FindStart(now) + Duration - now);
        RewardsPassed = Math.Clamp(GetRewardIndex(left), 0, RewardTimesTotal);
        _nextRewardRemainTime.Value = Period == 0 ? left : left % Period;
        _remainTime.Value = left;
        _hasReward.OnNext(HasUnclaimedReward);
    }
}
