/*
 * Holds the tweens that no sequence has taken over and advances each one in the stage's tween
 * phase. A tween leaves the list once it is over, so a kept one stays after it completes.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Motion;

/// <summary>Moves every tween that stands on its own, once a frame.</summary>
internal sealed class TweenRunner
{
    private readonly LiveList<Tween> _tweens = new();
    private readonly Stage _stage;

    public TweenRunner(Stage stage)
    {
        _stage = stage;
        stage.On(FramePhase.Tweens, Advance);
    }

    public int Count => _tweens.Count;

    public void Add(Tween tween) => _tweens.Add(tween);

    public void Remove(Tween tween) => _tweens.Remove(tween);

    /// <summary>
    /// Only marks the tweens as over; the next frame drops them. A child of a sequence is not in
    /// this list.
    /// </summary>
    public void KillTarget(object target) => _tweens.Walk(target, static (tween, target) =>
    {
        if (Equals(tween.Target, target))
        {
            tween.Kill();
        }
    });

    private void Advance(float seconds) => _tweens.Walk((Runner: this, Seconds: seconds), static (tween, frame) =>
    {
        try
        {
            tween.Advance(frame.Seconds);
        }
        catch (Exception problem)
        {
            // A tween that throws is dropped, and the stage's guard gets the exception.
            tween.Kill();
            frame.Runner._stage.Guard(() => throw problem);
        }

        if (tween.IsOver)
        {
            frame.Runner._tweens.Remove(tween);
        }
    });
}
