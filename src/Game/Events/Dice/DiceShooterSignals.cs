/*
 * Carries the dice window's requests to the rules and a throw's outcome back.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Events.Dice;

public static class DiceShooterSignals
{
    /// <summary>
    /// Names the two plain numbers by their order, which whoever binds the roll button must keep.
    /// </summary>
    public sealed class ThrowDiceRequest : SignalTwoStructParams<int, int>
    {
        public int Multiplier => Param;

        public int DiceBet => Param1;
    }

    public sealed class DiceResult(int[] values, int macthMultiplier)
    {
        /// <summary>The faces thrown.</summary>
        public int[] Values { get; } = values;

        /// <summary>
        /// 0 when the number of matches wins nothing.
        /// </summary>
        public int MacthMultiplier { get; } = macthMultiplier;
    }

    public sealed class ChangeMultiplier;

    public sealed class DiceApplyRewardsRequest;
}
