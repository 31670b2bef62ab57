/*
 * Plays one RandomPlay per Beginning, all with the same seed and an equal share of the presses.
 * The Watch of each play supplies the faults that are printed and counted, and the views it saw
 * join one set. That set is taken from the view types found by reflection, which leaves the views
 * that no play opened.
 */
using System.Globalization;
using System.Reflection;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Whims;

/// <summary>Sends random players through games in all states, and prints the faults they met and the windows they never saw.</summary>
internal static class RandomCommand
{
    /// <summary>
    /// Returns 0 when no play kept a fault, otherwise 1.
    /// </summary>
    public static int Run(string[] arguments)
    {
        // Arguments come in pairs of name and whole number; a repeated name throws.
        var values = arguments.Chunk(2).ToDictionary(pair => pair[0], pair => int.Parse(pair[^1], CultureInfo.InvariantCulture));
        var seed = values.GetValueOrDefault("--seed", 1);
        var faults = 0;
        var seen = new HashSet<string>();
        foreach (var beginning in Beginning.All)
        {
            using var play = new RandomPlay(seed, beginning);
            // The division drops the remainder: 1000 presses over three beginnings would give 333
            // each.
            play.Play(values["--random"] / Beginning.All.Count);
            faults += play.Watch.Faults.Count;
            seen.UnionWith(play.Watch.Seen);
            Console.WriteLine($"{play.Watch.Presses} presses with seed {seed} {beginning}: {play.Watch.Faults.Count} faults");
            foreach (var fault in play.Watch.Faults)
            {
                Console.WriteLine($"\n{fault}");
            }
        }

        var views = typeof(IView).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IView)) && type.GetCustomAttribute<AttributeViewType>(inherit: true) is not null);
        Console.WriteLine($"never opened: {string.Join(", ", views.Select(view => view.Name).Except(seen).Order())}");
        return faults == 0 ? 0 : 1;
    }
}
