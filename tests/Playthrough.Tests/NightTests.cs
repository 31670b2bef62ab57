namespace Korvalith.Playthrough.Tests;

public sealed class NightTests
{
    // The first is in a lesson at bedtime, the other loses a concert.
    [Theory]
    [InlineData("newcomer")]
    [InlineData("visitor")]
    public void A_game_that_is_left_alone_for_a_night_earns_what_a_closed_one_does_and_answers_the_first_press(string player)
    {
        var nights = new StringWriter();

        Assert.True(Nights.Run(new PlayOptions(Temper.Find(player), Nights: 1), nights), nights.ToString());
    }
}
