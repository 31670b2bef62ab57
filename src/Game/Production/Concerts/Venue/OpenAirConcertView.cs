/*
 * Hands the inherited Build a factory and four row numbers for the stadium; lights and crowd reach
 * the base constructor, while FirstRow is set by the initializer.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A meadow full of people under fireworks.</summary>
public sealed class OpenAirConcertView(Puppet lights, Crowd crowd) : BaseConcertView(ConcertType.OpenAir, lights, crowd)
{
    [Template]
    private static Node Template() =>
        Build((lights, crowd, firstRow) => new OpenAirConcertView(lights, crowd) { FirstRow = firstRow }, ConcertType.OpenAir, "stadium", "F0A0FF", 14, 13, 12, 11);
}
