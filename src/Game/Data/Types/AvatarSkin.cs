namespace Korvalith.Game.Data.Types;

/// <summary>The base skin of an avatar.</summary>
public enum AvatarSkin
{
    Black = 0,
    White = 1,
}
