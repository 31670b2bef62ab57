using R3;

namespace Korvalith.Game.Backend.Achievements;

/// <summary>Which steps of the game's achievements the player has collected.</summary>
public interface IAchievements
{
    IReadOnlyCollection<string> GetCollectedAchievementRewards();

    /// <summary>Tells after every collection, reset and load.</summary>
    Observable<Unit> CollectedAchievementsSubject { get; }
}
