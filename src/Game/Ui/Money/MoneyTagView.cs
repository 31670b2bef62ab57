using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Ui.Money;

/// <summary>Writes an amount on the label beside it, in the look of its currency.</summary>
public class MoneyTagView : Component
{
    private const string ColorEndTag = "</color>";

    private readonly SerialDisposable _price = new();
    private ViewConfig _viewConfig = null!;

    /// <summary>Shows the currency; without one the currency stands inside the text.</summary>
    public Image? Icon { get; init; }

    /// <summary>Written with a plus, where it might be taken for a price.</summary>
    public bool IsGain { get; set; }

    public CurrencyType CurrencyType => CurrencyInfo?.Currency ?? CurrencyType.Nope;

    public Currency TargetAmount { get; private set; }

    protected ViewConfig.CurrencyInfo? CurrencyInfo { get; private set; }

    [Inject]
    public void Construct(ViewConfig viewConfig)
    {
        _viewConfig = viewConfig;
        Life.Add(_price);
    }

    public void Init(CurrencyType currency, Currency amount)
    {
        CurrencyInfo = _viewConfig.GetCurrencyInfo(currency);
        TargetAmount = amount;
        if (Icon is not null)
        {
            Icon.Sprite = CurrencyInfo?.CurrencyIcon;
            Icon.Node.SetActive(Icon.Sprite is not null);
        }

        UpdateContent(amount);
    }

    /// <summary>Real money, written as the store writes it.</summary>
    public void Init(string currency, double amount)
    {
        Unsubscribe();
        Icon?.Node.SetActive(false);
        Write(string.Create(CultureInfo.InvariantCulture, $"{currency} {amount:0.##}"));
    }

    public void ChangeAmount(Currency amount)
    {
        TargetAmount = amount;
        UpdateContent(amount);
    }

    /// <summary>Follows a price whose currency stays the same.</summary>
    public void SubscribeToPrice(ReadOnlyReactiveProperty<PricePair> price)
    {
        Unsubscribe();
        Init(price.CurrentValue.Currency, price.CurrentValue.Amount);
        _price.Disposable = price.Skip(1).Subscribe(current => ChangeAmount(current.Amount));
    }

    public void Unsubscribe()
    {
        _price.Disposable = null;
        CurrencyInfo = null;
    }

    public void SetText(Currency value)
    {
        if (CurrencyInfo is not { } look)
        {
            Write(value.ToString());
            return;
        }

        var sprite = Icon is null ? look.SpriteTag : "";
        Write($"{sprite}<color=#{look.Color.ToHex()}>{(IsGain ? "+" : "")}{value.ToAbbreviation(look.Currency)}{ColorEndTag}");
    }

    /// <param name="newAmount">What to show from now on.</param>
    /// <param name="immediate">Without any motion.</param>
    protected virtual void UpdateContent(Currency newAmount, bool immediate = false) => SetText(newAmount);

    private void Write(string text)
    {
        if (Node.Get<Label>() is { } label)
        {
            label.Text = text;
        }
        else
        {
            PlatformLog.Warning($"text component is null on path: {Node.Path}");
        }
    }
}
