using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;

namespace Korvalith.LocalServices.Backend;

/// <summary>Connects the game to the backend that the stored settings name, or else to the stand-in.</summary>
public static class BackendChoice
{
    /// <summary>The full address of a backend's configuration document; empty for the stand-in.</summary>
    public const string AddressKey = "BackendAddress";

    public static BackendConnection Connect(IPreferences preferences, StandInBackend standIn) =>
        preferences.GetString(AddressKey) is { Length: > 0 } address ? BackendConnection.To(address) : Connect(standIn);

    public static BackendConnection Connect(StandInBackend standIn) =>
        new("http://localhost/config.json", () => new InProcessHandler(standIn), () => true) { IsOnThisDevice = true };
}
