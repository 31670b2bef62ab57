using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Chests;

public static class ChestSignals
{
    public abstract class ChestSignalClassParam : SignalClassParam<string>
    {
        public string? ChestId => Param;
    }

    /// <summary>Gives the player a chest and opens it.</summary>
    public sealed class GenerateChestRequest : ChestSignalClassParam
    {
        public SourceType SourceType { get; set; }

        /// <summary>Whether the player has the chest already and it is only opened.</summary>
        public bool IsHeld { get; init; }

        /// <summary>Whether it waits until the player is free, or until the sender has shown something and asks for the held chest.</summary>
        public bool OpensLater { get; init; }
    }

    /// <summary>The player has taken what was in the chest.</summary>
    public sealed class CollectChestRequest : ChestSignalClassParam;

    public sealed class Collected : ChestSignalClassParam
    {
        public IReadOnlyList<RewardItem> RewardItems { get; init; } = [];

        public SourceType SourceType { get; init; }
    }

    /// <summary>The player takes the chest of the concert that was won.</summary>
    public sealed class ShowConcertChestRequest(string chestId)
    {
        public string ChestId { get; } = chestId;
    }
}
