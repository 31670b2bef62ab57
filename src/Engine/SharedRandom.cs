namespace Korvalith.Engine;

/// <summary>
/// The one source that every draw of the game shares; seed it to repeat a game. Other threads, such as those of tests
/// running side by side, draw from sources of their own.
/// </summary>
public static class SharedRandom
{
    private const int FloatSteps = 1 << 24;

    [ThreadStatic]
    private static Random? _random;

    private static Random Source => _random ??= new Random();

    public static void Seed(int seed) => _random = new Random(seed);

    /// <summary>A uniform number between both ends, either of which can come up.</summary>
    public static float Range(float min, float max) =>
        (float)(min + ((double)max - min) * Source.Next(FloatSteps + 1) / FloatSteps);

    /// <summary>A uniform whole number from <paramref name="min"/> up to, not including, <paramref name="max"/>.</summary>
    public static int Range(int min, int max) => Source.Next(min, max);
}
