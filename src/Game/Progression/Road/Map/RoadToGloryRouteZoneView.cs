using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The land through which a route leads; its node is named by the route. Land that the player has yet to reach lies in the dusk.</summary>
/// <param name="keyPoints">Where the road comes by, in the country's space.</param>
public sealed class RoadToGloryRouteZoneView(params Vector3[] keyPoints) : Component
{
    private static readonly Color _locked = Color.Hex("9A90C4");

    private ConcertService? _concerts;
    private Image _land = null!;
    private Image _details = null!;
    private int _min;

    public IReadOnlyList<Vector3> KeyPoints => keyPoints;

    public int ConcertsCount { get; private set; }

    [Inject]
    public void Construct(SignalBus signals) => Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => UpdateColor()));

    public void Bind(ConcertService concerts, int min, int max)
    {
        (_concerts, _min, ConcertsCount) = (concerts, min, max - min + 1);
        UpdateColor();
    }

    /// <summary>From near by there is more to see.</summary>
    public void ShowDetails(bool isNear) => _details.Node.SetActive(isNear);

    /// <param name="routeId">Also names the pictures.</param>
    /// <param name="middle">The middle of the land's picture, in the country's space.</param>
    /// <param name="keyPoints">Where the road comes by.</param>
    internal static Node Build(string routeId, float middle, params Vector3[] keyPoints)
    {
        var view = new RoadToGloryRouteZoneView(keyPoints);
        var land = Kit.Picture($"Map/{routeId}");
        return land.Named(routeId).Center(0, middle).With(view).Out(out view._land)
            .Holding(Kit.Picture($"Map/{routeId}_details").Fill().Asleep().Out(out view._details));
    }

    private void UpdateColor()
    {
        if (_concerts is not null)
        {
            _land.Color = _details.Color = _concerts.MaxCompletedConcertNumber < _min ? _locked : Color.White;
        }
    }
}
