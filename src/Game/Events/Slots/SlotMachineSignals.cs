/*
 * Carries what the slot machine's parts tell each other over the signal bus: requests go in, and
 * the results of a batch of spins come back with their symbols and rewards.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Events.Slots;

public static class SlotMachineSignals
{
    public sealed class SpinRequest : SignalStructParam<int>
    {
        public int Multiplier => Param;
    }

    public sealed class ReadySpinResults(int spins, string[] lastResultIds)
    {
        public int Spins { get; } = spins;

        /// <summary>The symbols of the last spin.</summary>
        public string[] LastResultIds { get; } = lastResultIds;
    }

    /// <summary>
    /// Keeps the list it is given without copying it, so whoever fires this must not change that
    /// list afterwards.
    /// </summary>
    public sealed class SpinRewardsGenerated(int spins, IReadOnlyList<string> rewardIds, bool isFreeSpin)
    {
        public int Spins { get; } = spins;

        /// <summary>The reward of each spin.</summary>
        public IReadOnlyList<string> RewardIds { get; } = rewardIds;

        public bool IsFreeSpin { get; } = isFreeSpin;
    }

    public sealed class OpenRewardsChestRequest;

    public sealed class ChangeMultiplier;
}
