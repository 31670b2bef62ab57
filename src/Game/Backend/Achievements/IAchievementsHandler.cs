namespace Korvalith.Game.Backend.Achievements;

/// <summary>Mirrors the game's achievements to the platform's games service.</summary>
public interface IAchievementsHandler
{
    /// <summary>Runs after every sign-in to the platform.</summary>
    void Initialize();
}
