/*
 * Builds the machine's node tree and, along the way, fills the controller's fields through Out and
 * through assignments inside the expressions. Build makes the controller first, since the reels,
 * the lever, the lights and the tray from Chest are handed to it as they are made. Sizes and
 * offsets are fixed numbers in the space of the 1000 by 1180 machine picture.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Events.Slots;

public sealed partial class SlotMachineEffectsController
{
    private SlotMachineReelsController _reels = null!;
    private SlotMachineLever _lever = null!;
    private SlotMachineLights _lights = null!;
    private Node _reelsContainer = null!;
    private Node _glow = null!;
    /// <summary>
    /// Comes from outside the machine; respin rewards fly to it instead of to the chest.
    /// </summary>
    private Node _spinButton = null!;
    private Image _chestIcon = null!;
    private Image _chestFlash = null!;
    private CanvasGroup _chestShine = null!;
    private Button _getChest = null!;
    private Node _miniCardsContainer = null!;
    private Node _currenciesHolder = null!;
    private Node _tapOnChest = null!;
    private Node _noRewardNow = null!;

    /// <summary>The machine, in the units of its picture.</summary>
    internal static Node Build(Node spinButton, out SlotMachineEffectsController controller)
    {
        var view = controller = new SlotMachineEffectsController { _spinButton = spinButton };
        var reels = new SlotMachineReelView[Const.SlotsCount];
        // The touch area lets the container receive taps, which OnCreated turns into Hurry.
        var windows = new Node("Reels") { Components = { new TouchArea() } }.Sized(674, 346).TopLeft(138, 306).Out(out view._reelsContainer);
        for (var i = 0; i < reels.Length; i++)
        {
            // Reels are 202 wide and 12 apart: they start at 22, 236 and 450, and the third ends
            // at 652, which leaves 22 of the 674 on the right as on the left.
            windows.Children.Add(SlotMachineReelView.Build(out reels[i]).Sized(202, 306).TopLeft(22 + (i * 214), 20));
        }

        windows.Children.Add(Kit.Picture("minigames/slot_shade").Fill(22, 20, 22, 20));
        // Must be set before the return below, because With takes the value of _reels at that
        // moment.
        view._reels = new SlotMachineReelsController(reels);
        return Kit.Picture("minigames/slot_machine").Named("Machine").Sized(1000, 1180).With(view, view._reels).Holding(
            SlotMachineLever.Build(out view._lever).TopLeft(900, 282),
            Kit.Picture("ui/glow", Palette.Gold).Sized(1000, 640).TopLeft(-25, 160).Asleep().With(new PulsingView()).Out(out view._glow),
            windows,
            SlotMachineLights.Build(out view._lights),
            Chest(view).TopLeft(120, 752));
    }

    /// <summary>
    /// Icon and flash share size and place, so the flash lies exactly over the icon when a reward
    /// makes the chest blink. The two texts start asleep; UpdateChestViewAll wakes one of them.
    /// </summary>
    private static Node Chest(SlotMachineEffectsController view) => new Node("Tray").Sized(710, 346).Holding(
        new Node("Chest").Sized(270, 346).Left().With(new TouchArea(), view._getChest = new Button(), new OpenSlotMachineChestRequestButtonCommand()).Holding(
            new Node("Shine") { Components = { (view._chestShine = new CanvasGroup()) } }.Sized(330, 330).Center(0, 34).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.8f)).Fill().With(new TurningView(72))),
            Kit.Icon("Chests/common", 236).Center(0, 40).Out(out view._chestIcon),
            Kit.Icon("Chests/common", 236).Center(0, 40).Out(out view._chestFlash),
            Kit.Text(TextLook.Number.Sized(36), "slotsTapOnChest").AcrossBottom(50, 6, -10).Asleep().Out(out view._tapOnChest)),
        Kit.Text(TextLook.BodyOnDark, "slotsNoReward", wrap: true).Sized(400, 220).Right(16).Asleep().Out(out view._noRewardNow),
        Shelf().Right(-90, 84).Out(out view._currenciesHolder),
        Shelf().Right(-90, -84).Out(out view._miniCardsContainer));

    private static Node Shelf()
    {
        // Shrinks 640 by 230 to about 422 by 152, so that the two shelves fit one above the other
        // with their offsets 168 apart.
        const float scale = 0.66f;
        var shelf = Kit.Row(10).Sized(640, 230);
        shelf.LocalScale = new Vector3(scale);
        return shelf;
    }
}
