/*
 * Fills a pop-up that thanks for an event's currency with the picture of the shop row it came from
 * and the amount gained. It shares its layout with the other thanks through GainFrame, but the
 * title and the description are fixed in the template. Show therefore sets just the picture and
 * the amount, and then lets the base class present the window.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Information;

/// <summary>Thanks for the purchase of an event's currency.</summary>
public sealed class AfterTicketsPurchaseWindowPresenter : AnimatedPopUpWithInputView<AfterTicketsPurchaseWindowPresenter.Data>
{
    private SpriteResourcesService _sprites = null!;
    private Image _storeImage = null!;
    private MoneyTagView _amount = null!;

    [Inject]
    public void Construct(SpriteResourcesService sprites) => _sprites = sprites;

    public override void Show(Data data)
    {
        // The shop row's id doubles as the name of its picture within the store's sprite folder,
        // so renaming a row means renaming its sprite too.
        _storeImage.Sprite = _sprites.GetSprite(PathContainer.RESOURCES_FOLDER_STORE_SPRITES + data.StoreId);
        _amount.Init(data.Currency, data.Amount);
        base.Show(data);
    }

    [Template]
    private static Node Template()
    {
        var view = new AfterTicketsPurchaseWindowPresenter();
        return Kit.PopUp(GainFrame.Build(
            Kit.WindowTitle("afterPurchaseTicketTitle"),
            out view._storeImage,
            out view._amount,
            Kit.Paragraph(TextLook.Body.Sized(42), "afterPurchaseTicketDescription").Sized(780, 60))).With(view);
    }

    /// <param name="Currency">What was bought.</param>
    /// <param name="Amount">How much of it the player got.</param>
    /// <param name="Source">Where.</param>
    /// <param name="StoreId">The row of the shop.</param>
    public sealed record Data(CurrencyType Currency, Currency Amount, SourceType Source, string StoreId);
}
