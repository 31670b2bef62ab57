/*
 * Runs a puppet in an endless cycle: an idle animation for a random time, one special, then Play
 * calls itself with a new draw. _loop holds the sequence that drives the cycle, so whatever takes
 * over the puppet has to kill it first. Keep does so to hold one animation until Initialize starts
 * a cycle again.
 */
using Korvalith.Engine;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>Keeps a figure moving: a long while idly, then once in a special way, and over again.</summary>
public sealed class AvatarAnimationView(Puppet figure) : Component
{
    private const float MinAnimationTimeScale = 1;
    private const float AnimationTimeScaleMultiplier = 0.3f;

    private static readonly Habit OnStage = new(["Dance1", "Dance2"], ["Dance1", "Dance2", "Dance3"], 20, 30);
    private static readonly Habit Elsewhere = new(["StudioIdle1"], ["StudioIdle2"], 5, 10);

    private Tween? _loop;

    public void Initialize(AnimationType animationType) => Play(animationType == AnimationType.Concert ? OnStage : Elsewhere);

    /// <summary>Does one thing and nothing else.</summary>
    public void Keep(string animation)
    {
        _loop?.Kill();
        figure.Play(animation, loops: true);
    }

    /// <summary>
    /// Never slower than normal: 3 gives 0.9 and is raised to 1, while 5 gives 1.5.
    /// </summary>
    public void SetSpeed(int speed) => figure.TimeScale = Math.Max(MinAnimationTimeScale, speed * AnimationTimeScaleMultiplier);

    public void Clear()
    {
        _loop?.Kill();
        // The next user of a pooled puppet must not inherit the speed.
        figure.TimeScale = 1;
    }

    protected override void OnDestroyed() => _loop?.Kill();

    private void Play(Habit habit)
    {
        // Drawn before the sequence is built, since its duration sets the second wait; an unknown
        // name is only warned about and the cycle goes on.
        var special = Pick(habit.Specials);
        if (figure.DurationOf(special) <= 0)
        {
            PlatformLog.Warning($"There is no animation with name {special}");
        }

        _loop?.Kill();
        figure.Play(Pick(habit.Idles), loops: true);
        _loop = Tweens.Sequence()
            .Wait(SharedRandom.Range(habit.MinIdleSeconds, habit.MaxIdleSeconds))
            .Call(() => figure.Play(special, loops: true))
            .Wait(figure.DurationOf(special))
            .Call(() => Play(habit));
    }

    private static string Pick(string[] names) => names[SharedRandom.Range(0, names.Length)];

    private sealed record Habit(string[] Idles, string[] Specials, int MinIdleSeconds, int MaxIdleSeconds);
}
