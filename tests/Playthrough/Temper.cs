namespace Korvalith.Playthrough;

/// <summary>How somebody plays: when he comes, how long he stays, and how busy his finger is.</summary>
/// <param name="Name">For the command line.</param>
/// <param name="Hours">The hours of the day at which he comes.</param>
/// <param name="Minutes">How long he stays.</param>
/// <param name="TapsPerSecond">While there is nothing else to press.</param>
/// <param name="TapsOnStage">The same at a concert, where a clock runs.</param>
/// <param name="Pays">Whether he spends real money now and then.</param>
/// <param name="IsGreen">Whether the game is new to him: he takes his time, looks beyond the studio only later, and tries a lost concert once more at once.</param>
internal sealed record Temper(string Name, int[] Hours, double Minutes, double TapsPerSecond, double TapsOnStage, bool Pays = false, bool IsGreen = false)
{
    public static readonly Temper[] Known =
    [
        new("visitor", [8, 13, 19], 5, 4, 4),
        new("devotee", [14, 20], 120, 4, 4, Pays: true),
        new("drummer", [12, 20], 15, 1, 3),
        new("newcomer", [19], 20, 2, 2, IsGreen: true),
        new("dreamer", [8, 13, 19], 8, 0.05, 1),
    ];

    /// <summary>What is new keeps everybody longer.</summary>
    public const double FirstMinutes = 60;

    public static Temper Find(string name) =>
        Array.Find(Known, temper => temper.Name == name) ?? throw new ArgumentException($"There is no player {name}, only {string.Join(", ", Known.Select(temper => temper.Name))}");
}
