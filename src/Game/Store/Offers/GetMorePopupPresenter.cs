using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Offers;

/// <summary>Tells a player who can't pay how to come by more, and leads to the shop.</summary>
public sealed class GetMorePopupPresenter : AnimatedPopUpWithInputView<GetMorePopupPresenter.Data>
{
    private const string NotEnoughKey = "notEnough";
    private const int ConcertsBeforeShop = 5;

    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private Image _performer = null!;
    private ShowShopScreenContentButtonCommand _goToShop = null!;
    private IConcerts _concerts = null!;

    [Inject]
    public void Construct(IConcerts concerts, ViewConfig viewConfig, Templates templates)
    {
        _concerts = concerts;
        _performer.Sprite = viewConfig.QuontoOnAChair;
        _goToShop.Node.SetActive(GameLevel.IsFilled(templates, ScreenType.Shop));
    }

    public override void Show(Data data)
    {
        _title.Id = $"{NotEnoughKey}Name{data.LocalizationIdPart}";
        _description.Id = $"{NotEnoughKey}Description{data.LocalizationIdPart}";
        if (Enum.TryParse<CurrencyType>(data.LocalizationIdPart, out var currency))
        {
            _goToShop.Bind(currency);
        }

        _goToShop.ChangeInteractability(_concerts.ConcertLevel > ConcertsBeforeShop);
        Show();
    }

    [Template]
    private static Node Template()
    {
        var title = Kit.Text(TextLook.Title).Fill(110, 16, 110, 10).Out(out LocalizationText titleText);
        var performer = Kit.Icon(size: 400).Out(out Image picture);
        var description = Kit.Paragraph(TextLook.Body.Sized(42)).Sized(780, 60).Out(out LocalizationText text);
        var shop = Kit.Button(ButtonLook.Gold, "goToShop").Sized(560, 132).With(new ShowShopScreenContentButtonCommand())
            .Out(out ShowShopScreenContentButtonCommand goToShop);
        var content = new Node("Column") { Components = { new ColumnLayout { Spacing = 36, Align = new Vector2(0.5f) } } }.Fill().Holding(performer, description, shop);
        return Kit.PopUp(Kit.Frame(title, content).Sized(960, 940).Holding(Kit.CloseButton())).With(new GetMorePopupPresenter
        {
            _title = titleText,
            _description = text,
            _performer = picture,
            _goToShop = goToShop,
        });
    }

    /// <param name="LocalizationIdPart">Names what is missing in the texts: a currency, or managers.</param>
    /// <param name="CurrencyOfferType">The currency of which to offer a pack, if any.</param>
    public sealed record Data(string LocalizationIdPart, CurrencyType CurrencyOfferType = CurrencyType.Nope);
}
