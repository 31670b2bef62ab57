/*
 * Carries a contract's id between the claim button, the rules and the views that redraw.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store.Contracts;

public static class ContractSignals
{
    public abstract class ContractSignalClassParam : SignalClassParam<string>
    {
        /// <summary>
        /// Senders set Param; listeners may read it here.
        /// </summary>
        public string? ContractId => Param;
    }

    public sealed class CollectRewardRequest : ContractSignalClassParam;

    public sealed class RewardCollected : ContractSignalClassParam;

    public sealed class Purchased : ContractSignalClassParam;
}
