/*
 * Connects the dice table with the bet, the multiplier and the free attempts. Clicks change the
 * service or send a throw request, and the properties' subscriptions redraw bets, prices and
 * prizes. A DiceResult locks the controls and starts the animation, whose callback unlocks them.
 * The bet is watched for the window's whole life, multiplier and attempts only while it is shown.
 * Hiding collects whatever was won.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Dice;

/// <summary>The dice game: a face to bet on, a throw, and the winnings, which leave with the player at the latest.</summary>
public sealed partial class DiceShooterWindowPresenter : AnimatedPopUpView
{
    private readonly RollDiceButtonCommand _roll = new();
    /// <summary>
    /// Bound to multiplier 1 whatever the player has chosen, as a free throw counts once.
    /// </summary>
    private readonly RollDiceButtonCommand _rollFree = new();
    private readonly ChangeDiceMultiplierButtonCommand _multiplier = new();
    private readonly CustomActionButtonCommand _skip = new();
    private readonly CustomActionButtonCommand _collect = new();
    /// <summary>
    /// Index i stands for face i + 1.
    /// </summary>
    private readonly CustomActionButtonCommand[] _bets = [.. Enumerable.Range(0, Faces).Select(_ => new CustomActionButtonCommand())];
    /// <summary>
    /// Index i shows what i + 1 matches win.
    /// </summary>
    private readonly MoneyTagView[] _prizes = [.. Enumerable.Range(0, Const.DiceCount).Select(_ => new MoneyTagView())];
    private readonly List<Image> _chosenFaces = [];
    /// <summary>
    /// Holds the subscriptions of the shown window; a new value disposes the one before.
    /// </summary>
    private readonly SerialDisposable _watch = new();
    private GamePriceButton _rollPrice = null!;
    private LocalizationText _multiplierText = null!;
    private LocalizationText _rollsLeftText = null!;
    private CanvasGroup _controls = null!;
    private DiceAnimationView _animation = null!;
    private DiceShooterService _dice = null!;
    private DailyFreeCasinoAttemptsService _attempts = null!;

    [Inject]
    public void Construct(DiceShooterService dice, DailyFreeCasinoAttemptsService attempts)
    {
        (_dice, _attempts) = (dice, attempts);
        Life.Add(_watch);
        // Sends the same multiplier again so that prices and prizes are redrawn from the loaded
        // data. Assigning Value would do nothing here, because an equal value is not published.
        Life.Add(SignalBus.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => dice.Multiplier.OnNext(dice.Multiplier.Value)));
    }

    public override void Show()
    {
        base.Show();
        EnableButtons(true);
        // Both subscriptions run at once with the current values, which fills the window on
        // opening. The second fires on either change, since the prizes depend on the attempts and
        // the multiplier.
        _watch.Disposable = Disposable.Combine(
            _dice.Multiplier.Subscribe(ShowMultiplier),
            _attempts.FreeAttemptsLeft.CombineLatest(_dice.Multiplier, (left, _) => left).Subscribe(ShowFreeRolls));
        _animation.ResetAnimations();
        _animation.Clear();
    }

    public override void Hide()
    {
        base.Hide();
        // Closing the window collects too, so winnings don't need a click on Collect.
        _animation.CollectRewardsAnimation();
        _watch.Disposable = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Life.Add(_dice.CurrentBet.Subscribe(ShowBet));
        // A result that arrives while the window is closed is not played; its winnings are already
        // in the service.
        Life.Add(SignalBus.GetStream<DiceShooterSignals.DiceResult>().Where(_ => IsShown).Subscribe(result =>
        {
            EnableButtons(false);
            _animation.ShowThrowAnimations(result.Values, () => EnableButtons(true));
        }));
        _collect.Bind(_animation.CollectRewardsAnimation);
        _skip.Bind(_animation.SkipAnimations);
        Life.Add(Stage.Pointers.Click(_animation.Node).Subscribe(_ => _animation.SkipAnimations()));
        for (var i = 0; i < _bets.Length; i++)
        {
            // Each handler needs its own copy: captured directly, i would have reached the end of
            // the loop by the time of a click.
            var face = i + 1;
            _bets[i].Bind(() =>
            {
                SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.DiceButton));
                _dice.SetDiceBet(face);
            });
        }
    }

    /// <summary>
    /// Bet 3 lights the button at index 2 and disables it, as choosing it again would change
    /// nothing.
    /// </summary>
    private void ShowBet(int bet)
    {
        for (var i = 0; i < _bets.Length; i++)
        {
            var isOn = i == bet - 1;
            _bets[i].ChangeInteractability(!isOn);
            _bets[i].Node.Find("On")!.SetActive(isOn);
            _bets[i].Node.Find("Off")!.SetActive(!isOn);
        }

        foreach (var die in _chosenFaces)
        {
            die.Sprite = Art.Find($"minigames/dice_{bet}");
        }

        BindRolls();
    }

    /// <summary>
    /// The commands keep the numbers they were last bound with, so this has to follow each change
    /// of bet or multiplier, or a click would send old ones.
    /// </summary>
    private void BindRolls()
    {
        _rollFree.Bind(1, _dice.CurrentBet.Value);
        _roll.Bind(_dice.Multiplier.Value, _dice.CurrentBet.Value);
    }

    private void ShowMultiplier(int multiplier)
    {
        var settings = _dice.Settings;
        _rollPrice.Bind(new PricePair(settings.RollPriceCurrency, new Currency(settings.RollPrice) * multiplier));
        _multiplierText.SetFormat("casinoMultiplier", multiplier);
        BindRolls();
    }

    /// <summary>
    /// One attempt or more swaps the paid button for the free one and shows the prizes at
    /// multiplier 1. A number of matches that wins nothing shows zero.
    /// </summary>
    private void ShowFreeRolls(int left)
    {
        _rollFree.Node.SetActive(left > 0);
        _roll.Node.SetActive(left <= 0);
        _rollsLeftText.SetFormat("casinoFreeLeft", left);

        // A free throw is played for the single price.
        _multiplier.ChangeInteractability(left <= 0);
        for (var i = 0; i < _prizes.Length; i++)
        {
            _prizes[i].Init(CurrencyType.Hard, _dice.GetReward(i + 1, left > 0 ? 1 : _dice.Multiplier.Value) ?? Currency.Zero);
        }
    }

    /// <summary>
    /// Skip is there just while the rest is locked, that is, during a throw.
    /// </summary>
    private void EnableButtons(bool areEnabled)
    {
        _controls.Interactable = areEnabled;
        _collect.ChangeInteractability(areEnabled);
        _skip.Node.SetActive(!areEnabled);
    }
}
