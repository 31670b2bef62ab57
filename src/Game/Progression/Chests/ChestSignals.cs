using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Chests;

public static class ChestSignals
{
    /// <summary>Gives the player a chest.</summary>
    public sealed class GenerateChestRequest : SignalClassParam<string>
    {
        public SourceType SourceType { get; set; }
    }
}
