/*
 * Vouches without asking anyone: the id is taken from AuthHelper at construction, and LogIn calls
 * back with success before it returns.
 */
namespace Korvalith.Game.Backend.SignIn;

/// <summary>Knows the player by the device.</summary>
public sealed class DeviceIDProvider(AuthHelper device) : IIDProvider
{
    public string? Token => null;

    public IDProviderType IDProviderType => IDProviderType.device;

    public UserID UserID { get; } = new(device.DeviceId, "anonymousByDevice");

    public void LogIn(Action<bool> callback) => callback(true);

    public void LogOut()
    {
    }
}
