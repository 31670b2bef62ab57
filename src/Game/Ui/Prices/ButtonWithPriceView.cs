using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Ui.Prices;

/// <summary>Greys its button out while the player can't pay, and then says on a click what is missing.</summary>
public sealed class ButtonWithPriceView(MoneyTagView costTag) : PriceView(costTag)
{
    private const float ShakeWidth = 14;
    private const float ShakeTime = 0.4f;

    private IDisposable? _conditionStream;
    private bool _condition = true;
    private bool? _canPurchase;
    private bool _isUnlocked;

    // From the press on. The purchase hears of a click first, and what it leaves may be too little for the next one.
    private bool _wasShort;
    private Button? _button;
    private SignalBus _signals = null!;
    private LocalizationService _texts = null!;
    private Tween? _shake;

    /// <summary>Runs when the additional condition comes to hold, and at a binding under which it holds.</summary>
    public Action? On { get; init; }

    /// <summary>Runs when the additional condition ceases to hold, and at a binding under which it doesn't.</summary>
    public Action? Off { get; init; }

    public Button Button => _button ??= Node.Need<Button>();

    private bool IsShort => !Button.Interactable && _condition && _canPurchase == false;

    [Inject]
    public void Construct(SignalBus signals, LocalizationService texts)
    {
        (_signals, _texts) = (signals, texts);

        // A finger may rest on the old price.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => Button.SellAnew()));
    }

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
        Button.IsWary = Price?.Currency == CurrencyType.Hard;
        Refresh();
    }

    protected override void ChangeState(bool isOpen) => Button.Interactable = isOpen;

    protected override void OnCreated()
    {
        Life.Add(Stage.Pointers.Down(Node).Subscribe(_ => _wasShort = IsShort));
        Life.Add(Stage.Pointers.Click(Node).Subscribe(_ =>
        {
            if (_wasShort && Price is { } price)
            {
                SayWhatIsMissing(price.Currency);
            }
        }));
    }

    private void SayWhatIsMissing(CurrencyType currency)
    {
        _shake?.Complete();
        _shake = CostTag.Node.PunchPosition(new Vector3(ShakeWidth, 0, 0), ShakeTime, vibrato: 6);
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUTTON));
        _signals.RunEffectAnswer(_texts.GetText($"notEnoughName{currency}"), Node.WorldPosition, FXLayer.PopUp);
    }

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

        _wasShort &= IsShort;
    }
}
