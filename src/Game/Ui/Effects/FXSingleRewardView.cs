/*
 * Shows one reward card over a shade and holds it until a tap or a long idle spell. Initialize
 * asks for the pause, spawns the card and builds the entrance, whose last step opens _waitsForTap.
 * OnTap then starts the currency effect and the fade that ends in OnFinish, where time is
 * released, the card goes back to its pool and Callback runs. Before that step, and during the
 * fade, a tap only speeds up the current _sequence.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Presents one reward until the player taps, or turns out not to be there. Game time stands still meanwhile.</summary>
public sealed class FXSingleRewardView(Node viewPoint, Node rewardPanel, Node startPoint) : BaseEffect, IUpdated
{
    private const float FadeDuration = 0.25f;
    private const float Haste = 6;
    /// <summary>
    /// Seconds without a touch after which Update taps in the player's place.
    /// </summary>
    private const float Patience = 30;

    private SignalBus _signalBus = null!;
    private GeneralPool _generalPool = null!;
    private RewardInfoView? _rewardInfoView;
    private RewardItem? _reward;
    private Sequence? _sequence;
    /// <summary>
    /// True only between the end of the entrance and the first tap, so _reward is set whenever
    /// OnTap reads it.
    /// </summary>
    private bool _waitsForTap;
    private float _untouched;

    public override FXType Type => FXType.FXSingleReward;

    private CanvasGroup Overlay => Node.Need<CanvasGroup>();

    [Inject]
    public void Construct(SignalBus signalBus, GeneralPool generalPool)
    {
        (_signalBus, _generalPool) = (signalBus, generalPool);
        Node.Need<Button>().Click.Add(OnTap);
    }

    public void Initialize(RewardItem rewardData)
    {
        _signalBus.Fire<TimeSignals.PauseTimeRequest>();
        ClearAll();
        _reward = rewardData;
        _untouched = 0;
        Overlay.Alpha = 0;
        var card = _rewardInfoView = _generalPool.Spawn<RewardInfoView>(rewardPanel);
        card.InitializeStartPosition(startPoint.WorldPosition, viewPoint);
        card.InitializeRewardInfo(rewardData);
        _sequence = Tweens.Sequence()
            .Append(Overlay.FadeTo(1, FadeDuration).SetEase(Ease.InOutSine))
            .Append(card.ShowAnimation(viewPoint.WorldPosition))
            .Call(() => card.CountIn(rewardData))
            .Call(() => _waitsForTap = true);
    }

    /// <summary>The reward is paid already, and a studio that stands still earns nothing.</summary>
    public void Update(float seconds)
    {
        // The count also runs during the entrance, so that time is part of the 30 seconds; a
        // pressed pointer sets it back to 0.
        _untouched = Stage.Pointers.IsDown ? 0 : _untouched + seconds;
        if (_waitsForTap && _untouched >= Patience)
        {
            OnTap();
        }
    }

    public override void Clear()
    {
        ClearAll();
        base.Clear();
    }

    private void OnTap()
    {
        if (_waitsForTap)
        {
            // Closed before anything else, so a second tap during the fade takes the other branch
            // and can't start the currency effect twice.
            _waitsForTap = false;
            _signalBus.RunEffectWonCurrency(_reward!, viewPoint.WorldPosition, FXLayer.PopUp);
            _sequence = Tweens.Sequence().Append(Overlay.FadeTo(0, FadeDuration).SetEase(Ease.InOutSine)).Call(OnFinish);
        }
        else if (_sequence is not null)
        {
            // Who has seen enough of the card's way needn't wait for it.
            _sequence.TimeScale = Haste;
        }
    }

    private void OnFinish()
    {
        _signalBus.Fire<TimeSignals.UnpauseTimeRequest>();
        _generalPool.Despawn(_rewardInfoView);
        // The field is emptied before Callback runs, so nothing started from there finds a card
        // that is already back in the pool.
        _rewardInfoView = null;
        Callback?.Invoke();
    }

    /// <summary>
    /// Serves both Initialize and Clear, so a reused view starts with no old sequence running and
    /// no tap accepted.
    /// </summary>
    private void ClearAll()
    {
        _sequence?.Kill();
        _waitsForTap = false;
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("SingleReward").Fill().Holding(
            Kit.Shade(0.93f),
            Kit.Picture("ui/rays").Sized(1100, 1100).Center(-130),
            new Node("Start").Sized(0, 0).Bottom(-300).Out(out Node start),
            new Node("ViewPoint").Sized(360, 497).Center().Out(out Node viewPoint),
            new Node("Panel").Fill().Out(out Node panel),
            Kit.Text(TextLook.Heading, "tapToContinue").AcrossBottom(80, 320, 40))
        .With(new CanvasGroup(), new TouchArea(), new Button(), new FXSingleRewardView(viewPoint, panel, start));
}
