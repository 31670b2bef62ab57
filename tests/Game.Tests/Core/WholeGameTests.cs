using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Tests.Content;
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
        for (var started = Stopwatch.StartNew(); !game.Scenes.IsLoaded(Const.GameScene) && started.Elapsed < Patience;)
        {
            stage.Play(0.1);
            Thread.Sleep(2);
        }

        stage.Play(12);
        Assert.True(game.Scenes.IsLoaded(Const.GameScene), string.Join("\n", _log.Lines));
        ContentLint.AssertNone(problems.Select(problem => problem.ToString()));
    }
}
