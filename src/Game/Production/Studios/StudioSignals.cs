namespace Korvalith.Game.Production.Studios;

public static class StudioSignals
{
    /// <summary>Whatever shows studios reads their state again.</summary>
    public sealed class StudioUpdated;
}
