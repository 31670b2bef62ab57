/*
 * Plays a dice throw from the first spin to the collected winnings. ShowThrowAnimations dresses
 * and rolls the dice, and one sequence as long as the longest roll stops the dust, calls the
 * window back and hands over to ShowResult. A match there leads to ShowWinnings, which opens the
 * winnings panel; CollectRewardsAnimation closes it and asks for the payment. The amounts are read
 * from DiceShooterService and never kept here. Build makes the nodes and fills the per-die arrays,
 * so it has to run before the other methods.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Events.Dice;

/// <summary>The dice on their table, which roll until they show what was thrown, and the winnings beside it.</summary>
public sealed class DiceAnimationView : Component, IUpdated
{
    /// <summary>
    /// The share of the longest roll after which the dust stops: a roll of 2 seconds loses its dust
    /// at 1.84.
    /// </summary>
    private const float MoveEffectsEnd = 0.92f;
    /// <summary>
    /// Serves both as the length of the reward's flight and as the wait before the panel opens,
    /// which keeps the two in step.
    /// </summary>
    private const float RewardEffectDuration = 1;
    private const float RescaleDuration = 0.2f;
    private const float SkipTimeScale = 2;
    private const string Idle = "Idle";

    /// <summary>
    /// Each die draws its own entry, so several dice may roll alike.
    /// </summary>
    private static readonly string[] _rolls = ["Roll1", "Roll2", "Roll3", "Roll4"];

    /// <summary>
    /// The three arrays share one index: glow i and dust i belong to die i.
    /// </summary>
    private readonly Puppet[] _dice = new Puppet[Const.DiceCount];
    private readonly Node[] _glows = new Node[Const.DiceCount];
    private readonly Particles[] _dust = new Particles[Const.DiceCount];
    /// <summary>
    /// The rolls of the current throw, kept so that SkipAnimations can speed them up together with
    /// the sequence.
    /// </summary>
    private readonly List<TrackEntry> _playing = [];
    private readonly AnimatedModeyTagView _amount;
    private Particles _flash = null!;
    private CanvasGroup _collected = null!;
    private Node _collectIcon = null!;
    private DiceShooterService _service = null!;
    private SignalBus _signals = null!;
    private ViewConfig _viewConfig = null!;
    private Sequence? _throw;
    private Sequence? _winnings;
    /// <summary>
    /// Made only in the last step of _winnings and not part of it, so whoever stops one has to stop
    /// the other too.
    /// </summary>
    private Tween? _pulse;

    private DiceAnimationView(AnimatedModeyTagView amount) => _amount = amount;

    [Inject]
    public void Construct(DiceShooterService service, SignalBus signals, ViewConfig viewConfig) => (_service, _signals, _viewConfig) = (service, signals, viewConfig);

    /// <param name="values">The faces thrown.</param>
    /// <param name="onStopped">Runs as soon as the dice lie still.</param>
    public void ShowThrowAnimations(int[] values, Action onStopped)
    {
        _throw?.Kill();
        _playing.Clear();
        Play(GameConstants.DiceStartEffect);
        // Grows to the longest roll: 1.2, 1.5 and 1.4 seconds give 1.5, so the result waits for
        // the slowest die.
        var duration = 0f;
        for (var i = 0; i < _dice.Length; i++)
        {
            _glows[i].SetActive(false);
            // The skins are named by plain digits, so the number must not follow the player's
            // culture.
            _dice[i].SetSkin(values[i].ToString(CultureInfo.InvariantCulture));
            // A die that returns no track adds nothing to the duration; if none does, both calls
            // below sit at time 0.
            if (_dice[i].Play(_rolls[Random.Shared.Next(_rolls.Length)], loops: false) is { } roll)
            {
                _playing.Add(roll);
                duration = Math.Max(duration, roll.Duration);
            }

            _dust[i].Play();
        }

        // The callback runs before the result is shown, so the window has unlocked its buttons by
        // the time the glows and winnings appear.
        _throw = Tweens.Sequence()
            .InsertCall(duration * MoveEffectsEnd, () => Array.ForEach(_dust, dust => dust.Stop()))
            .InsertCall(duration, () =>
            {
                onStopped();
                Play(GameConstants.DiceStop);
                ShowResult(values);
            });
        _throw.For(this);
    }

    /// <summary>Hurries the throw.</summary>
    public void SkipAnimations()
    {
        // The rolls and the sequence need the same factor, or the result would no longer meet the
        // end of the rolls. A second call sets 2 again and does not add up to 4.
        _playing.ForEach(roll => roll.TimeScale = SkipTimeScale);
        if (_throw is { IsPlaying: true } running)
        {
            running.TimeScale = SkipTimeScale;
        }
    }

    /// <summary>
    /// Runs from the Collect button and whenever the window hides. The reward has to be read before
    /// the request goes out, because paying empties the list it is summed from.
    /// </summary>
    public void CollectRewardsAnimation()
    {
        Clear();
        if (_service.GetAggregateReward() is not { } reward)
        {
            return;
        }

        // Nope means the id names no currency. Then only the flying icons are left out, and the
        // request below is still sent.
        if (reward.RewardId.ToEnum(CurrencyType.Nope) is var currency and not CurrencyType.Nope)
        {
            _signals.RunEffectIconCurrency(currency, _collected.Node.WorldPosition, needRandomDelay: false, FXLayer.PopUp);
        }

        _signals.Fire<DiceShooterSignals.DiceApplyRewardsRequest>();
    }

    /// <summary>
    /// Breaks off a throw and puts the dice back to idle. The window unlocks its buttons itself in
    /// Show and does not wait for the throw's end.
    /// </summary>
    public void ResetAnimations()
    {
        _throw?.Kill();
        _playing.Clear();
        Array.ForEach(_glows, glow => glow.SetActive(false));
        Array.ForEach(_dust, dust => dust.Stop());
        Array.ForEach(_dice, die => die.Play(Idle, loops: true));
    }

    /// <summary>
    /// Hides the panel only; the winnings stay in the service. The sequences go first, since a
    /// waiting _winnings would open the panel again.
    /// </summary>
    public void Clear()
    {
        _winnings?.Kill();
        _pulse?.Kill();
        _collected.Alpha = 0;
        _collected.Interactable = _collected.BlocksInput = false;
    }

    /// <summary>
    /// The roll moves a bone inside the puppet and not its node, so the dust is carried after that
    /// bone on every update. The puppet's data must contain it.
    /// </summary>
    public void Update(float seconds)
    {
        for (var i = 0; i < _dice.Length; i++)
        {
            _dust[i].Node.AnchoredPosition = _dice[i].FindBone("Rotate_XY")!.Position;
        }
    }

    internal static Node Build(CanvasGroup collected, AnimatedModeyTagView amount, Node collectIcon, out DiceAnimationView animation)
    {
        var view = animation = new DiceAnimationView(amount) { _collected = collected, _collectIcon = collectIcon };
        var table = Kit.Picture("minigames/dice_table").Named("Table").Sized(940, 620).With(view);
        for (var i = 0; i < view._dice.Length; i++)
        {
            view._dice[i] = new Puppet { Data = PuppetLibrary.Shipped["dice"], Raycast = false, MixTime = 0 };
            view._dust[i] = new Particles(ParticleLooks.Trail) { PlaysOnAwake = false, Trails = true };
            // The columns stand at -225, 0 and 225 for the indices 0, 1 and 2, with the middle die
            // 70 units off the line of the others.
            var place = new Node($"Die{i}").Sized(0, 0).Center((i - 1) * 225, i == 1 ? -10 : -80).Holding(
                Kit.Picture("ui/glow", Palette.Gold).Sized(400, 400).Center(0, 72).Asleep().Out(out view._glows[i]),
                new Node("Dust").Sized(10, 10).Center(0, 40).With(view._dust[i]),
                new Node("Puppet").Sized(0, 0).Center().With(view._dice[i]));
            place.LocalScale = new Vector3(1.1f);
            table.Children.Add(place);
        }

        table.Children.Add(new Node("Flash").Sized(10, 10).Center().With(view._flash = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false }));
        return table;
    }

    /// <summary>
    /// Compares with the bet as it stands when the dice stop, which is still the one thrown for
    /// because the window locks its bet buttons meanwhile. Bet 4 with faces 4, 2, 4 lights the
    /// first and third glow.
    /// </summary>
    private void ShowResult(int[] values)
    {
        var bet = _service.CurrentBet.Value;
        for (var i = 0; i < values.Length; i++)
        {
            _glows[i].SetActive(values[i] == bet);
        }

        if (values.Contains(bet))
        {
            _flash.Play();
            ShowWinnings();
        }
    }

    /// <summary>
    /// Shows everything not collected yet and not just this throw: 200 left waiting and 500 won now
    /// read 700. The throw's own share is already in the service when the dice start to roll.
    /// </summary>
    private void ShowWinnings()
    {
        if (_service.GetAggregateReward() is not { } reward || reward.RewardId.ToEnum(CurrencyType.Nope) is not (var currency and not CurrencyType.Nope))
        {
            return;
        }

        _winnings?.Kill();
        _pulse?.Kill();
        _signals.RunEffectReward(_viewConfig.GetImageForCurrency(currency), RewardEffectDuration, Node.WorldPosition, _collected.Node.WorldPosition, FXLayer.PopUp);
        // Once the flight is over the panel opens and takes input, the amount swells and shrinks
        // within 0.4 seconds, and then the icon starts to pulse.
        _winnings = Tweens.Sequence().Wait(RewardEffectDuration).Call(() =>
            {
                _collected.Alpha = 1;
                _collected.Interactable = _collected.BlocksInput = true;
                _amount.Init(currency, reward.RewardGain);
                Play(GameConstants.CasinoNSpinsSingle);
            })
            .Append(_amount.Node.ScaleTo(1.2f, RescaleDuration).SetEase(Ease.InOutSine))
            .Append(_amount.Node.ScaleTo(1, RescaleDuration).SetEase(Ease.InOutSine))
            .Call(() => (_pulse = _collectIcon.CreatePulseSequence(1.1f, 0.3f, 1)).Play());
        _winnings.For(this);
    }

    private void Play(string sound) => _signals.Fire(new AudioSignals.PlayAudioRequest(sound));
}
