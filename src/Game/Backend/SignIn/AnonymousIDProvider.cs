namespace Korvalith.Game.Backend.SignIn;

/// <summary>Lets the player in while nobody can be asked.</summary>
public sealed class AnonymousIDProvider : IIDProvider
{
    public string? Token => null;

    public IDProviderType IDProviderType => IDProviderType.anonymous;

    public UserID UserID { get; } = new("0", "anonymous");

    public void LogIn(Action<bool> callback) => callback(true);

    public void LogOut()
    {
    }
}
