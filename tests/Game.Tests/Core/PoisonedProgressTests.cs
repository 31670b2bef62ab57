using System.Collections;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Tests.Core;

public sealed class PoisonedProgressTests
{
    /// <summary>Each list of the progress in turn holds an entry that is nothing; what other services keep has to come through.</summary>
    [Fact]
    public void AnOddEntryInOneListCostsNoOtherPartAnything()
    {
        using var game = new GameHarness().Start();
        var whole = new PlayerData();
        game.Signals.Fire(new ProgressSignals.SavePlayerData(whole));
        whole.ConcertsPassed = 7;
        whole.SongsCreated = 12;
        whole.Instruments = [new InstrumentData { Id = game.Balance.Instruments![0].Id, UpgradeNumber = 3 }];
        whole.TapsOnConcert = 9;

        foreach (var member in typeof(PlayerData).GetProperties().Where(member => member.CanWrite && HoldsObjects(member.PropertyType)))
        {
            var progress = GameJson.Read<PlayerData>(GameJson.Write(whole))!;
            member.SetValue(progress, WithNothing(member.PropertyType));
            game.Signals.Fire(new ProgressSignals.LoadPlayerData(progress));
            var saved = new PlayerData();
            game.Signals.Fire(new ProgressSignals.SavePlayerData(saved));

            var survivors = (saved.ConcertsPassed, saved.SongsCreated, saved.TapsOnConcert, saved.Instruments.FirstOrDefault()?.UpgradeNumber);
            Assert.True(survivors == (7, 12, 9, member.Name == nameof(PlayerData.Instruments) ? survivors.Item4 : 3), $"{member.Name} cost more: {survivors}");
        }
    }

    private static bool HoldsObjects(Type type) =>
        type.IsArray ? !type.GetElementType()!.IsValueType
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>) && !type.GetGenericArguments()[1].IsValueType;

    private static object WithNothing(Type type)
    {
        if (type.IsArray)
        {
            return Array.CreateInstance(type.GetElementType()!, 1);
        }

        var entries = (IDictionary)Activator.CreateInstance(type)!;
        var key = type.GetGenericArguments()[0];
        entries[key == typeof(string) ? "st1" : Activator.CreateInstance(key)!] = null;
        return entries;
    }
}
