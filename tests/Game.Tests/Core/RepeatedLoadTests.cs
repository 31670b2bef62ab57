using System.Runtime.CompilerServices;
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Tests.Content;

namespace Korvalith.Game.Tests.Core;

public sealed class RepeatedLoadTests
{
    /// <summary>A model's timers listen to the clock, so one that nobody disposed would keep its model alive.</summary>
    [Fact]
    public void OldModelsAreLetGoHoweverOftenTheProgressIsLoaded()
    {
        using var game = new GameHarness().Start();
        var progress = RichProgress(game);
        var replaced = LoadOften(game, progress, times: 50);

        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.NotEmpty(replaced);
        ContentLint.AssertNone(replaced.Where(model => model.Model.IsAlive).Select(model => model.Name).Distinct());
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static PlayerData RichProgress(GameHarness game)
    {
        foreach (dynamic inventory in game.Get<IContainer>().ResolveAll<IInventory>())
        {
            foreach (IRegistryData settings in inventory.GetCopyOfSettings())
            {
                inventory.ResolveModelById(settings.Id);
            }
        }

        var progress = new PlayerData();
        game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        return progress;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<(string Name, WeakReference Model)> LoadOften(GameHarness game, PlayerData progress, int times)
    {
        var replaced = new List<(string, WeakReference)>();
        for (var load = 0; load < times; load++)
        {
            foreach (dynamic inventory in game.Get<IContainer>().ResolveAll<IInventory>())
            {
                foreach (IModel model in inventory.Models)
                {
                    replaced.Add((model.GetType().Name, new WeakReference(model)));
                }
            }

            game.Signals.Fire(new ProgressSignals.LoadPlayerData(progress));
            game.Play(1.1);
        }

        return replaced;
    }
}
