/*
 * Runs the show for a new studio on one timeline made of nested sequences. Initialize pauses game
 * time, resets the pose, takes manager cards from the pool for the full version and joins MainLine
 * with the confetti. The show ends either when the timeline has faded the overlay or when a tap
 * starts a fade of its own; both ways go through OnFinish, which asks for time to run again.
 * ResetValues brings the nodes back to their start before and after a show.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Effects;

/// <summary>
/// Lights, confetti and cheers for a new studio; the full version also brings its managers on. Game time stands still meanwhile.
/// </summary>
public sealed partial class FXIsNewStudioView : BaseEffect
{
    private const string FadeInAnimation = "Start_lightMusic";
    private const string MainAnimation = "lightMusic";
    private const string FadeOutAnimation = "Finish_lightMusic";
    private const float FadeInAnimationTime = 1;
    private const float DurationUp = 1;
    private const float DurationScale = 0.2f;
    private const float DurationSides = 0.4f;
    private const float TextDuration = 0.8f;
    private const float TextOvershoot = 3;
    private const float FadeDuration = 1;
    private const float ConfettiDuration = 3.3f;
    private const float ConfettiFade = 0.3f;
    private const float ConfettiTop = 1239;
    private const float ConfettiBottom = -1754;
    private const float SidesWidth = 1000;
    private const float HolderScale = 0.7f;
    private const float SmallestScale = 0.0001f;
    private const int Spins = 2;
    private const int Flashes = 4;
    private const float FlashTime = 0.25f;
    private const float LeaveTime = 0.3f;

    private static readonly Vector2 CardSize = new(325, 449);
    private static readonly Vector2 ManagersStart = new(0, -1600);
    private static readonly Vector2 ManagersHolderEnd = new(0, 140);
    private static readonly Vector2 ManagersHolderEnd2 = new(0, 40);
    private static readonly Color FlashColor = Palette.Gold;

    /// <summary>
    /// Kept between shows; the spread takes its number of places from it.
    /// </summary>
    private readonly List<ManagerView> _managers = [];
    private SignalBus _signalBus = null!;
    private StudioService _studioService = null!;
    private GeneralPool _generalPool = null!;
    private Sequence? _finishSequence;
    private bool _fullVersion;

    public override FXType Type => FXType.FXIsNewStudio;

    [Inject]
    public void Construct(GeneralPool generalPool, StudioService studioService, SignalBus signalBus)
    {
        (_generalPool, _studioService, _signalBus) = (generalPool, studioService, signalBus);
        Node.Need<Button>().Click.Add(ProcessTap);
    }

    public void Initialize(string studioId, bool fullVersion)
    {
        // Must come before ResetValues, which decides by it whether the button can be pressed.
        _fullVersion = fullVersion;
        _signalBus.Fire<TimeSignals.PauseTimeRequest>();
        ResetValues();
        _textNewManagers.SetActive(fullVersion);
        if (fullVersion)
        {
            SpawnManagerViews(studioId);
        }

        // The confetti runs beside the main line, so the longer of the two sets the length. The
        // short version's main line takes 2.8 and the confetti 3.3, so the overlay fades from 3.0
        // to 3.3. The full one with several managers takes 5.4 and fades from 5.1, tapped or not.
        var show = Animate().Append(MainLine()).Insert(0, FallOfConfetti());
        show.Insert(show.Duration - LeaveTime, _overlay.FadeTo(0, LeaveTime)).Call(OnFinish);
    }

    public override void Clear()
    {
        base.Clear();
        ResetValues();
    }

    private void ProcessTap()
    {
        // Turned off at once so that a second tap can't start a second fade.
        Node.Need<Button>().Interactable = false;
        // Once the call to tap has begun to show, the overlay leaves in 0.3; an earlier tap,
        // possible in the short version, gets the slower fade of 1.
        _finishSequence = Tweens.Sequence().Append(_overlay.FadeTo(0, _textTapToContinue.Alpha > 0 ? LeaveTime : FadeDuration)).Call(() =>
        {
            OnFinish();
            Callback?.Invoke();
        });
    }

    private void OnFinish() => _signalBus.Fire<TimeSignals.UnpauseTimeRequest>();

    private void ResetValues()
    {
        // A fade left from an earlier tap would go on lowering the overlay's alpha after it is set
        // to 1 below.
        _finishSequence?.Kill();
        // The short version can be tapped away from the start; the full one is locked until
        // MainLine opens it after the cheers.
        Node.Need<Button>().Interactable = !_fullVersion;
        _managersHolder.AnchoredPosition = ManagersStart;
        _managersHolder.LocalEuler = Vector3.Zero;
        _managersHolder.LocalScale = Vector3.One;
        _confettiHolder.AnchoredPosition = new Vector2(0, ConfettiTop);
        _textHolder.Node.LocalScale = new Vector3(SmallestScale);
        _textGreat.Color = Color.White;
        _overlay.Alpha = _confetti.Alpha = 1;
        _textHolder.Alpha = _backFadeText.Alpha = _managersGroup.Alpha = _textTapToContinue.Alpha = 0;
    }

    private void SpawnManagerViews(string studioId)
    {
        // Cards of the last show go back to the pool before new ones are taken.
        _generalPool.DespawnAll(_managers);
        foreach (var managerId in _studioService.GetManagerIdsForStudio(studioId))
        {
            var manager = _generalPool.Spawn<ManagerView>(_managersHolder);
            manager.Initialize(managerId, useSimpleView: true);
            manager.Node.Sized(CardSize.X, CardSize.Y).Center();
            _managers.Add(manager);
        }
    }

    private Sequence MainLine()
    {
        var line = Tweens.Sequence().Call(() => SetAnimation(FadeInAnimation)).Wait(FadeInAnimationTime).Call(() => SetAnimation(MainAnimation));
        if (_fullVersion)
        {
            line.Call(() => _managersGroup.Alpha = 1).Append(EntryOfManagers());
        }

        line.Append(Cheers()).Call(() => SetAnimation(FadeOutAnimation));
        // The full version leaves a second to look at the managers before the button works, and
        // only then does the call to tap fade in.
        return (_fullVersion ? line.Wait(1).Call(() => Node.Need<Button>().Interactable = true) : line).Append(_textTapToContinue.FadeTo(1, TextDuration));
    }

    private Sequence FallOfConfetti()
    {
        // 3.3 * 0.3 = 0.99, so the confetti starts to fade at 2.31 and is gone as the fall ends.
        var fade = ConfettiDuration * ConfettiFade;
        return Tweens.Sequence()
            .Append(_confettiHolder.MoveAnchoredTo(new Vector2(0, ConfettiBottom), ConfettiDuration).SetEase(Ease.Linear))
            .Insert(ConfettiDuration - fade, _confetti.FadeTo(0, fade));
    }

    private Sequence EntryOfManagers()
    {
        // Two full turns of 0.5 each fill the rise, which takes 1; then the group shrinks and
        // settles lower.
        var entry = Tweens.Sequence()
            .Append(_managersHolder.MoveAnchoredTo(ManagersHolderEnd, DurationUp).SetEase(Ease.OutSine))
            .Join(_managersHolder.TurnTo(new Vector3(0, 360, 0), DurationUp / Spins).SetEase(Ease.Linear).SetLoops(Spins, LoopKind.Incremental))
            .Append(_managersHolder.ScaleTo(HolderScale, DurationScale).SetEase(Ease.InSine))
            .Join(_managersHolder.MoveAnchoredTo(ManagersHolderEnd2, DurationScale).SetEase(Ease.OutSine));
        // A lone manager stays in the middle; the spread would divide by zero for it.
        if (_managers.Count > 1)
        {
            entry.Append(SpreadOfManagers());
        }

        return entry;
    }

    private Sequence SpreadOfManagers()
    {
        var spread = Tweens.Sequence();
        for (var i = 0; i < _managers.Count; i++)
        {
            // Spaces the cards evenly over 1000 units around the middle: three stand at -500, 0
            // and 500, two at -500 and 500.
            var place = new Vector2((i * SidesWidth / (_managers.Count - 1)) - (SidesWidth / 2), 0);
            spread.Insert(0, _managers[i].Node.MoveAnchoredTo(place, DurationSides).SetEase(Ease.OutBack));
        }

        return spread;
    }

    /// <summary>
    /// Lasts 1, as the four flashes outlast the growth of 0.8. Their even number leaves the title
    /// white again.
    /// </summary>
    private Sequence Cheers() => Tweens.Sequence()
        .Call(() => _textHolder.Alpha = 1)
        .Append(_textHolder.Node.ScaleTo(1, TextDuration).SetEase(Ease.OutBack, TextOvershoot))
        .Join(_backFadeText.FadeTo(1, TextDuration / 3))
        .Join(_textGreat.ColorTo(FlashColor, FlashTime).SetLoops(Flashes, LoopKind.Yoyo));

    private void SetAnimation(string animation)
    {
        // The opening animation starts without a blend, so nothing of an earlier show mixes into
        // it. Only the main one loops, as it has to last until the cheers are over.
        _lights.MixTime = animation == FadeInAnimation ? 0 : 0.1f;
        _lights.Play(animation, loops: animation == MainAnimation);
    }
}
