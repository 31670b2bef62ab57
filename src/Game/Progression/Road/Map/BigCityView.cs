/*
 * Adds to the common city a name plate, a concert number and streets with people. Template
 * enlarges the touch area to take in the plate, and Streets links way points into a ring with
 * doors, which CharactersController receives along with the node for the people. A press either
 * selects the city and asks for its location, or clears the selection if it has no active quests
 * container.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A city from near by, with its name and its people. A touch opens its quests.</summary>
public sealed class BigCityView : BaseCityView
{
    public const float Width = 440;

    private const float NameHeight = 80;

    // The plaza in front of the houses, and the doors and side streets that lead to it.
    private static readonly Vector2[] _plaza = [new(-150, 62), new(-70, 40), new(30, 36), new(140, 56), new(60, 74), new(-50, 78)];
    /// <summary>
    /// Each door is paired by position with a step in Streets, so both lists have to change
    /// together.
    /// </summary>
    private static readonly Vector2[] _doors = [new(-186, 76), new(4, 94), new(186, 76)];

    private LocalizationText _name = null!;
    private Label _concert = null!;

    /// <summary>
    /// Binds the press once; CityId is read at each press, so the binding holds when the view is
    /// given another city.
    /// </summary>
    [Inject]
    public void Construct() => OnPressed(() =>
    {
        if (Quests.IsContainerActive(CityId))
        {
            Signals.Fire(new RoadToGlorySignals.CitySelected { Param = CityId });
            Signals.Fire(new RoadToGlorySignals.FindLocationRequest { Param = Node });
        }
        else
        {
            Signals.Fire<RoadToGlorySignals.CityDeselected>();
        }
    });

    public override void Initialize(RoadToGloryCitySettings city, Vector2 position)
    {
        base.Initialize(city, position);
        _name.Id = Looks.GetById(city.Id)?.LocalizationKey ?? CityViewSetting.NameKeyOf(city.Id);
        // The parsed number counts from 0 and the shown one from 1.
        _concert.Text = (GameExtensions.ParseConcertNumber(city.ConcertId) + 1).ToString(CultureInfo.InvariantCulture);
    }

    [Template]
    private static Node Template()
    {
        var view = new BigCityView();
        var streets = Streets();
        var people = new Node("People").Sized(0, 0).Center();
        var city = Build(view, Width).With(new CharactersController(streets, people)).Holding(streets, people);

        // The name is a part of what can be touched, and of what a lesson points at.
        var image = city.Find("CityImage")!;
        // The area grows from 370 to 450 and its centre sinks by 40, so the top edge stays and the
        // bottom gains 80. The picture's lower anchor then becomes 80/450, about 0.18, which
        // leaves it its old height.
        image.SizeDelta += new Vector2(0, NameHeight);
        image.AnchoredPosition -= new Vector2(0, NameHeight / 2);

        // Not by an offset, which the button needs to sink its picture.
        image.Children[0].AnchorMin = new Vector2(0, NameHeight / image.SizeDelta.Y);
        image.Holding(Kit.Picture("ui/rounded", Palette.Ink.WithAlpha(0.82f)).Named("Name").Sized(330, 62).Bottom(0, 20).Holding(
            Kit.Text(TextLook.Number.Sized(36)).Fill(48, 2, 20, 2).Out(out view._name),
            Kit.Picture("ui/round_gold").Sized(76, 78).Left(-34, 0).Holding(Kit.Value(TextLook.SmallNumber).Fill(8, 14, 8, 8).Out(out view._concert))));
        return city;
    }

    private static Node Streets()
    {
        WayPoint[] ring = [.. _plaza.Select(_ => new WayPoint())];
        WayPoint[] doors = [.. _doors.Select(_ => new WayPoint(spawnPoint: true))];
        for (var i = 0; i < ring.Length; i++)
        {
            // Each point leads to both neighbours. Adding the length before taking 1 away keeps
            // the index from going negative: point 0 gets 1 and 5.
            ring[i].NextWayPoints.AddRange([ring[(i + 1) % ring.Length], ring[(i + ring.Length - 1) % ring.Length]]);
        }

        // Left, middle and right door each join a plaza point close by, in both directions, so
        // people can come out and go in. Zip stops at the shorter list; a door without a partner
        // would have no next point, and CharacterView couldn't pick one.
        foreach (var (door, step) in doors.Zip([ring[0], ring[4], ring[3]]))
        {
            door.NextWayPoints.Add(step);
            step.NextWayPoints.Add(door);
        }

        // Points and places are matched by index, so both sides have to list the plaza first and
        // the doors after it.
        return new Node("Streets").Sized(0, 0).Center().Holding([.. ring.Concat(doors).Zip(_plaza.Concat(_doors), (point, place) => new Node("WayPoint").Sized(0, 0).Center(place.X, place.Y).With(point))]);
    }
}
