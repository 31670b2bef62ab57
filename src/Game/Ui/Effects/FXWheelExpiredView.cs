/*
 * Plays a notice on a timeline and then sends stars from the middle to the wheel's button.
 * Initialize pauses time, resets the nodes, builds the sequence and inserts one FireStar flight
 * for each star if a button is found. The last step releases time, so it has to stay at the end of
 * the sequence, behind the flights.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Tells that the wheel's bonus has run out: stars lead to the button that starts it again. Game time stands still meanwhile.</summary>
public sealed partial class FXWheelExpiredView : BaseEffect
{
    private const int MaxPathPoints = 200;
    private const float MoveTime = 1;
    private const float FirstStar = 3.8f;
    private const float BetweenStars = 0.2f;
    private const float Rest = 2;
    private const float SmallestScale = 0.0001f;

    private SignalBus _signalBus = null!;
    private WheelButtonEffectController? _wheelButton;

    public override FXType Type => FXType.FXWheelExpired;

    [Inject]
    public void Construct(SignalBus signalBus) => _signalBus = signalBus;

    public override void Initialize(Vector3? startPosition)
    {
        _signalBus.Fire<TimeSignals.PauseTimeRequest>();
        ResetValues();
        // The band and text open within 0.75 seconds and fold up from 2.6 to 2.8. The big star
        // then grows until 3.3, shrinks until 3.8 and vanishes just as the first small star
        // leaves.
        var notice = Animate()
            .Append(_textBackground.ScaleTo(1, 0.3f))
            .Append(_text.ScaleTo(new Vector3(1.2f, 1, 1), 0.3f))
            .Append(_text.ScaleTo(1, 0.15f))
            .Insert(2.6f, _textBackground.ScaleTo(new Vector3(1, 0, 1), 0.2f))
            .Join(_text.ScaleTo(new Vector3(1, 0, 1), 0.2f))
            .Insert(2.8f, _starImage.ScaleTo(3, 0.5f))
            .Insert(3.3f, _starImage.ScaleTo(1, 0.5f))
            .InsertCall(FirstStar, () => _starImage.SetActive(false));
        // Without a button the flights are left out, but the notice still plays and time is still
        // released.
        if (FindWheelButton() is { } button)
        {
            for (var i = 0; i < _stars.Length; i++)
            {
                // Four stars leave at 3.8, 4.0, 4.2 and 4.4 seconds; the last lands at 5.4.
                notice.Insert(FirstStar + (i * BetweenStars), FireStar(_stars[i], button.Node));
            }
        }

        notice.Wait(Rest).Call(() => _signalBus.Fire<TimeSignals.UnpauseTimeRequest>());
    }

    /// <summary>
    /// A pooled view keeps the scales and visibility of its last run. The band starts with no
    /// height and the text with no width, which gives each its way of opening.
    /// </summary>
    private void ResetValues()
    {
        _textBackground.LocalScale = new Vector3(1, 0, 1);
        _text.LocalScale = new Vector3(0, 1, 1);
        _starImage.LocalScale = new Vector3(SmallestScale);
        _starImage.SetActive(true);
        foreach (var star in _stars)
        {
            star.SetActive(false);
        }
    }

    private WheelButtonEffectController? FindWheelButton()
    {
        // The pattern fails for null as well as for a destroyed button, so both lead to a new
        // search, which may again find nothing.
        if (_wheelButton is not { IsDestroyed: false })
        {
            _wheelButton = Stage.Root.GetInChildren<WheelButtonEffectController>();
        }

        return _wheelButton;
    }

    private Sequence FireStar(Node star, Node target)
    {
        // The last flight left the star at the button, so it has to return to the middle before
        // its path is worked out.
        star.LocalPosition = Vector3.Zero;
        var start = star.LocalPosition;
        // Read while the sequence is being built: a button that moves afterwards doesn't bend the
        // path.
        var end = star.Parent.GetLocalFromGlobalPosition(target.WorldPosition, zZeroize: true);
        var path = GenericExtensions.GetBernsteinPath(MaxPathPoints, GenericExtensions.GetKeyPointsForFX(start.ToVector2(), end.ToVector2()));
        return Tweens.Sequence()
            .Call(() => star.SetActive(true))
            .Append(star.PathTo(path, MoveTime).SetEase(Ease.Linear))
            .Call(() => star.SetActive(false))
            .Call(_signalBus.Fire<FXSignals.WheelButtonBlink>);
    }
}
