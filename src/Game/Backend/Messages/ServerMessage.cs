/*
 * Describes versions and scores with defaults that can be read before the backend has supplied
 * anything.
 */
namespace Korvalith.Game.Backend.Messages;

/// <summary>Answers of the backend in the game's own terms.</summary>
public static partial class ServerMessage
{
    public sealed class ClientInfo
    {
        /// <summary>
        /// Starts at -1 for both parts, so a version that was never given can't be mistaken for
        /// 0.0.
        /// </summary>
        public GameDataVersion GameDataVersion { get; init; } = new() { Major = -1, Minor = -1 };
        public ClientVersion LastClientVersion { get; init; } = new();
    }

    /// <summary>The latest versions in the two stores.</summary>
    public sealed class ClientVersion
    {
        public string AndroidVersion { get; init; } = "";
        public string AppleVersion { get; init; } = "";

        public override string ToString() => $"Android {AndroidVersion}; Apple: {AppleVersion}";
    }

    public sealed class LeaderBoardScoreData
    {
        public int ConcertScore { get; init; }
        public int ManagerScore { get; init; }
        public int PrestigeScore { get; init; }
        public int AvatarItemScore { get; init; }
        /// <summary>
        /// Added up from the parts at each read, so it can't disagree with them: 10, 20, 30 and 5
        /// give 65.
        /// </summary>
        public int TotalScore => ConcertScore + ManagerScore + PrestigeScore + AvatarItemScore;
    }
}
