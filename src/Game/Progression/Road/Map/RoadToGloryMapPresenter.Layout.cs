/*
 * Builds the node tree of the map and fills the presenter's fields with the layers that its other
 * half places things in. The sea fills the whole map, and the country lies in it, raised, with its
 * layers in drawing order: zones, track, cities, stories, chests, van and clouds. Changing that
 * order changes what covers what.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Progression.Road.Map;

public sealed partial class RoadToGloryMapPresenter
{
    public const float Width = 1125;
    public const float Height = 2600;

    /// <summary>
    /// Centred 300 above the middle of a map 2600 high, the country reaches from -520 to 1120. That
    /// leaves 780 of sea in the south and 180 in the north.
    /// </summary>
    private const float CountryHeight = 1640;

    // Below the country there is enough sea to lift its south above any panel.
    private const float Raised = 300;

    /// <summary>The sea with the country in it.</summary>
    internal static Node Build(out RoadToGloryMapPresenter view)
    {
        view = new RoadToGloryMapPresenter();
        return new Node("Map").Sized(Width, Height).With(view).Holding(
            Sea(),
            new Node("Country").Sized(Width, CountryHeight).Center(0, Raised).Holding(
                Zones().Out(out view._zones),
                new Node("Track").Fill().With(view._track = new RoadTrack { Raycast = false }),
                Layer("SmallMap", out view._smallCities),
                Layer("BigMap", out view._bigCities).With(new CanvasGroup()).Out(out view._bigLooks),
                Layer("Stories", out view._stories),
                Layer("Chests", out view._chests),
                RoadToGloryCarView.Build(out view._car),
                Clouds()));
    }

    /// <summary>
    /// Every layer fills the country, so a point of the road means the same place in each of them.
    /// </summary>
    private static Node Layer(string name, out Node layer) => new Node(name).Fill().Out(out layer);

    // What lies further south covers what lies behind it.
    private static Node Zones() => new Node("Zones").Fill().Holding(
        RoadToGloryRouteZoneView.Build(
            "farAndAway", 434, new(334, 246, 0), new(228, 300, 0), new(103, 264, 0), new(-22, 322, 0), new(-147, 296, 0), new(-277, 350, 0), new(-366, 428, 0),
            new(-312, 520, 0), new(-182, 558, 0), new(-52, 534, 0), new(38, 580, 0)),
        RoadToGloryRouteZoneView.Build(
            "bigCities", -44, new(-340, -76, 0), new(-222, -18, 0), new(-92, -52, 0), new(48, 8, 0), new(183, -26, 0), new(313, 30, 0), new(404, 106, 0), new(388, 190, 0)),
        RoadToGloryRouteZoneView.Build(
            "highDesert", -357, new(353, -376, 0), new(238, -338, 0), new(98, -372, 0), new(-42, -310, 0), new(-172, -342, 0), new(-307, -292, 0), new(-396, -220, 0),
            new(-390, -140, 0)),
        RoadToGloryRouteZoneView.Build(
            "westCoast", -591, new(-397, -680, 0), new(-272, -628, 0), new(-132, -666, 0), new(18, -610, 0), new(168, -572, 0), new(308, -604, 0), new(403, -530, 0),
            new(406, -442, 0)));

    private static Node Sea()
    {
        var sea = new Node("Sea").Fill();
        for (var i = 0; i < 34; i++)
        {
            // Scatters the waves the same way each time. Neither 389 nor 617 shares a divisor with
            // 1000, so no column or row repeats within the 34. For i = 3 the remainders 167 and
            // 851 give x = -359.64 and y = 877.5; centres stay within 540 and 1250 of the middle.
            var place = new Vector2((((i * 389) % 1000) - 500) * 1.08f, (((i * 617) % 1000) - 500) * 2.5f);
            sea.Children.Add(Kit.Picture("Map/wave").Sized(66, 22).Center(place.X, place.Y).With(new DriftingView(new Vector2(9, 0), 4 + (i % 5))));
        }

        // The boats come after the waves and so lie above them. Their periods share no divisor, so
        // they fall into step again only after 17 × 23 × 29 = 11339 seconds.
        return sea.Holding(
            Kit.Picture("Map/boat").Sized(74, 74).Center(-340, 394).With(new DriftingView(new Vector2(26, 4), 17)),
            Kit.Picture("Map/boat").Sized(58, 58).Center(440, 790).With(new DriftingView(new Vector2(-40, 3), 23)),
            Kit.Picture("Map/boat").Sized(90, 90).Center(120, -560).With(new DriftingView(new Vector2(70, 5), 29)));
    }

    private static Node Clouds() => new Node("Clouds").Fill().Holding(
        Kit.Picture("Map/cloud_1").Sized(210, 105).Center(-420, 700).With(new DriftingView(new Vector2(90, 0), 61)),
        Kit.Picture("Map/cloud_2").Sized(150, 75).Center(470, 420).With(new DriftingView(new Vector2(-70, 8), 47)),
        Kit.Picture("Map/cloud_2").Sized(130, 65).Center(-540, 120).With(new DriftingView(new Vector2(50, 0), 53)),
        Kit.Picture("Map/cloud_1").Sized(180, 90).Center(540, -700).With(new DriftingView(new Vector2(60, 0), 71)));
}
