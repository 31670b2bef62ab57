using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Money;

/// <summary>A reward in some currency. A tap explains the currency.</summary>
public sealed partial class CurrencyView : BasePoolable
{
    private MoneyTagView _moneyTag = null!;
    private TextHintButtonCommand _hint = null!;

    public CurrencyType CurrencyType { get; private set; }

    public void Initialize(CurrencyType currencyType, double averageValue)
    {
        CurrencyType = currencyType;
        _moneyTag.Init(currencyType, new Currency(averageValue));
        _hint.Initialize(currencyType.ToTextHintType());
    }
}
