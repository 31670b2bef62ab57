using System.Diagnostics;
using System.Net;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Backend;

/// <summary>
/// Carries a request to a worker and its answer back to the main thread, and keeps what every answer tells: the log,
/// whether the backend responds, whether the sign-in is still good, and the report of a failure.
/// </summary>
internal sealed class BackendCalls(SignalBus signalBus, BackendConnection connection, DebugSettings? debugSettings)
{
    private static readonly TimeSpan ReconnectPause = TimeSpan.FromSeconds(30);
    private static readonly BackendCall InitServices = new("[InitServices]", "Init Services");
    private static readonly BackendCall ResumeServices = new("[InitServices (WithLoginToken)]", "Init Services");

    private readonly bool _logMessages = debugSettings is null || (debugSettings.IsDebugSettingsEnabled && !debugSettings.GetServerVerboseLogsOff());
    private readonly ReactiveProperty<bool> _isReconnecting = new(false);
    private StrovenixService _backend = new(connection);
    private bool _isConnecting;
    private long _connectedAt;

    public ReactiveProperty<bool> IsAuthorized { get; } = new(false);

    public ReactiveProperty<bool> IsServerResponding { get; } = new(false);

    public bool IsSignedIn => !IsOffline && _backend.IsAuthorized;

    private static TimeProvider Time => ObservableSystem.DefaultTimeProvider;

    private bool IsOffline => debugSettings?.GetServerOfflineMode() == true;

    /// <summary>Learns where the services are; until that has succeeded every other call fails.</summary>
    public void Connect()
    {
        _isConnecting = true;
        _connectedAt = Time.GetTimestamp();
        Send(
            InitServices,
            async backend => (await backend.InitServices(connection.ConfigurationAddress)).With(Unit.Default),
            _ =>
            {
                _isConnecting = false;
                _isReconnecting.Value = false;
            },
            connection.ConfigurationAddress);
    }

    /// <summary>Starts anew with an earlier sign-in; what still runs for the present one ends as it may.</summary>
    public void Resume(LoginToken loginToken, Action<bool>? callback)
    {
        _backend.LogOut();
        _backend = new StrovenixService(connection);
        _isConnecting = true;
        _connectedAt = Time.GetTimestamp();
        Send(
            ResumeServices,
            async backend => (await backend.InitServices(connection.ConfigurationAddress, loginToken)).With(Unit.Default),
            answer =>
            {
                _isConnecting = false;
                callback?.Invoke(answer.IsSuccessed);
            },
            connection.ConfigurationAddress);
    }

    /// <param name="call">What is asked.</param>
    /// <param name="request">Runs on a worker and must not touch the game.</param>
    /// <param name="finish">Runs on the main thread, whatever came of the request.</param>
    /// <param name="parameter">What the log may tell of the request: never a token, a receipt or a whole document.</param>
    public void Send<T>(BackendCall call, Func<StrovenixService, Task<StrovenixResponse<T>>> request, Action<StrovenixResponse<T>> finish, string? parameter = null)
    {
        if (IsOffline)
        {
            var refusal = new StrovenixResponse<T>(default, false, "Server is offline", HttpStatusCode.InternalServerError) { IsException = true };
            Finish(call, refusal, finish, TimeSpan.Zero, call.ReportsAnswer);
            return;
        }

        ReconnectWhenDue();
        if (call.AwaitsAddresses && _isReconnecting.Value)
        {
            _isReconnecting.Where(isReconnecting => !isReconnecting).Take(1).Subscribe(_ => Send(call, request, finish, parameter));
            return;
        }

        LogRequest(call, parameter);
        var start = Stopwatch.GetTimestamp();
        var backend = _backend;
        Background.Ask(() => request(backend)).Subscribe(
            answer => Finish(call, answer, finish, Stopwatch.GetElapsedTime(start), call.ReportsAnswer),
            end =>
            {
                if (end.Exception is { } problem)
                {
                    var answer = new StrovenixResponse<T>(default, false, problem.Message, HttpStatusCode.NotAcceptable) { IsException = true };
                    Finish(call, answer, finish, Stopwatch.GetElapsedTime(start), call.ReportsException);
                }
            });
    }

    private void ReconnectWhenDue()
    {
        if (!_backend.IsInitialized && !_isConnecting && Time.GetElapsedTime(_connectedAt) > ReconnectPause)
        {
            _isReconnecting.Value = true;
            Connect();
        }
    }

    private void Finish<T>(BackendCall call, StrovenixResponse<T> answer, Action<StrovenixResponse<T>> finish, TimeSpan elapsed, bool isReported)
    {
        if (answer.WasSent)
        {
            IsServerResponding.Value = answer is { IsException: false, StatusCode: < HttpStatusCode.InternalServerError };
        }

        LogAnswer(call, answer);
        // A sign-in that is no longer good, or not there yet, is renewed without the player's doing, so it is no news.
        var isRenewed = answer.StatusCode == HttpStatusCode.Unauthorized && !call.SignsIn;
        if (!answer.IsSuccessed && isReported && !isRenewed)
        {
            signalBus.Fire(new NetworkSignals.NetworkErrorOccured(call.Origin, answer.ErrorMessage, answer.StatusCode, elapsed));
        }

        if (call.TracksSignIn && (answer.IsSuccessed || answer.StatusCode == HttpStatusCode.Unauthorized))
        {
            IsAuthorized.Value = answer.IsSuccessed;
        }

        finish(answer);
    }

    private void LogRequest(BackendCall call, string? parameter)
    {
        if (_logMessages)
        {
            new Log().Network().Strovenix().Custom($"TO-SERVER-> {call.Tag}{(parameter is null ? "" : "\nParam: " + parameter)}").PrintLog();
        }
    }

    private void LogAnswer(BackendCall call, StrovenixResponse answer)
    {
        if (_logMessages)
        {
            new Log().Network().Strovenix().Custom($"FROM-SERVER-> {call.Tag} {(int)answer.StatusCode} : {answer.StatusCode}").PrintLog();
        }

        if (!answer.IsSuccessed)
        {
            new Log().Network().Strovenix().Custom(answer.ErrorMessage).PrintError();
        }
    }
}

/// <summary>How one kind of request is named and what follows from its answer.</summary>
/// <param name="Tag">Names the request in the log.</param>
/// <param name="Origin">Names the backend service in error reports.</param>
internal sealed record BackendCall(string Tag, string Origin)
{
    /// <summary>Whether a failed answer is announced, so that the player may hear of it.</summary>
    public bool ReportsAnswer { get; init; } = true;

    /// <summary>Whether it is announced that no answer came at all.</summary>
    public bool ReportsException { get; init; } = true;

    /// <summary>Whether the answer tells if the sign-in is still good.</summary>
    public bool TracksSignIn { get; init; }

    /// <summary>
    /// Whether the request waits while the addresses are asked for anew, instead of failing. A start doesn't: it would hold up play.
    /// </summary>
    public bool AwaitsAddresses { get; init; }

    /// <summary>Whether the request is the sign-in itself.</summary>
    public bool SignsIn { get; init; }
}
