using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Shows a price. Who can't pay it gets the offer of more.</summary>
public class GamePriceButton(MoneyTagView moneyTag) : BasePriceButton
{
    private CurrencyService _currencyService = null!;

    [Inject]
    public void Construct(CurrencyService currencyService) => _currencyService = currencyService;

    public void Bind(PricePair price)
    {
        Unbind();
        moneyTag.Init(price.Currency, price.Amount);
        LocalizationIdPart = price.Currency.ToString();
        CurrencyOfferType = price.Currency;
        UpdateStream.Disposable = Affordability(price).Subscribe(UpdateButtonsActivity);
    }

    /// <summary>Whether the price can be paid, now and whenever that may have changed.</summary>
    protected virtual Observable<bool> Affordability(PricePair price) =>
        _currencyService.GetCurrencyAsUnitObservable(price.Currency)?.Select(_ => _currencyService.CanPurchaseItem(price))
        ?? Observable.Return(true);
}
