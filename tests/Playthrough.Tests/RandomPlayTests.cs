/*
 * Lets a random player press 300 times from each known beginning and expects no fault in the
 * watch's list. The fixed seed keeps the choices repeatable.
 */
using Korvalith.Playthrough.Whims;

namespace Korvalith.Playthrough.Tests;

public sealed class RandomPlayTests
{
    public static TheoryData<string> Beginnings => [.. Beginning.All.Select(beginning => beginning.ToString())];

    [Theory]
    [MemberData(nameof(Beginnings))]
    public void A_player_who_presses_whatever_can_be_pressed_meets_no_fault(string beginning)
    {
        using var play = new RandomPlay(seed: 1, Beginning.All.Single(known => known.ToString() == beginning));

        play.Play(presses: 300);

        Assert.Empty(play.Watch.Faults);
    }
}
