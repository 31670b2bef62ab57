/*
 * Plays seven days as the "visitor" and demands a good end as well as a diary that mentions the
 * completed label lesson. The diary doubles as the failure message.
 */
namespace Korvalith.Playthrough.Tests;

public sealed class StoryTests
{
    [Fact]
    public void A_first_session_with_its_lessons_and_a_week_of_visits_meet_no_error_and_no_window_that_stays()
    {
        var diary = new StringWriter();

        var isFine = new Story(new PlayOptions(Temper.Find("visitor"), Days: 7), diary).Play();

        Assert.True(isFine, diary.ToString());
        Assert.Contains("completes Services.Tutorial.Scenarios.TutorialStartNewLabel", diary.ToString(), StringComparison.Ordinal);
    }
}
