/*
 * Builds the node tree of the pop-up that offers a pack or leads to the shop, and hands its parts
 * to the fields of the class. Both buttons are built into the same frame, and ShowPack leaves one
 * of them active. Their commands are attached here but get their parameters only in Show.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Offers;

public sealed partial class GetMorePopupPresenter
{
    [Template]
    private static Node Template()
    {
        var view = new GetMorePopupPresenter { _purchase = new PurchaseCurrencyOfferButtonCommand() };
        var pictures = Kit.Row(-30).Sized(800, 400).Holding(
            Kit.Icon(size: 400).Out(out view._performer),
            Kit.Icon(size: 330).Out(out view._currency));
        // MoneyTag sets price while the button's content is built, before With wraps it in a
        // RealPriceButton.
        return Kit.PopUp(Kit.MessageFrame(
            Kit.WindowTitle().Out(out view._title),
            pictures,
            Kit.Paragraph(TextLook.Body.Sized(42)).Sized(780, 60).Out(out view._description),
            Kit.Button(ButtonLook.Lime, Kit.MoneyTag(TextLook.Title, out var price).Fill(20, 26, 20, 14)).Sized(560, 140)
                .With(view._realPrice = new RealPriceButton(price), view._purchase).Out(out view._realPriceHolder),
            Kit.Button(ButtonLook.Gold, "goToShop").Sized(560, 132).With(view._goToShop = new ShowShopScreenContentButtonCommand()))
            .Sized(960, 940).Holding(Kit.CloseButton())).With(view);
    }
}
