/*
 * Plays one long first sitting, then a visit at each of the player's hours, day after day. Every
 * visit starts the program anew, while the calendar, the diary and the folder with the progress
 * carry on. The run succeeds if the diary has counted no errors.
 */
using Korvalith.Engine;
using Korvalith.Engine.Platform;

namespace Korvalith.Playthrough;

/// <summary>Lets a player live with the game from an empty folder on.</summary>
internal sealed class Story(PlayOptions options, TextWriter output)
{
    private readonly Calendar _calendar = new(options.Month, options.Day);

    /// <returns>Whether nothing went wrong.</returns>
    public bool Play()
    {
        var diary = new Diary(_calendar, output);
        var ledger = new Ledger(_calendar);
        var gigs = new Gigs(diary);
        var dataFolder = PlayerFolder.Create();
        PlatformLog.Target = diary;
        SharedRandom.Seed(options.Seed);
        try
        {
            PlayVisit(options.Days > 0 ? Temper.FirstMinutes : options.Player.Minutes);
            for (var day = 0; day < options.Days; day++)
            {
                // On the first day, hours already gone are left out: after a sitting that ends at
                // 13:20, of 8, 13 and 19 only 19 remains. The filter is lazy and asks the clock
                // again before each hour.
                foreach (var hour in options.Player.Hours.Where(hour => day > 0 || hour > _calendar.GetUtcNow().Hour))
                {
                    _calendar.WaitFor(day, hour);
                    PlayVisit(options.Player.Minutes);
                }
            }
        }
        finally
        {
            Directory.Delete(dataFolder, recursive: true);
        }

        diary.Summarize();
        gigs.Summarize(output);
        ledger.Summarize(output);
        return diary.Errors == 0;

        void PlayVisit(double minutes)
        {
            using var visit = new Visit(_calendar, dataFolder);
            diary.BeginVisit();
            gigs.Follow(visit.Services);
            new Player(visit, diary, ledger, options).Play(TimeSpan.FromMinutes(minutes));
            ledger.Balance(visit.Services);
        }
    }
}
