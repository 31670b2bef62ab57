/*
 * Offers the starting points for a random run, each a name and an action that fills the player's
 * folder. One leaves it as it is, one writes a stored save into it, and two play a short visit
 * with developer tools, whose cheats run in the order given. Prepare has to be finished before the
 * run opens its own visit on the same folder.
 */
using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Progress;

namespace Korvalith.Playthrough.Whims;

/// <summary>What a random player finds when he comes.</summary>
internal sealed class Beginning
{
    private static readonly string Saves = Path.Combine(AppContext.BaseDirectory, "Saves");

    private readonly string _name;

    private Beginning(string name, Action<Calendar, string> prepare) => (_name, Prepare) = (name, prepare);

    public static IReadOnlyList<Beginning> All { get; } =
    [
        new("from nothing", (_, _) => { }),
        new("from the end of a first label", Hurry),
        new("from a game half way", Restore),
        new("from a game that has everything", Enrich),
    ];

    /// <summary>Lays the progress into the player's folder.</summary>
    public Action<Calendar, string> Prepare { get; }

    public override string ToString() => _name;

    // The chests of the file hold what no game would have put into them.
    private static void Restore(Calendar calendar, string folder)
    {
        // Exactly one file may lie in Saves; none or a second one throws.
        var progress = GameJson.Read<PlayerData>(File.ReadAllText(Directory.GetFiles(Saves).Single()))!;
        // The file bears the time at which it was saved, which has nothing to do with this
        // calendar.
        progress.Timestamp = calendar.GetUtcNow().ToUnixTimeMilliseconds();
        foreach (var chest in progress.FactionChests)
        {
            chest.RewardItemData = [];
        }

        using var documents = new FileDocuments(folder);
        documents.Write("PlayerData", () => GameJson.Write(progress));
    }

    // All lessons are still to come.
    private static void Hurry(Calendar calendar, string folder) => Cheat(
        calendar, folder, ["Be", "FemaleBlack"], ["Buy and upgrade everything"], ["Win the next", "9"]);

    /// <summary>
    /// Each row is a cheat's name and then its arguments. The currencies come last, so that nothing
    /// bought further up is paid from them.
    /// </summary>
    private static void Enrich(Calendar calendar, string folder) => Cheat(
        calendar,
        folder,
        ["Be", "MaleBlack"],
        ["Complete all"],
        ["Buy and upgrade everything"],
        ["Win the next", "45"],
        ["Add cards", "all", "2000"],
        ["Build", "all", "3"],
        ["Own all clothes"],
        ["Add", "Cash", "1e60"],
        ["Add", "Hard", "1000000"],
        ["Add", "Prestige", "1000000"],
        ["Add", "Talent", "1000000"],
        ["Add", "Ticket", "1000"]);

    /// <summary>
    /// The visit ends with this method, which closes the game before anyone else opens the folder.
    /// </summary>
    private static void Cheat(Calendar calendar, string folder, params string[][] cheats)
    {
        using var visit = new Visit(calendar, folder, devTools: new DevToolsInstaller());
        var known = new Cheats(visit.Services, visit.Services.Resolve<SignalBus>(), visit.Services.Resolve<CheatService>()).All;
        foreach (var cheat in cheats)
        {
            // A name that is unknown, or that two cheats share, throws here.
            known.Single(row => row.Name == cheat[0]).Run(cheat[1..]);
            // Lets the game take in each cheat before the next. Twenty frames of 0.1 seconds are
            // two seconds, and they pass on the calendar too: the twelve cheats of Enrich move it
            // by 24.
            for (var frame = 0; frame < 20; frame++)
            {
                visit.Advance();
            }
        }
    }
}
