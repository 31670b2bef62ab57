namespace Korvalith.Game.Production.Concerts;

public static class ConcertSignals
{
    /// <summary>Whatever shows concerts reads their state again.</summary>
    public sealed class ConcertUpdated;
}
