namespace Korvalith.Game.Profile.Avatar.Figure;

/// <summary>Where an avatar stands, which decides how it moves.</summary>
public enum AnimationType
{
    Default = 0,
    Concert = 1,
    Studio = 2,
}
