namespace Korvalith.Playthrough;

/// <summary>How somebody plays: when he comes, how long he stays, and how busy his finger is.</summary>
/// <param name="Name">For the command line.</param>
/// <param name="Hours">The hours of the day at which he comes.</param>
/// <param name="Minutes">How long he stays.</param>
/// <param name="TapsPerSecond">While there is nothing else to press.</param>
/// <param name="Pays">Whether he spends real money now and then.</param>
internal sealed record Temper(string Name, int[] Hours, double Minutes, double TapsPerSecond, bool Pays = false)
{
    public static readonly Temper[] Known =
    [
        new("visitor", [8, 13, 19], 5, 4),
        new("devotee", [14, 20], 120, 4, Pays: true),
        new("drummer", [12, 20], 15, 1),
        new("dreamer", [8, 13, 19], 8, 0.05),
    ];

    /// <summary>What is new keeps everybody longer.</summary>
    public const double FirstMinutes = 60;

    public static Temper Find(string name) =>
        Array.Find(Known, temper => temper.Name == name) ?? throw new ArgumentException($"There is no player {name}, only {string.Join(", ", Known.Select(temper => temper.Name))}");
}
