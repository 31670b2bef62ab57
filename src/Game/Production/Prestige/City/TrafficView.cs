using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>A lane of the main street, whose cars come back at the other end when they have left the map.</summary>
/// <param name="speed">In canvas units a second; below zero the lane leads down.</param>
/// <param name="length">Of the street.</param>
public sealed class TrafficView(float speed, float length) : Component, IUpdated
{
    private const float CarLength = 108;

    public void Update(float seconds)
    {
        var way = length + CarLength;
        foreach (var car in Node.Children)
        {
            var place = car.AnchoredPosition;
            place.Y += speed * seconds;
            car.AnchoredPosition = place with { Y = place.Y > way / 2 ? place.Y - way : place.Y < -way / 2 ? place.Y + way : place.Y };
        }
    }

    /// <param name="right">Where the lane runs, from the middle of the street.</param>
    /// <param name="speed">In canvas units a second; below zero the lane leads down.</param>
    /// <param name="length">Of the street.</param>
    /// <param name="cars">Their colours and where they start.</param>
    internal static Node Lane(float right, float speed, float length, params ReadOnlySpan<(string Color, float Up)> cars)
    {
        var lane = new Node("Lane").Sized(0, length).Center(right).With(new TrafficView(speed, length));
        foreach (var (color, up) in cars)
        {
            var car = Kit.Picture($"City/car_{color}").Center(0, up);
            car.LocalEuler = new(0, 0, speed < 0 ? 180 : 0);
            lane.Children.Add(car);
        }

        return lane;
    }
}
