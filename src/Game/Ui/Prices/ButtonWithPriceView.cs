using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Greys its button out while the player can't pay.</summary>
public sealed class ButtonWithPriceView(MoneyTagView costTag) : PriceView(costTag)
{
    private IDisposable? _conditionStream;
    private bool _condition = true;
    private bool? _canPurchase;
    private bool _isUnlocked;
    private Button? _button;

    /// <summary>Runs when the additional condition comes to hold, and at a binding under which it holds.</summary>
    public Action? On { get; init; }

    /// <summary>Runs when the additional condition ceases to hold, and at a binding under which it doesn't.</summary>
    public Action? Off { get; init; }

    public Button Button => _button ??= Node.Need<Button>();

    /// <param name="price">What the button costs.</param>
    /// <param name="additionalEnableCondition">Also has to hold, for later prices as well until another one is given.</param>
    public void BindToPrice(PricePair price, ReadOnlyReactiveProperty<bool> additionalEnableCondition)
    {
        Unbind();
        _conditionStream = this.Replace(_conditionStream, additionalEnableCondition.Subscribe(OnCondition));
        BindToPrice(price);
    }

    /// <summary>Opens the button whatever the player has, or lets the price decide again.</summary>
    public void SetUnlocked(bool unlocked)
    {
        _isUnlocked = unlocked;
        Refresh();
    }

    public override void Unbind()
    {
        _canPurchase = null;
        base.Unbind();
    }

    protected override void OnAffordability(bool canPurchase)
    {
        _canPurchase = canPurchase;
        Refresh();
    }

    protected override void ChangeState(bool isOpen) => Button.Interactable = isOpen;

    private void OnCondition(bool holds)
    {
        _condition = holds;
        (holds ? On : Off)?.Invoke();
        Refresh();
    }

    private void Refresh()
    {
        if (_isUnlocked)
        {
            Unlock();
        }
        else if (_canPurchase is { } canPurchase)
        {
            ChangeState(canPurchase && _condition);
        }
    }
}
