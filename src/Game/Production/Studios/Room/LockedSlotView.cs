/*
 * Lays out a card with a lock, a level text and a price button, and exposes the parts that whoever
 * creates the slot has to fill. The view holds no rule about when the slot opens.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>A place that opens at a level or for a price. Whoever sells slots binds both.</summary>
public sealed class LockedSlotView : InteractableView
{
    public required LocalizationText UnlockLevel { get; init; }

    public required GamePriceButton Price { get; init; }

    /// <summary>
    /// The same instance that the template gives to the price button, so what is set on it here
    /// applies to the button's press.
    /// </summary>
    public required BuyCurrencySlotButtonCommand Purchase { get; init; }

    [Template]
    private static Node Template()
    {
        // Created ahead of the button because both the button and the view need it.
        var purchase = new BuyCurrencySlotButtonCommand();
        var buy = Kit.PriceButton(ButtonLook.Gold, "buy", out GamePriceButton price, purchase).Sized(220, 150).Bottom(6);
        return Kit.Card(Surface.CardDark, 236, 290).Out(out Image card).Holding(
            Kit.Icon("ui/lock", 74).Top(10),
            Kit.Text(TextLook.SmallNumber).AcrossTop(40, 86, 10).Out(out LocalizationText level),
            buy).With(new LockedSlotView { ActivityImage = card, UnlockLevel = level, Price = price, Purchase = purchase });
    }
}
