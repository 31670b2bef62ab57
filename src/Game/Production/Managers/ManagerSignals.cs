/*
 * Declares the messages that manager code exchanges over the SignalBus. Requests ask for a change,
 * and the others report one that has happened; bonus sources and badges listen to the reports.
 * Signals built on a base with Param give the inherited value a readable name here, while others
 * take their values through the constructor.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Managers;

public static class ManagerSignals
{
    /// <summary>
    /// ManagerId is a view of Param: senders write new Purchased { Param = id } and receivers read
    /// ManagerId. It is nullable, so a handler has to cope with no manager.
    /// </summary>
    public abstract class ManagerSignalClassParam : SignalClassParam<string>
    {
        public string? ManagerId => Param;
    }

    /// <summary>Whatever shows managers reads their cards again.</summary>
    public sealed class ExpirienceChanged : ManagerSignalClassParam;

    /// <summary>Gives cards of a manager; the first one hires him.</summary>
    public sealed class PurchaseManagerRequest(string managerId, int experience, SourceType sourceType)
    {
        public string ManagerId { get; } = managerId;

        /// <summary>The number of cards.</summary>
        public int Experience { get; } = experience;

        /// <summary>
        /// PurchaseManagerRule derives the event name for analytics from it.
        /// </summary>
        public SourceType SourceType { get; } = sourceType;
    }

    /// <summary>The manager's first card arrived.</summary>
    public sealed class Purchased : ManagerSignalClassParam;

    /// <summary>
    /// Carries no amount, so five cards take five requests.
    /// </summary>
    public sealed class ChangeManagerExperienceRequest : ManagerSignalClassParam;

    public sealed class UpgradeManagerRequest : ManagerSignalClassParam;

    /// <summary>
    /// ManagerBonusSource and the upgrade badge react to it by reading the model, so the level has
    /// to be raised before it is fired.
    /// </summary>
    public sealed class LevelUpgraded : ManagerSignalClassParam
    {
        public int OldLevel { get; init; }

        public int NewLevel { get; init; }

        /// <summary>What was paid, if anything.</summary>
        public PricePair? Price { get; init; }
    }

    public sealed class UseAbilityRequest : ManagerSignalClassParam;

    /// <summary>
    /// Opens a sale and doesn't skip anything by itself: the recharge ends only in the purchase's
    /// payload action.
    /// </summary>
    public sealed class SkipAbilityTimeRequest : ManagerSignalClassParam;

    /// <summary>
    /// Tells whose ability changed but not to what; the state has to be read from the model.
    /// </summary>
    public sealed class AbilityStateChanged : ManagerSignalClassParam;

    public sealed class RequestManagerForSlot : SignalStructParam<int>
    {
        public int SlotIdx => Param;
    }

    public sealed class AssignManagerSlotRequest(string? managerId, string studioId, int slotIndex)
    {
        /// <summary>Nobody to free the slot.</summary>
        public string? ManagerId { get; } = managerId;

        public string StudioId { get; } = studioId;

        /// <summary>
        /// Counts from 0. ManagerSlotService.SetManagerToSlot ignores an index below 0 or from
        /// MaxManagerSlotsCount upwards.
        /// </summary>
        public int SlotIndex { get; } = slotIndex;
    }

    public sealed class ClearSlotRequest(int slotIndex, string studioId)
    {
        public int SlotIndex { get; } = slotIndex;

        public string StudioId { get; } = studioId;
    }

    public sealed class RemoveManagerFromStudioRequest(string managerId)
    {
        public string ManagerId { get; } = managerId;
    }

    public sealed class SwapManagersRequest(string managerIdOld, string managerIdNew)
    {
        public string ManagerIdOld { get; } = managerIdOld;

        public string ManagerIdNew { get; } = managerIdNew;
    }

    public sealed class ManagerSlotChanged(string? managerId, string studioId, int slotIndex)
    {
        /// <summary>Nobody when the slot was emptied.</summary>
        public string? ManagerId { get; } = managerId;

        public string StudioId { get; } = studioId;

        public int SlotIndex { get; } = slotIndex;
    }

    /// <summary>
    /// Param is the building and Param1 the manager. Both are strings, so a sender that swaps them
    /// still compiles.
    /// </summary>
    public sealed class AssignManagerRequest : SignalTwoClassParams<string, string>
    {
        public string? BuildingId => Param;

        public string? ManagerId => Param1;
    }

    public sealed class BuyCurrencySlotRequest : SignalClassParam<PricePair>
    {
        public PricePair? Price => Param;
    }

    public sealed class PurchaseManagerPackRequest : SignalClassParam<string>
    {
        public string? PackId => Param;
    }
}
