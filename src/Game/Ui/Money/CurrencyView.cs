using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Money;

/// <summary>A reward in some currency. A tap explains the currency.</summary>
public sealed partial class CurrencyView : BasePoolable, IEnumView<CurrencyType>
{
    private MoneyTagView _moneyTag = null!;
    private TextHintButtonCommand _hint = null!;

    public CurrencyType CurrencyType { get; private set; }

    public void Initialize(CurrencyType value, double averageValue)
    {
        CurrencyType = value;
        _moneyTag.Init(value, new Currency(averageValue));
        _hint.Initialize(value.ToTextHintType());
    }
}
