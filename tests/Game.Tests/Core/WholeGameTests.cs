using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Shell;
using Korvalith.LocalServices;

namespace Korvalith.Game.Tests.Core;

public sealed class WholeGameTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;
    private readonly RecordedLog _log = new();

    public void Dispose()
    {
        _log.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void ANewPlayerAndAReturningOneReachTheStudioWithoutAnyError()
    {
        PlayOnce();
        PlayOnce();
        Assert.DoesNotContain(_log.Lines, line => line.StartsWith("error", StringComparison.Ordinal));
    }

    [Fact]
    public void AnErrorInOneViewIsToldWithItsPlaceAndTryAgainBringsTheWholeLevel()
    {
        var problems = new List<Exception>();
        using var stage = new Stage(new Vector2(1125, 2436), problems.Add);
        using var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, _folder);
        var container = game.Compose();
        var (failures, starts) = (0, 0);
        container.Resolve<SignalBus>().Subscribe<GameSignals.GameOnSignal>(() => starts++);
        container.Resolve<Templates>().Add($"{GameLevel.OverlaysFolder}/99", () => new Node("Fragile")
        {
            Components = { new Fragile(() => _ = failures++ > 0 ? 0 : throw new InvalidOperationException("torn")) },
        });
        game.Open();
        Wait(stage, () => failures > 0);
        stage.Play(2);
        Assert.Equal((0, false), (starts, game.Scenes.IsLoaded(Const.GameScene)));
        Assert.Contains(nameof(Fragile), Assert.Single(_log.Lines, line => line.StartsWith("error", StringComparison.Ordinal)), StringComparison.Ordinal);

        var message = stage.Persistent.GetInChildren<MessageWindowPresenter>()!;
        stage.Press(message.Node.AllInChildren<Button>().Single(button => button.Node.GetInChildren<Label>()?.Text == "Try again").Node);
        stage.Play(5);
        Assert.Equal((1, true), (starts, game.Scenes.IsLoaded(Const.GameScene)));
        Assert.True(Assert.Single(stage.Root.Children, child => child.Name == Const.GameScene).Find("Fragile")!.GetInChildren<Fragile>()!.IsRunning);
        Assert.Empty(problems);
    }

    [Fact]
    public void HowTheProgramIsSetUpOutlivesTheProgress()
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        using var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, _folder);
        var settings = game.Compose().Resolve<IPreferences>();
        settings.SetString("StoreFault", "Late");
        settings.SetString("BoxingBets", "{}");
        settings.DeleteAll();
        Assert.Equal(("Late", ""), (settings.GetString("StoreFault"), settings.GetString("BoxingBets")));
    }

    private void PlayOnce()
    {
        var problems = new List<Exception>();
        using var stage = new Stage(new Vector2(1125, 2436), problems.Add);
        using var game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, _folder);
        game.Open();
        Wait(stage, () => game.Scenes.IsLoaded(Const.GameScene));
        stage.Play(12);
        Assert.True(game.Scenes.IsLoaded(Const.GameScene), string.Join("\n", _log.Lines));
        ContentLint.AssertNone(problems.Select(problem => problem.ToString()));
    }

    private static void Wait(Stage stage, Func<bool> isDone)
    {
        for (var started = Stopwatch.StartNew(); !isDone() && started.Elapsed < Patience;)
        {
            stage.Play(0.1);
            Thread.Sleep(2);
        }
    }

    private sealed class Fragile(Action construct) : Component
    {
        [Inject]
        public void Construct(SignalBus signals) => construct();
    }
}
