namespace Korvalith.Engine.Platform;

/// <summary>The program's one log: everything may write to it, and the program decides at its start where the lines go.</summary>
public static class PlatformLog
{
    public static IPlatformLog Target { get; set; } = new TextLog(Console.Error);

    public static void Info(string line) => Target.Info(line);

    public static void Warning(string line) => Target.Warning(line);

    public static void Error(string line) => Target.Error(line);
}
