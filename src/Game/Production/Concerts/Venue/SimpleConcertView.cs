/*
 * Describes the café to the inherited Build, which hands the parts to the factory; the type passed
 * there has to match the one in the constructor.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A café with an open microphone.</summary>
public sealed class SimpleConcertView(Puppet lights, Crowd crowd) : BaseConcertView(ConcertType.Simple, lights, crowd)
{
    [Template]
    private static Node Template() =>
        Build((lights, crowd, firstRow) => new SimpleConcertView(lights, crowd) { FirstRow = firstRow }, ConcertType.Simple, "cafe", "8FE0D8", 7, 6);
}
