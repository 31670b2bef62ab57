/*
 * Tells the player what is short and offers either a pack for real money or the way to the shop.
 * Show sets the general texts, looks up a pack for the currency and passes it to ShowPack, which
 * switches the pictures and buttons and, if there is a pack, puts its own words in the
 * description. The texts must therefore be set before ShowPack runs. A purchase leaves as a
 * signal, and PurchaseCurrencyOfferRule hides the window after paying out.
 */
using System.Text.RegularExpressions;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Offers;

/// <summary>Offers a pack to a player who can't pay, or else tells how to come by more and leads to the shop.</summary>
public sealed partial class GetMorePopupPresenter : AnimatedPopUpWithInputView<GetMorePopupPresenter.Data>
{
    private const string NotEnoughKey = "notEnough";
    private const string DefaultText = "Need more";
    /// <summary>
    /// The comparison is strict, so the shop button can be pressed from level 6 on.
    /// </summary>
    private const int ConcertsBeforeShop = 5;

    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private Image _performer = null!;
    private Image _currency = null!;
    private Node _realPriceHolder = null!;
    private RealPriceButton _realPrice = null!;
    private PurchaseCurrencyOfferButtonCommand _purchase = null!;
    private ShowShopScreenContentButtonCommand _goToShop = null!;
    private IConcerts _concerts = null!;
    private ViewConfig _viewConfig = null!;
    private CurrencyOfferService _offers = null!;

    [Inject]
    public void Construct(IConcerts concerts, ViewConfig viewConfig, CurrencyOfferService offers) =>
        (_concerts, _viewConfig, _offers) = (concerts, viewConfig, offers);

    public override void Show(Data data)
    {
        // With the part "Hard" the id is notEnough, then NAME_KEY, then Hard; an empty part gives
        // the default text.
        _title.Id = data.LocalizationIdPart.Length > 0 ? $"{NotEnoughKey}{LabelsContainer.NAME_KEY}{data.LocalizationIdPart}" : DefaultText;
        _description.Id = data.LocalizationIdPart.Length > 0 ? $"{NotEnoughKey}{LabelsContainer.DESCRIPTION_KEY}{data.LocalizationIdPart}" : DefaultText;
        // The part doubles as the name of a currency for the shop; Nope stands in for one that
        // names none, such as managers.
        _goToShop.Bind(data.LocalizationIdPart.ToEnum(CurrencyType.Nope));
        var offerId = _offers.GetCurrencyOfferIdByType(data.CurrencyOfferType);
        // The pack is picked before InitializeNextOffer is called, so this showing keeps the one
        // found here.
        var pack = _offers.IsAnyOffer(offerId) ? _offers.GetCurrencyOfferSettings(offerId) : null;
        _offers.InitializeNextOffer(offerId, data.CurrencyOfferType);
        ShowPack(pack);
        _goToShop.ChangeInteractability(_concerts.ConcertLevel > ConcertsBeforeShop);
        Show();
    }

    /// <summary>
    /// Matches one digit at a time, and Replace drops each of them: an id such as pack12 becomes
    /// pack.
    /// </summary>
    [GeneratedRegex("[0-9]")]
    private static partial Regex Digits();

    /// <summary>
    /// A null pack leaves the shop button and the performer alone; otherwise the price button and
    /// the currency's picture appear instead.
    /// </summary>
    private void ShowPack(CurrencyOfferSettings? pack)
    {
        _purchase.Unbind();
        _realPriceHolder.SetActive(pack is not null);
        _currency.Node.SetActive(pack is not null);
        _goToShop.Node.SetActive(pack is null);
        _performer.Sprite = pack is null ? _viewConfig.QuontoOnAChair : _viewConfig.QuontoWithCase;
        if (pack is not null)
        {
            // Packs that differ by a number share their words.
            _description.SetFormat(Digits().Replace(pack.Id, "") + LabelsContainer.DESCRIPTION_KEY, _offers.GetCurrencyOfferGain(pack.Id));
            // A currency without an entry in the config leaves the picture without a sprite.
            _currency.Sprite = _viewConfig.GetCurrencyInfo(pack.GainCurrencyType)?.CaseImage;
            _realPrice.Bind(pack.CurrencyText, pack.PurchasePrice);
            _purchase.Bind(pack.Id);
        }
    }

    /// <param name="LocalizationIdPart">Names what is missing in the texts: a currency, or managers.</param>
    /// <param name="CurrencyOfferType">The currency of which to offer a pack, if any.</param>
    public sealed record Data(string LocalizationIdPart, CurrencyType CurrencyOfferType = CurrencyType.Nope);
}
