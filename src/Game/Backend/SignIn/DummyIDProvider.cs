/*
 * Imitates a social sign-in by pausing game time, waiting three seconds and then succeeding with a
 * fixed user.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Plays a slow social sign-in for developers without an account.</summary>
public sealed class DummyIDProvider(SignalBus signalBus) : IIDProvider
{
    private static readonly TimeSpan LogInTime = TimeSpan.FromSeconds(3);

    public string Token => "dummy-sign-in";

    public IDProviderType IDProviderType => IDProviderType.dummy;

    public UserID? UserID { get; private set; }

    public void LogIn(Action<bool> callback)
    {
        signalBus.Fire<TimeSignals.PauseTimeRequest>();
        Observable.Timer(LogInTime).Subscribe(_ =>
        {
            // Set before the callback, because IdentificationService treats a success without a
            // UserID as a failure. It stays set after LogOut, which does nothing.
            UserID = new UserID("dummy", "dummy");
            signalBus.Fire<TimeSignals.UnpauseTimeRequest>();
            callback(true);
        });
    }

    public void LogOut()
    {
    }
}
