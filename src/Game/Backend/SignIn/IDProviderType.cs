namespace Korvalith.Game.Backend.SignIn;

/// <summary>Who vouches for the player. The names go to the backend, the numbers into the stored settings.</summary>
public enum IDProviderType
{
    google,
    apple,
    device,
    dummy,
    anonymous,
}
