/*
 * Builds the node tree of a manager card and stores the parts that the card fills and toggles.
 * Template puts a pulsing glow, the slab and a get-more button into one node, and Progress and
 * Level build the bar and the level plate on the slab. The button gets the slab too, so the slab
 * is made first.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

public sealed partial class ManagerView
{
    /// <summary>
    /// The manager screen sizes its grid cells by these two, so a change here reshapes the grid as
    /// well.
    /// </summary>
    public const float Width = 336;
    public const float Height = 464;

    [Template]
    private static Node Template()
    {
        var view = new ManagerView();
        var slab = Kit.Picture("Rarity/card_Common").Named("Card").Fill().Out(out view._rarityBack).Holding(
            Kit.Icon().Sized(264, 318).Bottom(112).Out(out view._icon),
            Kit.Text(TextLook.Name.Sized(34)).AcrossBottom(58, 38, 40).Out(out view._name),
            Kit.Text(TextLook.SmallNumber, wrap: true).AcrossMiddle(170, 0, 50).Out(out view._purchaseStudio),
            Progress(view),
            Level(view));
        var button = new CustomButton { Slab = slab };
        view._cardButton = button;
        // The negative inset lets the glow reach past the card's edges; without it the slab would
        // cover it.
        return new Node("Manager")
        {
            Components = { new TouchArea(), button, view },
            Children =
            {
                Kit.Picture("ui/glow", Palette.Lime).Named("Glow").Fill(-70).With(new PulsingView()).Out(out view._progressEffect),
                slab,
                Kit.Button(ButtonLook.Teal, Kit.Text(TextLook.SmallNumber, "getFromLootboxes").Fill(16, 22, 16, 12)).Named("GetMore").Sized(270, 96).Bottom(112)
                    .Out(out view._getFromLootboxes).Out(out view._showGetMore),
            },
        }.Sized(Width, Height);
    }

    private static Node Progress(ManagerView view)
    {
        var bar = Kit.PercentBar("sky", out view._progress).Sized(284, 60).Bottom(104).Out(out view._progressHolder);
        // Found by its node name, which has to match the bar that Kit builds, because
        // UpdateProgress swaps its sprite.
        view._progressImage = bar.Find("Fill")!.Need<Image>();
        // The count and the max level text share the bar; UpdateProgress turns on one of them.
        return bar.Holding(
            Kit.Value(TextLook.SmallNumber).Fill(56, 2, 16, 2).Out(out view._progressText),
            Kit.Text(TextLook.SmallNumber, "maxLevel").Fill(16, 2, 16, 2).Out(out view._maxLevel),
            Kit.Icon("ui/arrow_up_blue", 74).Left(-12, 4).With(new IconArrowView()).Out(out view._arrow).Out(out view._arrowAnimation));
    }

    /// <summary>
    /// Both the text and the plate are kept: one gets the level, the other is hidden when there is
    /// no level to show.
    /// </summary>
    private static Node Level(ManagerView view) => Kit.Picture("ui/rounded", Palette.Ink).Named("Level").Sized(190, 56).Top(-8).Holding(
        Kit.Text(TextLook.SmallNumber.In(Palette.Gold)).Fill(14, 2, 14, 2).Out(out view._level)).Out(out view._levelHolder);
}
