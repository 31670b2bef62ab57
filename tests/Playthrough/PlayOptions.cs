using System.Globalization;

namespace Korvalith.Playthrough;

/// <param name="Player">Who plays.</param>
/// <param name="Days">How long he comes back; 0 for one sitting.</param>
/// <param name="Seed">Repeats the same luck.</param>
/// <param name="Month">Begins in it, for the events of that season.</param>
/// <param name="Day">Of that month.</param>
/// <param name="Nights">At how many evenings he leaves the game alone instead.</param>
internal sealed record PlayOptions(Temper Player, int Days = 0, int Seed = 1, int Month = 3, int Day = 2, int Nights = 0)
{
    private static readonly string[] Names = ["--player", "--minutes", "--taps", "--days", "--seed", "--month", "--day", "--nights"];

    public static string Usage => $"Options, each with a value: {string.Join(", ", Names)}, or --random PRESSES [--seed N]. Players: {string.Join(", ", Temper.Known.Select(temper => temper.Name))}.";

    /// <summary>How far off the next goal may be. Who comes back later lets the night earn for him.</summary>
    public TimeSpan Patience => Days > 0 ? TimeSpan.FromMinutes(30) : TimeSpan.FromMinutes(6);

    public static PlayOptions Parse(string[] arguments)
    {
        var values = arguments.Chunk(2).ToDictionary(pair => pair[0], pair => pair[^1]);
        if (values.Keys.FirstOrDefault(key => !Names.Contains(key)) is { } stranger)
        {
            throw new ArgumentException($"There is no option {stranger}");
        }

        var days = (int)Number("--days", 0);
        var player = Temper.Find(values.GetValueOrDefault("--player", "visitor"));
        player = player with
        {
            Minutes = Number("--minutes", days > 0 ? player.Minutes : Temper.FirstMinutes),
            TapsPerSecond = Number("--taps", player.TapsPerSecond),
            TapsOnStage = Number("--taps", player.TapsOnStage),
        };
        return new PlayOptions(player, days, (int)Number("--seed", 1), (int)Number("--month", 3), (int)Number("--day", 2), (int)Number("--nights", 0));

        double Number(string name, double otherwise) => values.TryGetValue(name, out var text) ? double.Parse(text, CultureInfo.InvariantCulture) : otherwise;
    }
}
