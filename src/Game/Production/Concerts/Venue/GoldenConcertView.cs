/*
 * Gives the inherited Build the hall's own settings; the concert type stands both here and in the
 * base constructor call, so a change must touch both.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A hall with curtains and golden boxes.</summary>
public sealed class GoldenConcertView(Puppet lights, Crowd crowd) : BaseConcertView(ConcertType.Golden, lights, crowd)
{
    [Template]
    private static Node Template() =>
        Build((lights, crowd, firstRow) => new GoldenConcertView(lights, crowd) { FirstRow = firstRow }, ConcertType.Golden, "hall", "FF8596", 11, 10, 9);
}
