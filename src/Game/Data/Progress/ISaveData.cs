namespace Korvalith.Game.Data.Progress;

/// <summary>What the progress keeps of one owned thing.</summary>
public interface ISaveData
{
    /// <summary>The settings record that the thing was made from; for quests their own unique id.</summary>
    string? Id { get; }
}
