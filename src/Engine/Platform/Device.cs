using R3;

namespace Korvalith.Engine.Platform;

/// <summary>The device in the hands of the program that owns the window.</summary>
public sealed class Device(string language, Action<string> openUrl) : IDevice
{
    private readonly Subject<bool> _paused = new();
    private readonly Subject<Unit> _quitting = new();

    public string Language => language;

    public Observable<bool> Paused => _paused;

    public Observable<Unit> Quitting => _quitting;

    public void OpenUrl(string address) => openUrl(address);

    public void Pause(bool paused) => _paused.OnNext(paused);

    /// <summary>The last thing that the game hears: pause first, and run a frame that saves.</summary>
    public void Quit() => _quitting.OnNext(Unit.Default);
}
