using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Playthrough.Habits;

namespace Korvalith.Playthrough;

/// <summary>A sensible player with a steady finger.</summary>
internal sealed class Player
{
    private const int FramesBetweenThoughts = 5;
    private const int FramesBetweenGreenThoughts = 20;

    // Nobody buys in the moment in which the screen comes up.
    private const int FirstLook = 10;

    private const int FramesBetweenTouches = 50;

    private static readonly Vector2 BesideTheScreen = new(-1);
    private static readonly TimeSpan LongestWindow = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan LongestLesson = TimeSpan.FromMinutes(3);

    // Until then a green player has neither opened the shop's chests nor a manager's card.
    private static readonly TimeSpan TimeToSettleIn = TimeSpan.FromMinutes(10);

    private readonly Visit _visit;
    private readonly Diary _diary;
    private readonly Temper _temper;
    private readonly Hands _hands;
    private readonly Watching _ads;
    private readonly Performing _performing;
    private readonly Learning _learning;
    private readonly IHabit[] _always;
    private readonly IHabit[] _rounds;
    private readonly Obstacle _window = new(LongestWindow);
    private readonly Obstacle _lesson = new(LongestLesson);

    public Player(Visit visit, Diary diary, Ledger ledger, PlayOptions options)
    {
        (_visit, _diary, _temper) = (visit, diary, options.Player);
        IContainer game = visit.Services;
        _hands = new Hands(visit, diary);
        _ads = new Watching(visit, diary);
        _performing = new Performing(visit, _hands, _temper);
        _learning = new Learning(visit, _hands);
        var shopping = new Shopping(game, diary, _temper.TapsPerSecond);
        _always = [new Answering(_hands, _ads), _performing, shopping];
        _rounds =
        [
            new Collecting(visit, _hands),
            new Staffing(game),
            new Travelling(game, _hands, diary),
            new Listening(visit, _hands),
            new Competing(game, _hands),
            new Celebrating(game, _hands),
            new Unpacking(game, _hands, _ads),
            new Treating(visit, _hands, diary),
            new Dressing(game),
            new Gambling(game, _hands, _ads, diary),
            new Founding(game, _hands, shopping, options.Patience),
            .. options.Player.Pays ? [new Signing(visit, _hands, diary)] : Array.Empty<IHabit>(),
        ];
        Reporter.Follow(game, diary);
        ledger.Follow(game);
    }

    /// <summary>The name of what stands open before him.</summary>
    public string? Window => _hands.Window?.GetType().Name;

    private bool LooksAround => !_temper.IsGreen || _diary.Played > TimeToSettleIn;

    public void Play(TimeSpan time)
    {
        var frame = TimeSpan.FromSeconds(Visit.Frame);
        var (taps, hasChoice) = (0.0, true);
        var pause = _temper.IsGreen ? FramesBetweenGreenThoughts : FramesBetweenThoughts;
        for (var (end, count) = (_diary.Played + time, 0); _diary.Played < end; count++)
        {
            taps += (_performing.IsOnStage ? _temper.TapsOnStage : _temper.TapsPerSecond) * Visit.Frame;
            if (taps >= 1)
            {
                taps--;
                _performing.Tap();
            }

            if (count >= FirstLook && count % pause == 0)
            {
                hasChoice = Think(count / pause);
            }

            if (count % FramesBetweenTouches == 0 && _hands.AreFree)
            {
                // Most taps and purchases don't go through the pointer, by which the game knows that somebody is there.
                _visit.Stage.Pointers.Press(BesideTheScreen);
                _visit.Stage.Pointers.Release(BesideTheScreen);
            }

            _visit.Advance();
            _diary.Pass(frame, hasChoice);
        }
    }

    /// <summary>Looks after what is urgent, and after one of the other things each time.</summary>
    /// <returns>Whether there was or is something to do.</returns>
    private bool Think(int thought)
    {
        _window.Watch(Window, _diary.Played);
        _lesson.Watch(_learning.Lesson, _diary.Played);
        return _ads.Act() || _learning.Act() || (_always.Count(habit => habit.Act()) + (LooksAround && _rounds[thought % _rounds.Length].Act() ? 1 : 0)) > 0;
    }

    /// <summary>What the player should have been able to deal with by now.</summary>
    private sealed class Obstacle(TimeSpan patience)
    {
        private string? _name;
        private TimeSpan _since;

        public void Watch(string? name, TimeSpan now)
        {
            if (name != _name)
            {
                (_name, _since) = (name, now);
            }
            else if (name is not null && now - _since > patience)
            {
                PlatformLog.Error($"{name} won't let the player go");
                _since = now;
            }
        }
    }
}
