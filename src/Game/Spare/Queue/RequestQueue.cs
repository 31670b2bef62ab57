/*
 * Keeps requests in a list and lets one at a time out through the transport that fits its type.
 * New requests and a tick each second call TrySendNextRequest, which picks one, stores it in
 * _current and starts a time limit. The transport's signal, or GiveUp when time runs out, ends in
 * Answer, which frees the queue and calls the request's callback. While _current is set, nothing
 * else is sent.
 */
using System.Text.Json;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using R3;

namespace Korvalith.Game.Backend.Queue;

/// <summary>Sends requests one by one: urgent ones first, and none while the internet is away. Every request is answered in the end.</summary>
public sealed class RequestQueue : DisposableService
{
    public const int REQUEST_TIME_OUT = 20;

    private static readonly TimeSpan TimeBetweenSending = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Requests whose address ends in none of these are ordinary.
    /// </summary>
    private static readonly (string Url, RequestSendingType Type)[] NotOrdinary =
    [
        (BackendAPIContainer.SAVE_PLAYER_DATA_URL, RequestSendingType.FixedTime),
        (BackendAPIContainer.SEND_EVENTS_URL, RequestSendingType.FixedTime),
        (BackendAPIContainer.PAYMENT_CHECK, RequestSendingType.TopPriority),
        (BackendAPIContainer.DEVICE_LOGIN, RequestSendingType.TopPriority),
        (BackendAPIContainer.OAUTH_LOGIN, RequestSendingType.TopPriority),
        (BackendAPIContainer.USER_LOGIN, RequestSendingType.TopPriority),
        (BackendAPIContainer.LOAD_PLAYER_DATA_URL, RequestSendingType.TopPriority),
    ];

    private readonly NetworkController _network;
    private readonly IRequestTransport[] _transports;
    private readonly List<ClientMessage.BaseRequestData> _requests = [];
    /// <summary>
    /// Holds the time limit of the current request; assigning a new value disposes the old timer.
    /// </summary>
    private readonly SerialDisposable _timeout = new();
    /// <summary>
    /// The request being waited for. It also stays in _requests until it is answered.
    /// </summary>
    private ClientMessage.BaseRequestData? _current;

    public RequestQueue(SignalBus signals, NetworkController network, BackendConnection connection)
    {
        _network = network;
        _transports = [new HttpRequestTransport(signals, connection), new SocketTransport(signals)];
        _timeout.AddTo(this);
        signals.GetStream<NetworkSignals.SendRequest>().Subscribe(signal => AddRequestToQueue(signal.RequestData)).AddTo(this);
        signals.GetStream<NetworkSignals.MessageReceivedSignal>().Subscribe(Answer).AddTo(this);
        signals.GetStream<ProgressSignals.ReplacePlayerData>().Where(signal => !signal.IsLocal).Subscribe(_ => Forget()).AddTo(this);
        // Also gets the queue going again when the internet returns, since nothing here listens
        // for that moment.
        Observable.Interval(TimeBetweenSending).Subscribe(_ => TrySendNextRequest(sendFixedRequest: true)).AddTo(this);
    }

    public void AddRequestToQueue(ClientMessage.BaseRequestData requestData)
    {
        if (requestData.UseLastVersion)
        {
            // Drops older waiting requests to the same address, without calling their callbacks.
            // The one under way is spared, as its answer is still to come.
            _requests.RemoveAll(waiting => waiting.Url == requestData.Url && waiting != _current);
        }

        _requests.Add(requestData);
        TrySendNextRequest(sendFixedRequest: false);
    }

    /// <summary>
    /// Without a match, Array.Find returns the default tuple, whose Type is the enum's zero value,
    /// Ordinary. That member therefore has to stay first.
    /// </summary>
    private static RequestSendingType TypeOf(ClientMessage.BaseRequestData request) =>
        Array.Find(NotOrdinary, row => request.Url.EndsWith(row.Url, StringComparison.Ordinal)).Type;

    private void TrySendNextRequest(bool sendFixedRequest)
    {
        // A transport can still be busy after GiveUp has cleared _current, so both are checked.
        if (_requests.Count == 0 || _current is not null || !_network.IsInternetActive || Array.Exists(_transports, transport => transport.IsBusy))
        {
            return;
        }

        // With an ordinary request, events and a payment check waiting, a tick sends the payment
        // check. The next tick sends the events, and their answer lets the ordinary one follow at
        // once.
        var next = _requests.Find(request => TypeOf(request) == RequestSendingType.TopPriority)
            ?? (sendFixedRequest ? _requests.Find(request => TypeOf(request) == RequestSendingType.FixedTime) : null)
            ?? _requests[0];
        // Set before sending, and the timer too, because a transport might answer before
        // SendRequest returns; Answer would then find no current request, or leave a timer
        // running.
        _current = next;

        // Never the payload, which may sign somebody in.
        new Log().Network().Custom($"---> TO SERVER (lenght: {next.Data.Length}) [{next.Url}]").PrintLog();
        _timeout.Disposable = Observable.Timer(TimeSpan.FromSeconds(REQUEST_TIME_OUT)).Subscribe(_ => GiveUp(next));
        Array.Find(_transports, transport => transport.TransportType == next.TransportType)!.SendRequest(next);
    }

    private void GiveUp(ClientMessage.BaseRequestData request)
    {
        new Log().Network().Custom($"[TIMEOUT] Stopped waiting an answer! {REQUEST_TIME_OUT} seconds passed!").PrintLog();
        var result = new ServerMessage.RequestResult { Request = request.Url, ErrorText = "LocalTimeOut" };
        // Calls Answer directly instead of firing the signal, so other listeners to
        // MessageReceivedSignal don't hear of this timeout.
        Answer(new NetworkSignals.MessageReceivedSignal(request.Url, JsonSerializer.Serialize(result), successed: false, request.TransportType));
    }

    private void Answer(NetworkSignals.MessageReceivedSignal answer)
    {
        new Log().Network().Custom($"<--- FROM SERVER (length: {answer.Message.Length}) {answer.Url} Network result: {answer.Successed}").PrintLog();
        // Matches by address. An answer that comes when nothing is under way, or something with
        // another address, is logged and otherwise ignored.
        if (_current is { } current && current.Url == answer.Url)
        {
            // The state is cleared before the callback runs, so a callback that adds a request can
            // have it sent right away.
            _current = null;
            _timeout.Disposable = null;
            _requests.Remove(current);
            current.Callback?.Invoke(answer.Successed, answer.Message);
            if (TypeOf(current) == RequestSendingType.FixedTime)
            {
                TrySendNextRequest(sendFixedRequest: false);
            }
        }
    }

    // They speak of a progress that the player no longer has.
    private void Forget() => _requests.RemoveAll(request => request != _current);

    private enum RequestSendingType
    {
        Ordinary,
        FixedTime,
        TopPriority,
    }
}
