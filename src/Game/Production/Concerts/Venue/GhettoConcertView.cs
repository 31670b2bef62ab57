/*
 * Supplies what sets this venue apart: the inherited Build gets a factory that receives lights,
 * crowd and first row, and sets FirstRow outside the constructor.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A party between the houses of a block.</summary>
public sealed class GhettoConcertView(Puppet lights, Crowd crowd) : BaseConcertView(ConcertType.Ghetto, lights, crowd)
{
    [Template]
    private static Node Template() =>
        Build((lights, crowd, firstRow) => new GhettoConcertView(lights, crowd) { FirstRow = firstRow }, ConcertType.Ghetto, "street", "C9A0FF", 8, 7, 6);
}
