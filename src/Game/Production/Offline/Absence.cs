namespace Korvalith.Game.Production.Offline;

/// <param name="Seconds">How long the player was away.</param>
/// <param name="IsAtStart">Whether the program was closed meanwhile.</param>
public readonly record struct Absence(double Seconds, bool IsAtStart);
