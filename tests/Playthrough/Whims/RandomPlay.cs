/*
 * Runs one long game as a chain of visits that share a folder and a calendar, until Watch has
 * counted enough presses. Within a visit, Act draws a weighted whim, carries it out through the
 * stage and lets frames pass, then Watch looks at the result. Between visits the save may vanish
 * and time may pass. The draws here come from one seeded generator, so adding, dropping or
 * reordering a draw changes the rest of the game for a given seed.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.LocalServices.Ads;
using Korvalith.LocalServices.Store;

namespace Korvalith.Playthrough.Whims;

/// <summary>
/// A player without any sense: presses whatever can be pressed, pulls at lists, types nonsense, leaves for a month and closes the game in
/// the middle of everything. The same seed plays the same game.
/// </summary>
internal sealed class RandomPlay : IDisposable
{
    private const float LongestWait = 30;
    /// <summary>
    /// Bounds the hit tests of one turn, while Choice ends the search early once enough targets are
    /// reached.
    /// </summary>
    private const int MostLooks = 60;
    private const int Choice = 5;

    private static readonly string[] Scribbles = ["Zoe", "", "   ", "ÄÖ ß", "Ночь", "a\nb", "\"{0}<b>", "12345678901234567890", "🎸🎸", "XMAS"];

    private readonly Random _chance;
    private readonly Calendar _calendar;
    private readonly string _folder = PlayerFolder.Create();
    /// <summary>
    /// Counts by Temptation.Name and is kept across visits, so a button pressed yesterday still
    /// ranks behind an untouched one today.
    /// </summary>
    private readonly Dictionary<string, int> _pressed = [];
    private readonly Watch _watch;

    public RandomPlay(int seed, Beginning beginning)
    {
        _chance = new Random(seed);
        SharedRandom.Seed(seed);
        _calendar = new Calendar(_chance.Next(1, 13));
        _watch = new Watch($"seed {seed}, {beginning}");
        // Set before Prepare, so that lines logged during the preparation reach this play's watch
        // too.
        PlatformLog.Target = _watch;
        beginning.Prepare(_calendar, _folder);
    }

    public Watch Watch => _watch;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    public void Play(int presses)
    {
        while (_watch.Presses < presses)
        {
            // The block closes the visit before LoseProgress deletes files or the calendar moves
            // on.
            using (var visit = new Visit(_calendar, _folder, meet: _watch.Meet))
            {
                // Look needs the services that Follow stores, and the counts behind IsStuck start
                // afresh here.
                _watch.Follow(visit);
                // Counts whims, not presses: 20 to 1499 of them. A stuck visit ends early, because
                // only a new start can lead on.
                for (var stay = _chance.Next(20, 1500); stay > 0 && _watch.Presses < presses && !_watch.IsStuck; stay--)
                {
                    Act(visit);
                    _watch.Look();
                }

                End(visit);
            }

            if (_chance.Next(8) == 0)
            {
                LoseProgress();
            }

            Pass(_chance.Next(3) == 0 ? TimeSpan.Zero : Absence());
        }
    }

    private void End(Visit visit)
    {
        if (_chance.Next(4) == 0)
        {
            _watch.Note("pulls the plug");
            // Watch compares the next load with the last save it heard of. Forgetting that save
            // keeps progress lost here from being reported as a fault.
            _watch.ForgetSave();
            visit.Kill();
        }
        else
        {
            _watch.Note("closes the game");
        }
    }

    /// <summary>The backend still has its copy, and the player is asked which game is his.</summary>
    private void LoseProgress()
    {
        _watch.Note("loses the saved game");
        _watch.ForgetSave();
        foreach (var file in Directory.GetFiles(_folder, "PlayerData*"))
        {
            File.Delete(file);
        }
    }

    private void Act(Visit visit)
    {
        // The bounds are cumulative, in thousandths: 850 give 85% to GiveIn, the next 50 give 5%
        // to Drum, and the last seven, 993 to 999, give 0.7% to Misfortune.
        switch (_chance.Next(1000))
        {
            case < 850:
                GiveIn(visit);
                break;
            case < 900:
                Drum(visit);
                break;
            case < 920:
                // The difference of two places can point either way on both axes.
                Swipe(visit, AnyPlace(visit), AnyPlace(visit) - AnyPlace(visit));
                break;
            case < 940:
                _watch.Note("presses Escape");
                visit.Stage.Keyboard.Press(ConsoleKey.Escape);
                visit.Advance();
                visit.Stage.Keyboard.Release(ConsoleKey.Escape);
                break;
            case < 950:
                visit.Stage.Pointers.Move(AnyPlace(visit));
                visit.Stage.Pointers.Wheel(new Vector2(0, _chance.Next(-5, 6)));
                break;
            case < 980:
                Wait(visit, _chance.NextSingle() * LongestWait);
                break;
            case < 985:
                var size = new Vector2(_chance.Next(1125, 3248), 2436);
                _watch.Note($"pulls the window to {size.X}");
                visit.Stage.Resize(size);
                break;
            case < 993:
                Minimise(visit);
                break;
            default:
                Misfortune(visit.Services.Resolve<IPreferences>());
                break;
        }

        // Gives the game up to half a second to react before Watch looks.
        Wait(visit, _chance.NextSingle() * 0.5f);
    }

    /// <summary>Mostly to what was pressed least so far, or the rare things would never get their turn.</summary>
    private void GiveIn(Visit visit)
    {
        var all = Temptation.FindAll(visit.Root).ToArray();
        // Without the shuffle, a crowded screen would spend its limited looks on the same nodes in
        // tree order.
        _chance.Shuffle(all);
        var reached = new List<(Temptation What, Vector2 Place)>();
        foreach (var temptation in all.Take(MostLooks))
        {
            var area = visit.Stage.Screen.GetScreenRect(temptation.Node);
            // Stays within the middle 60% of each side: a button from 50 to 150 is touched between
            // 70 and 130.
            var place = area.Min + (area.Size * new Vector2(0.2f + (0.6f * _chance.NextSingle()), 0.2f + (0.6f * _chance.NextSingle())));
            if (temptation.IsReachedAt(visit.Stage, place))
            {
                reached.Add((temptation, place));
            }

            if (reached.Count == Choice)
            {
                break;
            }
        }

        // Success must be told as well, since it resets the run of unanswered turns that ends in
        // IsStuck.
        _watch.IsAnswered(reached.Count > 0);
        if (reached.Count == 0)
        {
            Drum(visit);
            return;
        }

        // One time in three the first reached is taken, otherwise the least pressed: with counts
        // 4, 0 and 2, the second.
        var (what, where) = _chance.Next(3) == 0 ? reached[0] : reached.MinBy(each => _pressed.GetValueOrDefault(each.What.Name));
        _pressed[what.Name] = _pressed.GetValueOrDefault(what.Name) + 1;
        if (what.Way != default)
        {
            _watch.Press($"pulls {what.Name}");
            // Way is a unit axis, so the pull runs along that axis only, up to 1200 in either
            // direction.
            Swipe(visit, where, what.Way * _chance.Next(-1200, 1200));
            return;
        }

        _watch.Press(what.Name);
        Tap(visit, where);
        if (what.Node.Get<TextField>() is not null)
        {
            visit.Stage.Keyboard.Type(Scribbles[_chance.Next(Scribbles.Length)]);
            visit.Advance();
            visit.Stage.Keyboard.Press(_chance.Next(2) == 0 ? ConsoleKey.Enter : ConsoleKey.Backspace);
            visit.Advance();
        }
    }

    private void Drum(Visit visit)
    {
        // The whole burst of 1 to 11 taps counts as one press.
        _watch.Press("drums on the screen");
        for (var taps = _chance.Next(1, 12); taps > 0; taps--)
        {
            Tap(visit, AnyPlace(visit));
        }
    }

    private static void Tap(Visit visit, Vector2 place)
    {
        visit.Stage.Pointers.Press(place);
        // A frame between press and release lets the game see the finger down.
        visit.Advance();
        visit.Stage.Pointers.Release(place);
        visit.Advance();
    }

    private void Swipe(Visit visit, Vector2 from, Vector2 way)
    {
        const int Steps = 4;
        visit.Stage.Pointers.Press(from);
        for (var step = 1; step <= Steps; step++)
        {
            visit.Advance();
            // A way of 400 moves to 100, 200, 300 and 400, with a frame before each move.
            visit.Stage.Pointers.Move(from + (way * step / Steps));
        }

        // The system may take the finger away, as when another window comes up.
        if (_chance.Next(10) == 0)
        {
            visit.Stage.Pointers.Cancel();
        }
        else
        {
            visit.Stage.Pointers.Release(from + way);
        }

        visit.Advance();
    }

    private static void Wait(Visit visit, float seconds)
    {
        // Rounds up to whole frames; zero seconds advance nothing.
        for (; seconds > 0; seconds -= Visit.Frame)
        {
            visit.Advance();
        }
    }

    private void Minimise(Visit visit)
    {
        visit.Device.Pause(true);
        visit.Advance();
        // The calendar jumps while the device is paused, with no frame in between, so the game
        // meets the whole absence on its return.
        Pass(Absence());
        visit.Device.Pause(false);
        visit.Advance();
    }

    /// <summary>
    /// The four units are equally likely, and each range includes zero, so an absence can be none
    /// at all.
    /// </summary>
    private TimeSpan Absence() => _chance.Next(4) switch
    {
        0 => TimeSpan.FromMinutes(_chance.Next(60)),
        1 => TimeSpan.FromHours(_chance.Next(24)),
        2 => TimeSpan.FromDays(_chance.Next(7)),
        _ => TimeSpan.FromDays(_chance.Next(40)),
    };

    private void Pass(TimeSpan time)
    {
        _watch.Note($"stays away for {time}");
        // Only the calendar moves; no frames are played for this time.
        _calendar.Pass(time);
    }

    private void Misfortune(IPreferences settings)
    {
        // The good days come back as often.
        var store = _chance.Next(2) == 0 ? StoreFault.None : Any<StoreFault>();
        // Any can draw None as well, so good days make up more than half.
        var sponsor = _chance.Next(2) == 0 ? SponsorFault.None : Any<SponsorFault>();
        _watch.Note($"finds the store {store} and sponsors {sponsor}");
        settings.SetString(LocalStore.FaultKey, store.ToString());
        settings.SetString(SponsorBreaks.FaultKey, sponsor.ToString());
    }

    private T Any<T>()
        where T : struct, Enum => Enum.GetValues<T>()[_chance.Next(Enum.GetValues<T>().Length)];

    private Vector2 AnyPlace(Visit visit) => visit.Stage.CanvasSize * new Vector2(_chance.NextSingle(), _chance.NextSingle());
}
