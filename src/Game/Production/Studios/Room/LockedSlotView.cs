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

    public required BuyCurrencySlotButtonCommand Purchase { get; init; }

    [Template]
    private static Node Template()
    {
        var purchase = new BuyCurrencySlotButtonCommand();
        var buy = Kit.PriceButton(ButtonLook.Gold, "buy", out GamePriceButton price, purchase).Sized(216, 120).Bottom(10);
        return Kit.Card(Surface.CardDark, 236, 290).Out(out Image card).Holding(
            Kit.Icon("ui/lock", 90).Top(16),
            Kit.Text(TextLook.SmallNumber).AcrossTop(44, 108, 10).Out(out LocalizationText level),
            buy).With(new LockedSlotView { ActivityImage = card, UnlockLevel = level, Price = price, Purchase = purchase });
    }
}
