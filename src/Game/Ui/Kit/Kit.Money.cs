using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    /// <summary>A text with an amount. The view above says of which currency.</summary>
    /// <param name="look">How it is written.</param>
    /// <param name="tag">Takes the amount.</param>
    /// <param name="icon">Shows the currency beside the text instead of in it.</param>
    public static Node MoneyTag(TextLook look, out MoneyTagView tag, Image? icon = null) =>
        Value(look).Named("MoneyTag").With(tag = new MoneyTagView { Icon = icon });

    /// <summary>The player's balance of a currency; new amounts count up or down to it, and flying icons land on it.</summary>
    public static Node WalletCounter(CurrencyType currency)
    {
        var icon = Icon(currency, 92).Left(-14).With(new FXCurrencyHolder(currency));
        var tag = new AnimatedModeyTagView { Icon = icon.Need<Image>() };
        return Picture("ui/progress_frame").Named($"{currency}Counter").Sized(250, 76).With(new PlayerCurrencyView(currency, tag))
            .Holding(Value(TextLook.Number).Fill(74, 6, 22, 6).With(tag), icon);
    }

    /// <summary>A button that buys, or offers more of the currency to a player who can't pay.</summary>
    /// <param name="look">The slab.</param>
    /// <param name="textKey">What is bought.</param>
    /// <param name="price">Takes the price.</param>
    /// <param name="purchase">The command that buys.</param>
    public static Node PriceButton(ButtonLook look, string textKey, out GamePriceButton price, AbstractButtonCommand purchase)
    {
        var button = PriceSlab(look, textKey, out var tag);
        return button.With(price = new GamePriceButton(tag), purchase);
    }

    /// <summary>The same on a card that says itself what is bought.</summary>
    public static Node PriceButton(ButtonLook look, out GamePriceButton price, AbstractButtonCommand purchase) =>
        Button(look, MoneyTag(TextLook.Button, out var tag).Fill(20, 26, 20, 14)).Sized(280, 116).With(price = new GamePriceButton(tag), purchase);

    /// <summary>A button that buys and greys out while the player can't pay.</summary>
    /// <inheritdoc cref="PriceButton(ButtonLook, string, out GamePriceButton, AbstractButtonCommand)"/>
    public static Node PriceButton(ButtonLook look, string textKey, out ButtonWithPriceView price, AbstractButtonCommand purchase)
    {
        var button = PriceSlab(look, textKey, out var tag);
        return button.With(price = new ButtonWithPriceView(tag), purchase);
    }

    /// <summary>The same on a card that says itself what is bought.</summary>
    public static Node PriceButton(ButtonLook look, out ButtonWithPriceView price, AbstractButtonCommand purchase) =>
        Button(look, MoneyTag(TextLook.Button, out var tag).Fill(20, 26, 20, 14)).Sized(280, 116).With(price = new ButtonWithPriceView(tag), purchase);

    /// <summary>The slab of a button that buys, for a price of one's own kind.</summary>
    public static Node PriceSlab(ButtonLook look, string textKey, out MoneyTagView tag) => Button(
        look,
        Text(TextLook.Button.Sized(40), textKey).Fill(36, 86, 36, 17),
        Picture("ui/rounded", Palette.Ink.WithAlpha(0.5f)).AcrossBottom(60, 24, 26).Holding(MoneyTag(TextLook.Number, out tag).Fill(16, 2, 16, 2))).Sized(360, 160);
}
