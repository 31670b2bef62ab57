/*
 * Places a pooled mark along an event's bar and shows whether its step is reached. The owner calls
 * Initialize after spawning and UpdateStatus whenever progress may have changed; subclasses supply
 * the reward's look and the test.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Events.Live;

/// <summary>Marks a place on the way to an event's final reward.</summary>
public abstract class BaseMilestoneView<TService, TInventory> : BasePoolable
    where TService : class
    where TInventory : class
{
    protected string EventId { get; private set; } = "";

    protected string TaskId { get; private set; } = "";

    protected TService Service { get; private set; } = null!;

    protected TInventory Inventory { get; private set; } = null!;

    /// <summary>There once the place is reached.</summary>
    protected Image ActiveImage { get; set; } = null!;

    [Inject]
    public void Construct(TInventory inventory, TService service) => (Inventory, Service) = (inventory, service);

    /// <summary>
    /// Ids are stored before UpdateStatus, because the subclass looks up its event and task by
    /// them.
    /// </summary>
    public void Initialize(string eventId, string taskId, float positionX)
    {
        (EventId, TaskId) = (eventId, taskId);
        // Only X is replaced, so the height given by the template stays.
        Node.AnchoredPosition = Node.AnchoredPosition with { X = positionX };
        UpdateStatus();
    }

    public void UpdateStatus()
    {
        UpdateRewardStatus();
        ActiveImage.Node.SetActive(IsReached());
    }

    /// <summary>
    /// Runs before the reached test on each update, with the ids already set.
    /// </summary>
    protected abstract void UpdateRewardStatus();

    protected abstract bool IsReached();
}
