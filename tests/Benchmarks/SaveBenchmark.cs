/*
 * Saves an invented late-game progress again and again through the real storage class, with frames
 * that pass only when told to. One save and one load come first, so that the first measured save
 * is the first after a load. Then 200 saves are timed, and the size of the stored document is
 * printed.
 */
using System.Diagnostics;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Data.Types;
using R3;

namespace Korvalith.Benchmarks;

/// <summary>What saving a large progress costs the frame that does it, the first after a load included. The disk is not part of it.</summary>
internal static class SaveBenchmark
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        using var documents = new FileDocuments(folder);
        // Nothing that waits for a frame runs until Advance is called, so that work falls inside
        // the timing.
        var frames = new FakeFrameProvider();
        using var storage = new PreferencesLocalDataSync(documents, new MemoryPreferences(), UserKey.CreateRandom(), new GameConfig(), frames);
        var progress = LateGame();
        // Gives the following load something to read; its time is thrown away.
        SaveInAFrame();
        storage.Load(new PlayerData()).Subscribe(_ => { });
        frames.Advance(2);

        var costs = Enumerable.Range(0, 200).Select(_ => SaveInAFrame()).ToArray();
        // The first save is shown apart and left out of the worst, but it does count in the
        // median, which is the 101st of 200 sorted values.
        Console.WriteLine($"first save {costs[0]:F2} ms   median {costs.Order().ElementAt(100):F2} ms   worst later one {costs.Skip(1).Max():F2} ms");
        // Reading waits for pending writes, so the length below is that of the finished document.
        _ = documents.ReadCopies("PlayerData").Count();
        Console.WriteLine($"stored {new FileInfo(Path.Combine(folder, "PlayerData")).Length / 1024} KB");
        Directory.Delete(folder, recursive: true);

        double SaveInAFrame()
        {
            // Save is called before the clock starts; only the two frames after it are timed.
            storage.Save(progress).Subscribe(_ => { });
            var start = Stopwatch.GetTimestamp();
            frames.Advance(2);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }

    /// <summary>
    /// All contents are fixed, so every run saves the same data. Long strings of digits stand for
    /// late amounts.
    /// </summary>
    private static PlayerData LateGame() => new()
    {
        Timestamp = 1,
        Instruments = Many(300, index => new InstrumentData { Id = $"ins{index}st1", UpgradeNumber = 500 }),
        Managers = Many(120, index => new ManagerData { Id = $"m{index}", UpgradeNumber = 40, RemainSeconds = 12.5 }),
        ConditionDatas = Many(600, index => new ConditionData { Id = $"achievement{index}", OffsetValue = new string('9', 120), GoalValue = "100" }),
        CompleteConcerts = Many(400, index => $"concert{index}"),
        ObjectsHasShownOnce = Many(500, index => $"instrumentBonus{index}"),
        UniqueAnalyticsEventsData = Many(500, index => $"event{index}"),
        AvatarItems = Many(150, index => new AvatarItemData { Id = $"item{index}", Level = 4 }),
        Wallet = Enum.GetValues<CurrencyType>().Distinct().ToDictionary(type => type, _ => new string('7', 300)),
        InstrumentUpgradeTimes = Many(300, index => index).ToDictionary(index => $"ins{index}st1", index => (ulong)index),
    };

    /// <summary>
    /// The index runs from 0 to count - 1, which keeps the ids made from it distinct.
    /// </summary>
    private static T[] Many<T>(int count, Func<int, T> make) => [.. Enumerable.Range(0, count).Select(make)];
}
