using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Shows a price and whether the player can pay it. A price that the wallet doesn't know stays hidden and closed.</summary>
public abstract class PriceView(MoneyTagView costTag) : Component
{
    private readonly SerialDisposable _canPurchase = new();
    private CurrencyService? _currencyService;
    private ReadOnlyReactiveProperty<PricePair>? _price;

    [Inject]
    public void Construct(CurrencyService currencyService)
    {
        _currencyService = currencyService;
        Life.Add(_canPurchase);
        BindModel();
    }

    protected MoneyTagView CostTag => costTag;

    protected PricePair? Price => _price?.CurrentValue;

    public void BindToPrice(PricePair price) => BindToPrice(new ReactiveProperty<PricePair>(price));

    public void BindToPrice(ReadOnlyReactiveProperty<PricePair> price)
    {
        Unbind();
        _price = price;
        BindModel();
    }

    /// <summary>Real money, of which the game knows no balance.</summary>
    public void BindToPrice(string currency, double price)
    {
        Unbind();
        Unlock();
        costTag.Init(currency, price);
    }

    /// <summary>What a row of the shop costs, in whatever it is paid.</summary>
    public void BindToPrice(StoreItemSettings item)
    {
        if (item.PurchaseCurrencyType == CurrencyType.Real)
        {
            BindToPrice(item.PurchaseCurrencyText, item.PurchasePrice);
        }
        else
        {
            BindToPrice(new PricePair(item.PurchaseCurrencyType, new Currency(item.PurchasePrice)));
        }
    }

    public void Unlock() => ChangeState(true);

    public void Lock() => ChangeState(false);

    /// <summary>The shown price stays as it is.</summary>
    public void Unsubscribe() => costTag.Unsubscribe();

    public virtual void Unbind()
    {
        _price = null;
        _canPurchase.Disposable = null;
        Unsubscribe();
        Lock();
    }

    protected virtual void OnAffordability(bool canPurchase) => ChangeState(canPurchase);

    protected abstract void ChangeState(bool isOpen);

    private void BindModel()
    {
        if (_price is not null && _currencyService?.CanPurchaseItemAsObservable(_price) is { } canPurchase)
        {
            _canPurchase.Disposable = Disposable.Combine(canPurchase.Subscribe(OnAffordability), canPurchase);
            costTag.SubscribeToPrice(_price);
        }
    }
}
