/*
 * Moves the front row in two ways that take turns: an endless sideways sway while enabled, and a
 * punch upwards with a shake on a tap. The sway pauses for the punch and goes on when it is over.
 * The taps of the last second decide how high, how hard and how quick the punch is.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>The first row sways, and throws its hands up with every tap: the faster the taps, the higher.</summary>
public sealed class ConcertHandsView : Component
{
    private const float Sway = 50;
    private const float SwayTime = 1.3f;
    private const float MaxYOffset = 160;
    private const float TapsForFullHeight = 10;
    private const int Vibrato = 5;

    /// <summary>
    /// Times of the taps in seconds, oldest first, so outdated ones can be taken from the front.
    /// </summary>
    private readonly Queue<double> _taps = new();
    private Tween? _idle;
    private Tween? _punch;

    [Inject]
    public void Construct(SignalBus signals) => Life.Add(signals.GetStream<ConcertSignals.ScreenTapDone>().Subscribe(_ => OnTap()));

    protected override void OnEnabled()
    {
        // Made once and kept for reuse. Making it anew at each enabling would measure from
        // wherever the row had stopped, and the row would drift sideways.
        _idle ??= Node.MoveAnchoredTo(Node.AnchoredPosition + new System.Numerics.Vector2(Sway, 0), SwayTime)
            .SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.Yoyo).Keep();
        _idle.Play();
    }

    protected override void OnDisabled() => _idle?.Pause();

    private void OnTap()
    {
        var now = Stage.Clock.GetElapsedTime(0).TotalSeconds;
        _taps.Enqueue(now);
        // The tap just added is never too old, so the loop ends before the queue is empty.
        while (_taps.Peek() < now - 1)
        {
            _taps.Dequeue();
        }

        // Taps during a punch are counted but start no second one, and so make the next punch
        // stronger.
        if (_punch is { IsOver: false })
        {
            return;
        }

        // Four taps give an energy of 0.4, a height of 64 and (1.25 - 0.4) * 0.55 = 0.4675
        // seconds. From ten taps on it stays at 1, which means 160 and 0.1375 seconds.
        var energy = Math.Min(_taps.Count / TapsForFullHeight, 1);
        var seconds = (1.25f - energy) * 0.55f;
        // Sway and punch both move this node, so only one of them may run at a time.
        _idle?.Pause();
        _punch = Tweens.Sequence()
            .Append(Node.PunchPosition(new(0, MaxYOffset * energy, 0), seconds, Vibrato, energy))
            .Join(Node.ShakeRotation(10 * energy, seconds / 1.5f, Vibrato))
            .Call(() => _idle?.Play())
            .For(Node);
    }
}
