namespace Korvalith.Game.Events.Casino;

internal static class Multipliers
{
    /// <summary>The next one in the row, and the first after the last and after a stranger.</summary>
    public static int After(this int[] multipliers, int current) =>
        multipliers.ElementAtOrDefault((Array.IndexOf(multipliers, current) + 1) % Math.Max(1, multipliers.Length));
}
