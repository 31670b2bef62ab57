namespace Korvalith.DevTools;

/// <summary>Something that happens when its keys are held together.</summary>
public sealed record KeyCheat(Action Action, string Description, params ConsoleKey[] Combination)
{
    // Which side's key was pressed has no name among the console's keys.
    public const ConsoleKey LeftShift = (ConsoleKey)160;
    public const ConsoleKey LeftControl = (ConsoleKey)162;

    /// <summary>Can't be undone, so the keys have to be pressed twice.</summary>
    public bool AsksFirst { get; init; }

    public string Keys => string.Join("+", Combination.Select(NameOf));

    public override string ToString() => $"{Description}: {Keys}";

    private static string NameOf(ConsoleKey key) => key switch
    {
        LeftShift => "LeftShift",
        LeftControl => "LeftControl",
        ConsoleKey.OemMinus => "Minus",
        _ => key.ToString(),
    };
}
