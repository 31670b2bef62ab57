/*
 * Describes the club for the shared venue code: its scenery, the colour of its light and its rows
 * of fans.
 */
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>A cellar with more bass than air.</summary>
public sealed class ClubConcertView(Puppet lights, Crowd crowd) : BaseConcertView(ConcertType.Club, lights, crowd)
{
    /// <summary>
    /// The same type goes to the constructor and to Build, which picks the skin of the lights by
    /// it.
    /// </summary>
    [Template]
    private static Node Template() =>
        Build((lights, crowd, firstRow) => new ClubConcertView(lights, crowd) { FirstRow = firstRow }, ConcertType.Club, "club", "FF9CCB", 10, 9, 8);
}
