namespace Korvalith.Game.Store.Offers;

public sealed partial class GetMorePopupPresenter
{
    /// <param name="LocalizationIdPart">Names what is missing in the texts: a currency, or managers.</param>
    /// <param name="CurrencyOfferType">The currency of which to offer a pack, if any.</param>
    public sealed record Data(string LocalizationIdPart, CurrencyType CurrencyOfferType = CurrencyType.Nope);
}
