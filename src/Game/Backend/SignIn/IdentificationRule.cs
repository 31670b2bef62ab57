using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Identifies the player at the start, on request, and again as long as the backend doesn't know him.</summary>
public sealed class IdentificationRule(
    IdentificationService identification, AuthenticationService authentication, INetworkDataService backend, NetworkController network, SignalBus signalBus,
    TimeService time)
    : DisposableService, IGameRule, IInitializable
{
    private static readonly TimeSpan StartDelay = TimeSpan.FromMilliseconds(2);
    private static readonly TimeSpan RestoreSettleTime = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan BetweenAttempts = TimeSpan.FromMinutes(1);

    public void Initialize()
    {
        On<IdentificationSignals.SocialLoginRequest>(LogInWithSocial);
        On<IdentificationSignals.SocialLogoutRequest>(LogOutFromSocial);
        On<NetworkSignals.LoginToBackendFailed>(TryAgain);
        Observable.Merge(
                signalBus.GetStream<AuthenticationSignals.LoginTokenExpired>().AsUnitObservable(),
                backend.IsAuthorizedReactiveProperty.Skip(1).AsUnitObservable(),
                BecomesTrue(backend.IsServerRespondingReactiveProperty),
                BecomesTrue(network.IsInternetActiveReactiveProperty),

                // A gateway may refuse sign-ins for a while and seem sound otherwise.
                Observable.Interval(BetweenAttempts))
            .Debounce(RestoreSettleTime)
            .Where(_ => CanRestore)
            .Subscribe(_ => identification.RestoreID())
            .AddTo(this);
        // What the player does first after a long sleep counts in a contest only once the backend knows him again.
        time.Returned.Where(_ => authentication.IsOver && CanRestore).Subscribe(_ => identification.RestoreID()).AddTo(this);
        Observable.Timer(StartDelay).Subscribe(_ => identification.RequestID()).AddTo(this);
    }

    private bool CanRestore => (!backend.IsAuthorizedReactiveProperty.CurrentValue || authentication.IsOver)
        && network.IsInternetActive
        && !identification.IdentificationInProcess.CurrentValue
        && !authentication.AuthenticationInProcess.CurrentValue;

    private static Observable<Unit> BecomesTrue(ReadOnlyReactiveProperty<bool> property) => property.Skip(1).Where(value => value).AsUnitObservable();

    private void On<TSignal>(Action action)
        where TSignal : class => signalBus.GetStream<TSignal>().Subscribe(_ => action()).AddTo(this);

    private void LogInWithSocial()
    {
        if (identification.CanIdentifyInSocial())
        {
            identification.IdentifyWithSocial();
        }
    }

    private void LogOutFromSocial()
    {
        if (identification.IsAuthenticatedWithSocial())
        {
            identification.IdentifyWithDevice();
        }
    }

    // A backend that was out of order for a moment must not cost the player the chosen account.
    private void TryAgain()
    {
        if (identification.IsAuthenticatedWithSocial())
        {
            identification.RestoreID();
        }
        else
        {
            identification.IdentifyWithDevice();
        }
    }
}
