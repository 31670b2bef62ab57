/*
 * Starts the game's rules without going through its scenes, buys everything there is and plays 24
 * hours of game time. Start loads the progress, OwnEverything fills it, and LiveThroughADay prints
 * time and memory. Warnings and errors are gathered along the way in one writer and printed at the
 * end, each different line once.
 */
using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.LocalServices;

namespace Korvalith.Benchmarks;

/// <summary>The rules alone, with everything owned: what a tick costs, and a whole day of them.</summary>
internal static class TickBenchmark
{
    /// <summary>
    /// Only used to convert the total time into the cost of a tick; it doesn't set the pace of the
    /// game.
    /// </summary>
    private const float TickTime = 0.05f;
    private const int HoursInADay = 24;

    public static void Run()
    {
        var log = PlatformLog.Target;
        var problems = new StringWriter();
        PlatformLog.Target = new ProblemLog(problems);
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        using (var stage = new Stage(new Vector2(1125, 2436), problems.WriteLine))
        using (var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, folder))
        {
            var rules = Start(game, stage);
            OwnEverything(rules);
            // Two seconds of play follow the purchases before the stopwatch first runs.
            stage.Play(2);
            LiveThroughADay(stage, rules.Resolve<IDocuments>());
        }

        Directory.Delete(folder, recursive: true);
        PlatformLog.Target = log;
        Console.WriteLine($"different warnings and errors:\n{string.Join('\n', problems.ToString().Split('\n').Distinct())}");
    }

    private static IContainer Start(LocalGame game, Stage stage)
    {
        var rules = game.Compose();
        var signals = rules.Resolve<SignalBus>();
        var isLoaded = false;
        // Subscribed before the request is fired; if loading finished at once, a later subscriber
        // would miss the signal and the loop below would never end.
        signals.Subscribe<ProgressSignals.LoadPlayerData>(() => isLoaded = true);
        signals.Fire<GameSignals.PreloadingRequestSignal>();
        while (!isLoaded)
        {
            // Play moves the game's time, while Sleep gives other threads real time to do their
            // part.
            stage.Play(0.05);
            Thread.Sleep(1);
        }

        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        signals.Fire<GameSignals.GameOnSignal>();
        return rules;
    }

    private static void OwnEverything(IContainer rules)
    {
        rules.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency("1" + new string('0', 60)));
        rules.Resolve<StudioService>().SetPurchasedStudios(rules.Resolve<StudioSettings[]>().Select(studio => studio.Id));
        foreach (var instrument in rules.Resolve<InstrumentSettings[]>())
        {
            // The ids come from the settings themselves, so a model is expected for each; a
            // missing one stops the benchmark with an exception.
            rules.Resolve<InstrumentInventory>().ResolveModelById(instrument.Id)!.SetInitialState(300);
        }

        foreach (var manager in rules.Resolve<ManagerSettings[]>())
        {
            rules.Resolve<SignalBus>().Fire(new ManagerSignals.PurchaseManagerRequest(manager.Id, 1, SourceType.Shop));
        }

        foreach (var building in rules.Resolve<PrestigeSettings>().PrestigeItemsSequence)
        {
            rules.Resolve<PrestigeService>().PurchasePrestigeBuilding(building);
        }

        // Fired once, after all purchases, so listeners find everything owned.
        rules.Resolve<SignalBus>().Fire<StudioSignals.StudioUpdated>();
    }

    private static void LiveThroughADay(Stage stage, IDocuments documents)
    {
        // Runs only while the stage plays and adds up both calls of Live; waiting for the disk and
        // collecting garbage aren't in it.
        var watch = new Stopwatch();
        // The first hour sets the baseline, so what is allocated once at the beginning doesn't
        // count as growth.
        var memory = Live(1);
        var growth = Live(HoursInADay - 1) - memory;
        // A day has 86,400 / 0.05 = 1,728,000 ticks, so 17.28 s in all would be 10 µs a tick.
        Console.WriteLine($"{HoursInADay} hours of play: {watch.Elapsed.TotalSeconds:0.0} s, {watch.Elapsed.TotalMicroseconds * TickTime / (HoursInADay * 3600):0.0} µs a tick, {growth / 1024} KB more memory than after the first");

        long Live(int hours)
        {
            watch.Start();
            stage.Play(hours * 3600, 0.25f);
            watch.Stop();

            // Reading waits for the disk, which can't write a day's saves in seconds.
            _ = documents.ReadCopies("none").Count();
            // Comes after the wait, so that saves still to be written don't count as memory, and
            // collects first, so that only what is still referenced remains.
            return GC.GetTotalMemory(forceFullCollection: true);
        }
    }

    /// <summary>
    /// Drops information and treats warnings and errors alike, so the output doesn't tell one from
    /// the other.
    /// </summary>
    private sealed class ProblemLog(StringWriter problems) : IPlatformLog
    {
        public void Info(string line)
        {
        }

        public void Warning(string line) => Write(line);

        public void Error(string line) => Write(line);

        // Without speakers there are no sounds.
        private void Write(string line)
        {
            if (!line.Contains("[Audio]", StringComparison.Ordinal))
            {
                // StringWriter isn't thread-safe, and the lock keeps lines logged on different
                // threads from mixing.
                lock (problems)
                {
                    problems.WriteLine(line);
                }
            }
        }
    }
}
