using Korvalith.Engine;
using Korvalith.Game.Events.Slots;
using R3;

namespace Korvalith.Game.Events.Dice;

/// <summary>The bet on the dice, and what was won and not collected yet. That is saved, so that no end of the game costs the player anything.</summary>
public sealed class DiceShooterService(DiceShooterSettings settings) : IPlayerStateInitializer, IDisposable
{
    private const int Faces = 6;

    private readonly List<RewardItem> _rewards = [];

    public DiceShooterSettings Settings => settings;

    /// <summary>A face from 1 to 6.</summary>
    public ReactiveProperty<int> CurrentBet { get; } = new(1);

    public ReactiveProperty<int> Multiplier { get; } = new(1);

    public IReadOnlyList<RewardItem> AccumulatedRewards => _rewards;

    public void SetDiceBet(int betValue) => CurrentBet.Value = betValue;

    public void SetMultiplier(int multiplier) => Multiplier.Value = multiplier;

    public void AddReward(RewardItem reward) => _rewards.Add(reward);

    public void ClearRewards() => _rewards.Clear();

    public int GetRandomDice() => SharedRandom.Range(1, Faces + 1);

    /// <summary>In whole times, 0 when so many matches win nothing.</summary>
    public int GetMatchMultiplier(int matchedDices) => (int)(FindMatch(matchedDices)?.MatchMultiplier ?? 0);

    public Currency? GetReward(int matchedDices) => GetReward(matchedDices, Multiplier.Value);

    public Currency? GetReward(int matchedDices, int multiplier) =>
        FindMatch(matchedDices) is { } match ? new Currency(settings.RollPrice) * multiplier * (double)match.MatchMultiplier : null;

    /// <summary>Everything that waits, as one amount.</summary>
    public RewardItem? GetAggregateReward() => _rewards.Count == 0 ? null : new RewardItem(
        _rewards[^1].RewardId, _rewards[^1].RewardType, _rewards.Aggregate(Currency.Zero, (sum, reward) => sum + reward.RewardGain));

    public void SaveToPlayerState(PlayerData playerData) =>
        playerData.DiceShooterRewardItems = [.. _rewards.Select(SlotMachineService.ToSaveData)];

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _rewards.Clear();
        _rewards.AddRange(playerData.DiceShooterRewardItems.Select(saved => new RewardItem(saved)));
    }

    public void Dispose()
    {
        CurrentBet.Dispose();
        Multiplier.Dispose();
    }

    private DiceShooterMatch? FindMatch(int matchedDices) => Array.Find(settings.Matches, match => match.MatchCount == matchedDices);
}
