using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Money;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Shows a price in real money.</summary>
public sealed class RealPriceButton(MoneyTagView moneyTag) : Component
{
    public void Bind(string currency, double price) => moneyTag.Init(currency, price);
}
