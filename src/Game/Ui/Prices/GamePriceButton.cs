using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Shows a price. Who can't pay it gets the offer of more.</summary>
public class GamePriceButton(MoneyTagView moneyTag) : BasePriceButton
{
    private CurrencyService _currencyService = null!;
    private string? _goods;

    [Inject]
    public void Construct(CurrencyService currencyService, SignalBus signals)
    {
        _currencyService = currencyService;

        // A finger may rest on the old price.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => Button.SellAnew()));
    }

    /// <param name="price">What it costs.</param>
    /// <param name="goods">What it buys, if that changes while the button stays.</param>
    public void Bind(PricePair price, string? goods = null)
    {
        Initialize(price);
        if (goods != _goods)
        {
            _goods = goods;
            Button.SellAnew();
        }

        UpdateStream.Disposable = Affordability(price).Subscribe(UpdateButtonsActivity);
    }

    /// <summary>Sells only while a condition holds as well.</summary>
    /// <param name="price">What it costs.</param>
    /// <param name="additionalCondition">Beside the price.</param>
    /// <param name="onActiveClick">Runs on every change while the condition holds.</param>
    /// <param name="onInactiveClick">Runs on every change while it doesn't.</param>
    public void Bind(PricePair price, ReadOnlyReactiveProperty<bool> additionalCondition, Action? onActiveClick, Action? onInactiveClick)
    {
        Initialize(price);
        UpdateStream.Disposable = Affordability(price).CombineLatest(additionalCondition, (canPay, holds) => (canPay, holds)).Subscribe(now =>
        {
            UpdateButtonsActivity(now.canPay && now.holds);
            (now.holds ? onActiveClick : onInactiveClick)?.Invoke();
        });
    }

    /// <summary>Whether the price can be paid, now and whenever that may have changed.</summary>
    protected virtual Observable<bool> Affordability(PricePair price) =>
        _currencyService.GetCurrencyAsUnitObservable(price.Currency)?.Select(_ => _currencyService.CanPurchaseItem(price))
        ?? Observable.Return(true);

    private void Initialize(PricePair price)
    {
        Unbind();
        moneyTag.Init(price.Currency, price.Amount);
        LocalizationIdPart = price.Currency.ToString();
        CurrencyOfferType = price.Currency;
    }
}
