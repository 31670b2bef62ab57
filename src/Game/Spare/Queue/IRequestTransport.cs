using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Backend.Queue;

/// <summary>Carries one request at a time and answers with a <see cref="NetworkSignals.MessageReceivedSignal"/>.</summary>
public interface IRequestTransport
{
    TransportType TransportType { get; }

    bool IsReady { get; }

    bool IsBusy { get; }

    void SendRequest(ClientMessage.BaseRequestData requestData);

    void SwitchOff();
}
