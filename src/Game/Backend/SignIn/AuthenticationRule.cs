/*
 * Turns published identities into sign-in attempts, and failed attempts into LoginToBackendFailed
 * signals. Each accepted identity first asks for the client info, with LogIn as the callback.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Signs in whoever is identified first as soon as the backend is there, later ones once it is settled who plays, and asks for another identification after the first failures.</summary>
public sealed class AuthenticationRule(
    IdentificationService identification, AuthenticationService authentication, AdsIDService ads, AuthHelper device, INetworkDataService backend, SignalBus signalBus)
    : DisposableService, IGameRule, IInitializable
{
    private const int MAXFailedLoginAttemptsBeforeOffline = 3;
    private static readonly TimeSpan AuthResourcesUpdateTimeOut = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan LastAttemptPause = TimeSpan.FromSeconds(10);

    public void Initialize()
    {
        // Each of the first three failures fires the signal. The third also ends the sequence,
        // which lets TakeLast pass it on for one more signal ten seconds later. Successes in
        // between don't reset the count.
        var failures = authentication.AuthenticationResultObservable.Where(succeeded => !succeeded).Take(MAXFailedLoginAttemptsBeforeOffline);
        failures.Subscribe(_ => signalBus.Fire<NetworkSignals.LoginToBackendFailed>()).AddTo(this);
        failures.TakeLast(1).Delay(LastAttemptPause).Subscribe(_ => signalBus.Fire<NetworkSignals.LoginToBackendFailed>()).AddTo(this);
        // The number tells a provider published again from the same publication arriving twice.
        var publications = identification.IDProviderProperty.Where(provider => provider is not null).Select((provider, number) => (Provider: provider!, Number: number));
        // An anonymous player needs no backend and passes at once; others wait until it responds.
        var first = publications
            .CombineLatest(backend.IsServerRespondingReactiveProperty, (latest, isResponding) => (Latest: latest, IsReady: isResponding || latest.Provider.IDProviderType == IDProviderType.anonymous))
            .Where(state => state.IsReady)
            .Take(1)
            .Select(state => state.Latest)
            .DelayFrame(1);
        // One publication can arrive by both paths: provider A, number 0, passes at once and again
        // after three quiet seconds, and the repeat is dropped.
        Observable.Merge(first, publications.Debounce(AuthResourcesUpdateTimeOut))
            .DistinctUntilChanged()
            .Subscribe(_ => authentication.TryGetClientInfo(LogIn))
            .AddTo(this);
    }

    private void LogIn()
    {
        new Log().Auth(1)
            .Custom($"Try login to backend with next data:\nDeviceId: {device.DeviceId}; User id: {identification.UserReactiveProperty.CurrentValue?.Id}; Auth System: {identification.ProviderType}; ")
            .PrintLog();
        // Reads the identity now, so a provider that changed in the meantime is the one signed in.
        authentication.TryLogIn(identification.ProviderType, identification.GetToken(), ads.AdsIDProperty.Value);
    }
}
