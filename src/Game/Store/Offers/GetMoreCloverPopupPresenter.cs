/*
 * Sells one fixed pack in a pop-up, or shows just a ticket icon when that pack has no settings.
 * Template builds both states, ShowPack picks one of them each time the window is shown, and Show
 * then sets the texts for what is missing. The purchase command sends the pack's id as a signal,
 * which PurchaseCurrencyOfferRule serves. The window also hides itself when an update finds no
 * event active.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>Offers more of what an event is played with.</summary>
public sealed class GetMoreCloverPopupPresenter : AnimatedPopUpWithInputView<GetMoreCloverPopupPresenter.Data>
{
    private const string NotEnoughKey = "notEnough";
    /// <summary>
    /// Serves both to look up the pack and as the id sent on purchase, so it must match an id in
    /// the pack settings.
    /// </summary>
    private const string CloversId = "cloversOffer";

    private CurrencyOfferService _offers = null!;
    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private Label _count = null!;
    private RealPriceButton _realPrice = null!;
    private PurchaseCurrencyOfferButtonCommand _purchase = null!;
    private Node _active = null!;
    private Node _inactive = null!;

    [Inject]
    public void Construct(CurrencyOfferService offers, GameEventPatrickService treasures, IViewController views)
    {
        _offers = offers;
        Life.Add(treasures.GameEventsUpdated.Where(_ => !treasures.IsAnyEventActive()).Subscribe(_ => views.HideView(this)));
    }

    public override void Show(Data data)
    {
        Show();
        ShowPack(_offers.GetCurrencyOfferSettings(CloversId));
        // The part goes last: for "Clover" the id is notEnough, then NAME_KEY, then Clover. Each
        // part in use needs a title and a description under such ids.
        _title.Id = $"{NotEnoughKey}{LabelsContainer.NAME_KEY}{data.LocalizationIdPart}";
        _description.Id = $"{NotEnoughKey}{LabelsContainer.DESCRIPTION_KEY}{data.LocalizationIdPart}";
    }

    private void ShowPack(CurrencyOfferSettings? pack)
    {
        // Unbinding comes first, so that the command keeps no id from an earlier showing if the
        // pack is now missing.
        _purchase.Unbind();
        _active.SetActive(pack is not null);
        _inactive.SetActive(pack is null);
        if (pack is not null)
        {
            // The format rounds to a whole number without separators: 1250 gives x1250.
            _count.Text = $"x{pack.GainVolume:0}";
            _realPrice.Bind(pack.CurrencyText, pack.PurchasePrice);
            _purchase.Bind(CloversId);
        }
    }

    [Template]
    private static Node Template()
    {
        // The purchase command can be made at once, but RealPriceButton needs the price tag that
        // MoneyTag hands out further down. The button's content is evaluated before With, so the
        // tag exists by then.
        var view = new GetMoreCloverPopupPresenter { _purchase = new PurchaseCurrencyOfferButtonCommand() };
        var content = new Node("Column") { Components = { new ColumnLayout { Spacing = 30, Align = new Vector2(0.5f) } } }.Fill().Holding(
            Kit.Paragraph(TextLook.Body.Sized(42)).Sized(780, 60).Out(out view._description),
            new Node("Active").Sized(780, 560).Out(out view._active).Holding(
                Kit.Icon("Store/clovers1", 330).Top(),
                Kit.Value(TextLook.Title.Sized(72)).AcrossTop(90, 290).Out(out view._count),
                Kit.Button(ButtonLook.Lime, Kit.MoneyTag(TextLook.Title, out MoneyTagView price).Fill(20, 26, 20, 14)).Sized(560, 140).Bottom()
                    .With(view._realPrice = new RealPriceButton(price), view._purchase)),
            Kit.Icon(CurrencyType.Ticket, 330).Asleep().Out(out view._inactive));
        return Kit.PopUp(Kit.Frame(Kit.WindowTitle().Out(out view._title), content)
            .Sized(960, 1080).Holding(Kit.CloseButton())).With(view);
    }

    /// <param name="LocalizationIdPart">Names what is missing in the texts.</param>
    public sealed record Data(string LocalizationIdPart);
}
