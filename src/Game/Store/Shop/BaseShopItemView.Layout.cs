/*
 * Builds the node tree of a shop card in two shapes, Card and Banner. Both fill Title, Back, Icon
 * and Amount, which Initialize later writes to, so one of them has to run first. Both end in
 * Tappable, which wraps the slab in a node that carries the touch parts and this view.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Store.Shop;

public abstract partial class BaseShopItemView
{
    /// <summary>The card that all departments share; what a department adds lies on it.</summary>
    protected Node Card(params ReadOnlySpan<Node> additions)
    {
        // The parts go through locals because a property can't be passed as an out argument. Back
        // is the image of the slab itself, so changing its sprite recolours the whole card.
        var slab = Kit.Picture("Rarity/back_Common").Named("Slab").Fill().Holding(
            Kit.Text(TextLook.Number.Sized(36)).AcrossTop(56, 18, 42).Out(out LocalizationText title),
            Kit.Icon(size: 220).Top(76).Out(out Image icon),
            Kit.Value(TextLook.Title.Sized(56)).AcrossTop(74, 236, 20).Out(out Label amount));
        (Title, Back, Icon, Amount) = (title, slab.Need<Image>(), icon, amount);
        return Tappable(slab.Holding(additions));
    }

    /// <summary>Gives the name two lines, and the picture what is left.</summary>
    protected void WidenTitle()
    {
        // Needs the Title and Icon that Card has set. The picture shrinks from 220 to 204 and its
        // top moves from 76 to 106.
        Title.Node.AcrossTop(92, 14, 36).Need<Label>().Wrap = true;
        Icon.Node.Sized(204, 204).Top(106);
    }

    /// <summary>A card over the whole width, with room beside the picture for what a pack holds.</summary>
    protected Node Banner(params ReadOnlySpan<Node> additions)
    {
        // The rays, 620 square, are larger than their 310 by 330 frame, and the ClipRect cuts off
        // what sticks out.
        var slab = Kit.Picture("Rarity/back_Common").Named("Slab").Fill().Holding(
            new Node("Limelight").Sized(310, 330).Left(28, 10).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Color.White.WithAlpha(0.35f)).Sized(620, 620).Center().With(new TurningView()),
                Kit.Icon(size: 280).Center().Out(out Image icon)),
            Kit.Text(TextLook.Title.Left.Sized(54)).Sized(680, 74).TopLeft(366, 24).Out(out LocalizationText title),
            Kit.Value(TextLook.Title).Sized(340, 80).BottomLeft(28, 34).Out(out Label amount));
        (Title, Back, Icon, Amount) = (title, slab.Need<Image>(), icon, amount);
        return Tappable(slab.Holding(additions));
    }

    /// <summary>
    /// CardCommand is read while the node is built, so an override must be ready by then. The
    /// price's own command isn't attached here.
    /// </summary>
    private Node Tappable(Node slab) => new("Item")
    {
        Components = { new TouchArea(), new CustomButton { Slab = slab }, CardCommand, this },
        Children = { slab },
    };
}
