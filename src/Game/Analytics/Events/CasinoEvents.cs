/*
 * Describes a casino visit, its spins and what they bring. A spin refers to its visit by event
 * name alone, while a result or reward also carries the id of its spin, which ties it to that spin
 * and not just to the latest one.
 */
namespace Korvalith.Game.Analytics.Events;

public sealed class VisitCasinoEvent(string? casinoId) : GameEvent
{
    public string? CasinoId { get; } = casinoId;
}

public sealed class CasinoSpinEvent(int spinsAmount, bool isFreeSpin) : GameEvent(nameof(VisitCasinoEvent))
{
    public int SpinsAmount { get; } = spinsAmount;

    public bool IsFreeSpin { get; } = isFreeSpin;
}

/// <summary>
/// With Guid.Empty the backend handler falls back to the latest CasinoSpinEvent it remembers.
/// </summary>
public sealed class CasinoResultEvent(string? result, Guid sourceEventId) : GameEvent(nameof(CasinoSpinEvent), sourceEventId)
{
    public string? Result { get; } = result;
}

public sealed class CasinoRewardEvent(
    RewardTypes rewardType,
    string? rewardId,
    string? rewardGain,
    Guid sourceEventId)
    : GameEvent(nameof(CasinoSpinEvent), sourceEventId)
{
    public RewardTypes RewardType { get; } = rewardType;

    public string? RewardId { get; } = rewardId;

    public string? RewardGain { get; } = rewardGain;
}
