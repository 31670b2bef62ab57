using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Wallet;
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
        using (var stage = new Stage(new Vector2(1125, 2436), Console.WriteLine))
        using (var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, folder))
        {
            OpenStudio(game, stage);
            FrameMeter.Print("first minute", stage, _ => { });
            Prosper(game.Compose());
            FrameMeter.Print("all instruments", stage, _ => { });
        }

        Directory.Delete(folder, recursive: true);
        PlatformLog.Target = log;
    }

    internal static void OpenStudio(LocalGame game, Stage stage)
    {
        game.Open();
        while (!game.Scenes.IsLoaded(Const.GameScene))
        {
            stage.Play(0.05);
            Thread.Sleep(1);
        }
    }

    internal static void Prosper(IContainer game)
    {
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency("1" + new string('0', 300)));
        var instruments = game.Resolve<InstrumentInventory>();
        for (var i = 1; instruments.CreateModelById($"ins{i}st1") is { } instrument; i++)
        {
            instrument.SetInitialState(200);
        }
    }
}
