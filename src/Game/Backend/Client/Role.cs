namespace Korvalith.Game.Backend.Client;

/// <summary>What the backend lets an account do.</summary>
public enum Role
{
    Player,
    Tester,
}
