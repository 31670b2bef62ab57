using Korvalith.Engine.Composition;
using Korvalith.Playthrough.Habits;

namespace Korvalith.Playthrough;

/// <summary>A sensible player with a steady finger.</summary>
internal sealed class Player
{
    private const int FramesBetweenThoughts = 10;

    // Nobody buys in the moment in which the screen comes up.
    private const int FirstLook = 20;

    private readonly Visit _visit;
    private readonly Diary _diary;
    private readonly double _tapsPerSecond;
    private readonly Performing _performing;
    private readonly Learning _learning;
    private readonly IHabit[] _habits;

    public Player(Visit visit, Diary diary, PlayOptions options)
    {
        (_visit, _diary, _tapsPerSecond) = (visit, diary, options.Taps);
        IContainer game = visit.Services;
        _performing = new Performing(game, options.Taps);
        _learning = new Learning(visit);
        var shopping = new Shopping(game, diary, options.Taps);
        _habits =
        [
            new Answering(visit),
            new Collecting(visit),
            _performing,
            shopping,
            new Staffing(game),
            new Celebrating(game),
            new Dressing(game),
            new Travelling(game, diary),
            new Listening(visit),
            new Competing(game),
            new Treating(visit, diary),
            new Gambling(game, diary),
            new Founding(game, shopping, options.Patience),
        ];
        Reporter.Follow(game, diary);
    }

    public void Play(TimeSpan time)
    {
        var frame = TimeSpan.FromSeconds(Visit.Frame);
        var (taps, hasChoice) = (0.0, true);
        for (var (end, count) = (_diary.Played + time, 0); _diary.Played < end; count++)
        {
            taps += _tapsPerSecond * Visit.Frame;
            if (taps >= 1)
            {
                taps--;
                _performing.Tap();
            }

            if (count >= FirstLook && count % FramesBetweenThoughts == 0)
            {
                hasChoice = _learning.Act() || _habits.Count(habit => habit.Act()) > 0;
            }

            _visit.Advance();
            _diary.Pass(frame, hasChoice);
        }
    }
}
