/*
 * Brings a prepared career to the Studio screen without a window or a graphics device and lets
 * FrameMeter play it. The log and the temporary folder are put back or removed at the end.
 */
using System.Numerics;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.LocalServices;

namespace Korvalith.Benchmarks;

/// <summary>The whole game: what a frame with its share of ticks costs on the Studio screen.</summary>
internal static class StudioBenchmark
{
    public static void Run()
    {
        var log = PlatformLog.Target;
        PlatformLog.Target = new TextLog();
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        GrownCareer.LayInto(folder);
        using (var stage = new Stage(new Vector2(1125, 2436), Console.WriteLine))
        using (var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, folder))
        {
            var views = GrownCareer.OpenStudio(game, stage);
            // The step is empty because advancing the stage already drives the game.
            FrameMeter.Print("two studios", stage, _ => { });
            // Asked after the measuring, so a window that opened meanwhile is reported too.
            Console.WriteLine($"on screen: {GrownCareer.Describe(views)}");
        }

        Directory.Delete(folder, recursive: true);
        PlatformLog.Target = log;
    }
}
