namespace Korvalith.Engine.Motion;

public static class Easing
{
    // Back swings that ease at both ends pull wider, so that half a swing looks like a whole one.
    private const float WiderSwing = 1.525f;

    public static float At(Ease ease, float t, float overshoot = 1.70158f)
    {
        if (ease == Ease.Linear)
        {
            return t;
        }

        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, t, overshoot),
            1 => 1 - In(family, 1 - t, overshoot),
            _ when t < 0.5f => In(family, t * 2, overshoot * WiderSwing) / 2,
            _ => 1 - (In(family, 2 - (t * 2), overshoot * WiderSwing) / 2),
        };
    }

    private static float In(int family, float t, float overshoot) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => 1 - MathF.Sqrt(Math.Max(0, 1 - (t * t))),
        5 => t * t * (((overshoot + 1) * t) - overshoot),
        _ => 1 - Bounce(1 - t),
    };

    // A ball that falls once and jumps three times, each jump lower.
    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Span = 2.75f;
        var (landing, height) = (t * Span) switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        t -= landing / Span;
        return (Steepness * t * t) + height;
    }
}
