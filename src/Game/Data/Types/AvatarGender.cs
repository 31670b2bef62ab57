namespace Korvalith.Game.Data.Types;

/// <summary>The gender of an avatar.</summary>
public enum AvatarGender
{
    Male = 0,
    Female = 1,
}
