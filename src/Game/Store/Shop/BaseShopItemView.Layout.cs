using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;

namespace Korvalith.Game.Store.Shop;

public abstract partial class BaseShopItemView
{
    /// <summary>The card that all departments share; what a department adds lies on it.</summary>
    /// <param name="name">What is sold.</param>
    /// <param name="additions">The price, and whatever else there is to say.</param>
    protected Node Card(out LocalizationText name, params ReadOnlySpan<Node> additions)
    {
        var slab = Kit.Picture("Rarity/back_Common").Named("Slab").Fill().Holding(
            Kit.Text(TextLook.Number.Sized(36)).AcrossTop(56, 18, 18).Out(out name),
            Kit.Icon(size: 230).Top(78).Out(out Image icon),
            Kit.Value(TextLook.Heading).AcrossTop(62, 256, 20).Out(out Label amount));
        (Back, Icon, Amount) = (slab.Need<Image>(), icon, amount);
        return new Node("Item")
        {
            Components = { new TouchArea(), new CustomButton { Slab = slab }, PurchaseItemButtonCommandBack, this },
            Children = { slab.Holding(additions) },
        };
    }
}
