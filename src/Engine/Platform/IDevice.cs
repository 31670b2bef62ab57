using R3;

namespace Korvalith.Engine.Platform;

/// <summary>The machine as the game sees it.</summary>
public interface IDevice
{
    /// <summary>The two-letter code of the system's language.</summary>
    string Language { get; }

    /// <summary>Tells true when the player leaves the running game and false on every return.</summary>
    Observable<bool> Paused { get; }

    /// <summary>Tells once that the program is about to end.</summary>
    Observable<Unit> Quitting { get; }

    /// <summary>Opens an address in the player's browser.</summary>
    void OpenUrl(string address);
}
