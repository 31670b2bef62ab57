using System.Globalization;

namespace Korvalith.Playthrough;

/// <param name="Minutes">How long the player stays, in one go or at each visit.</param>
/// <param name="Taps">Taps in a second.</param>
/// <param name="Days">Days of three visits each; 0 for one long sitting.</param>
/// <param name="Seed">Repeats the same luck.</param>
/// <param name="Month">Begins on its second day, for the events of that season.</param>
internal sealed record PlayOptions(double Minutes, double Taps, int Days, int Seed, int Month)
{
    private const double MinutesOfAVisit = 8;

    /// <summary>How far off the next goal may be. Who comes back later lets the night earn for him.</summary>
    public TimeSpan Patience => Days > 0 ? TimeSpan.FromMinutes(30) : TimeSpan.FromMinutes(6);

    public static PlayOptions Parse(string[] arguments)
    {
        var values = arguments.Chunk(2).ToDictionary(pair => pair[0], pair => double.Parse(pair[^1], CultureInfo.InvariantCulture));
        var days = (int)values.GetValueOrDefault("--days");
        var options = new PlayOptions(
            values.GetValueOrDefault("--minutes", days > 0 ? MinutesOfAVisit : 60),
            values.GetValueOrDefault("--taps", 4),
            days,
            (int)values.GetValueOrDefault("--seed", 1),
            (int)values.GetValueOrDefault("--month", 3));
        return values.Keys.FirstOrDefault(key => key is not ("--minutes" or "--taps" or "--days" or "--seed" or "--month")) is { } stranger
            ? throw new ArgumentException($"There is no option {stranger}")
            : options;
    }
}
