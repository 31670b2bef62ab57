using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Live;

/// <summary>A step on the way to a season's final reward, which lights up when its own reward was collected.</summary>
public abstract class SeasonMilestoneView<TService, TInventory, TModel> : BaseMilestoneView<TService, TInventory>
    where TService : class
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
{
    private static readonly Color InactiveColor = Color.Hex("8C7A9C");

    /// <summary>What the step earns.</summary>
    protected Image Reward { get; private set; } = null!;

    protected override bool IsReached() => Inventory.GetModelById(EventId)?.IsTaskComplete(TaskId) == true;

    protected override void UpdateRewardStatus() => Reward.Color = IsReached() ? Color.White : InactiveColor;

    /// <summary>A picture above the bar with a line down to its place.</summary>
    protected Node Build(EventDress dress)
    {
        var marker = new Node("Milestone") { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f) }.Sized(96, 64).With(this).Holding(
            Kit.Picture("ui/white", Palette.Ink).Sized(6, 52).Center(),
            Kit.Icon($"Events/{dress.Name}/milestone", 100).Top(-92).Out(out Image reward),
            Kit.Icon("ui/check", 50).Top(-40, 34).Asleep().Out(out Image active));
        (Reward, ActiveImage) = (reward, active);
        return marker;
    }
}
