namespace Korvalith.Game.Backend.Client;

/// <summary>The analytics channel.</summary>
public sealed class EventsService(HttpTransport transport) : BaseService(transport)
{
    public Task<StrovenixResponse> SendEvents(IEnumerable<object> events) =>
        Transport.PostRequestAsync(Route("/api/SendEvents"), WireJson.Write(events.ToArray()), requestIsNeedAuth: true);
}
