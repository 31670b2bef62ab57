/*
 * Signs a player in through INetworkDataService and keeps the resulting token, its expiry
 * countdown and the last known client info. TryLogIn starts an attempt, whose answer goes through
 * Finish to CheckLogInData; that stores an accepted token and then publishes the result.
 * IdentificationService calls ResetLoginData whenever a provider is accepted, which voids an
 * attempt still under way. When the countdown runs out, LoginTokenExpired is fired, and IsOver
 * lets IdentificationRule decide whether to identify the player again.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Signs the identified player in to the backend and watches how long the sign-in lasts.</summary>
public sealed class AuthenticationService : IDisposable
{
    private readonly INetworkDataService _network;
    private readonly DataManager _dataManager;
    private readonly TimeService _time;
    private readonly AuthHelper _device;
    private readonly SignalBus _signalBus;
    private readonly RealTimeTimer _expiration;
    private readonly DebugSettings? _debugSettings;
    private readonly Subject<bool> _results = new();
    private readonly ReactiveProperty<bool> _isInProcess = new();
    /// <summary>
    /// Number of the current attempt, raised by TryLogIn and ResetLoginData alike; an answer
    /// carrying an older number is dropped.
    /// </summary>
    private int _attempt;
    /// <summary>
    /// Whether the token was still unexpired when it arrived; without this, IsOver couldn't tell a
    /// session that ran out from one that was never valid.
    /// </summary>
    private bool _wasGood;

    public AuthenticationService(
        INetworkDataService network,
        DataManager dataManager,
        TimeService time,
        AuthHelper device,
        SignalBus signalBus,
        RealTimeTimer expiration,
        DebugSettings? debugSettings = null)
    {
        _network = network;
        _dataManager = dataManager;
        _time = time;
        _device = device;
        _signalBus = signalBus;
        _expiration = expiration;
        _debugSettings = debugSettings;
    }

    /// <summary>One value for every finished attempt; playing anonymously counts as a success.</summary>
    public Observable<bool> AuthenticationResultObservable => _results;

    public ReadOnlyReactiveProperty<bool> AuthenticationInProcess => _isInProcess;

    public LoginToken LoginData { get; private set; } = LoginToken.Empty;

    public ServerMessage.ClientInfo ClientInfo { get; private set; } = new();

    /// <summary>
    /// Compared with the clock on each read, so it can turn false without any signal being raised.
    /// </summary>
    public bool Authenticated => LoginData.Expiration > _time.RealNowDateTime;

    /// <summary>The sign-in has come to its end. One that was over when it came tells of a wrong clock, and a new one would be no better.</summary>
    public bool IsOver => _wasGood && !Authenticated;

    /// <summary>Learns what the backend holds for this build; without an answer the last one stays.</summary>
    public void TryGetClientInfo(Action done) => _network.GetClientInfoData(info =>
    {
        ClientInfo = info ?? ClientInfo;
        done();
    });

    public void TryLogIn(IDProviderType type, string? token, string? advertisingId)
    {
        _isInProcess.Value = true;
        var attempt = ++_attempt;
        switch (type)
        {
            case IDProviderType.anonymous:
                Finish(true, LoginToken.Empty, "Anonymous mode!");
                break;
            case IDProviderType.device:
                _network.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(_device, advertisingId), Finish);
                break;
            default:
                // The dummy's token travels as a google one, because the dummy type is known to
                // the game's providers and not meant as a social system here.
                var system = type == IDProviderType.dummy ? IDProviderType.google : type;
                _network.SendSocialLogin(NetworkDataBuilder.CreateSocialClientLoginData(_device, system, token, advertisingId), Finish);
                break;
        }

        // The player may be identified anew while an answer is on its way; it is then somebody else's.
        void Finish(bool succeeded, LoginToken login, string message)
        {
            // If attempt 1 is pending and ResetLoginData raises the counter to 2, the answer to 1
            // ends here: no token is stored and no result is published.
            if (attempt == _attempt)
            {
                CheckLogInData(succeeded, login, message);
            }
        }
    }

    public void ResetLoginData()
    {
        // Raising the counter makes a pending answer stale, so it can't bring back the token
        // cleared below; the flag must be cleared here because that answer won't do it.
        _attempt++;
        _isInProcess.Value = false;
        LoginData = LoginToken.Empty;
        _wasGood = false;
        _dataManager.ResetLoginToken();
    }

    public void Dispose()
    {
        _expiration.Dispose();
        _results.Dispose();
        _isInProcess.Dispose();
    }

    private void CheckLogInData(bool succeeded, LoginToken login, string message)
    {
        // The debug switch turns even an accepted login into a failure; with no debug settings the
        // comparison is null != true, which leaves the backend's verdict as it is.
        var isSignedIn = succeeded && _debugSettings?.GetCrashLogin() != true;
        new Log().Auth(2).Custom("Login to backed result " + (isSignedIn ? "SUCCESS" : $"FAILED ({message})")).PrintLog();
        if (isSignedIn)
        {
            LogInSuccess(login);
        }
        else
        {
            new Log().Auth(3).Custom("Log In failed!").PrintLog();
        }

        // Cleared after the token is stored and before the result goes out, so result subscribers
        // find the attempt finished and LoginData current.
        _isInProcess.Value = false;
        _results.OnNext(isSignedIn);
    }

    private void LogInSuccess(LoginToken login)
    {
        new Log().Auth(3).Custom("Log In successful! AccountId = " + login.AccountId).PrintLog();
        LoginData = login;
        // Must follow the assignment above, since Authenticated reads LoginData. A token expiring
        // at 12:00 that arrives at 11:00 gives true; one that arrives at 12:05 gives false.
        _wasGood = Authenticated;
        _dataManager.SaveLoginToken(login);
        // Removed before it is added again, so that a second sign-in doesn't leave the handler
        // attached twice.
        _expiration.TimeChanged -= ExpirationTimeChanged;
        _expiration.Initialize(new DateTimeOffset(login.Expiration).ToUnixTimeSeconds());
        _expiration.TimeChanged += ExpirationTimeChanged;
    }

    private void ExpirationTimeChanged(long secondsLeft)
    {
        if (secondsLeft <= 0)
        {
            // Detaching first limits the expiry signal to one per sign-in, even if the timer goes
            // on reporting zero or less.
            _expiration.TimeChanged -= ExpirationTimeChanged;
            _signalBus.Fire<AuthenticationSignals.LoginTokenExpired>();
        }
    }
}
