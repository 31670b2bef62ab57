using System.Numerics;
using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Tests.Core;

public sealed class LevelLoaderServiceTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly SignalBus _signals = new();
    private readonly Scenes _scenes;
    private readonly LevelLoaderService _loader;
    private readonly List<string> _heard = [];

    public LevelLoaderServiceTests()
    {
        _signals.Declare<LoadingSignals.LoadingStarted>(optional: true);
        _signals.Declare<LoadingSignals.LoadingCompleted>(optional: true);
        _signals.Subscribe<LoadingSignals.LoadingStarted>(signal =>
        {
            _heard.Add("started");
            signal.Data.Subscribe(_ => { }, result => _heard.Add(result.IsSuccess ? "progress ended" : "failed"));
        });
        _signals.Subscribe<LoadingSignals.LoadingCompleted>(signal => _heard.Add($"{signal.Data} completed"));
        _scenes = new Scenes(_stage);
        _scenes.Add("a", () => new Node("a"));
        _scenes.Add("b", () => new Node("b"));
        _scenes.Add("broken", () => throw new InvalidOperationException("torn"));
        _scenes.Load("a");
        _loader = new LevelLoaderService(_signals, _scenes);
    }

    public void Dispose()
    {
        _loader.Dispose();
        _stage.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALevelReplacesTheOpenScenesOrStandsBesideThem(bool single)
    {
        _loader.LoadLevel(Level("b", single));
        Assert.Equal(["started"], _heard);
        _stage.Play(0.6);
        Assert.Equal(["started", "progress ended", "b completed"], _heard);
        Assert.Equal((!single, true), (_scenes.IsLoaded("a"), _scenes.IsLoaded("b")));
    }

    [Fact]
    public void TheMockTellsOfALoadButOpensNothing()
    {
        new MockLevelLoaderService(_signals).LoadLevel(Level("b", single: true));
        Assert.Equal(["started", "progress ended", "b completed"], _heard);
        Assert.False(_scenes.IsLoaded("b"));
    }

    [Fact]
    public void AnOpenSceneIsNotLoadedAgain()
    {
        _loader.LoadLevel(Level("a", single: true));
        _stage.Play(0.6);
        Assert.Empty(_heard);
    }

    [Fact]
    public void ANewLoadSilencesTheRunningOne()
    {
        _loader.LoadLevel(Level("b", single: false));
        _loader.LoadLevel(Level("b", single: true));
        _stage.Play(0.6);
        Assert.Equal(["started", "started", "progress ended", "b completed"], _heard);
    }

    [Theory]
    [InlineData("broken")]
    [InlineData("nowhere")]
    public void AFailureReachesWhoeverFollowsTheProgressAndTheLog(string scene)
    {
        using var log = new RecordedLog();
        _loader.LoadLevel(Level(scene, single: false));
        _stage.Play(0.6);
        Assert.Equal(["started", "failed"], _heard);
        Assert.StartsWith("error ", Assert.Single(log.Lines));
    }

    [Fact]
    public void ALevelThatSharesNothingIsLeftBeforeTheNextOpens()
    {
        _loader.LoadLevel(Level("b", single: false));
        _stage.Play(0.6);
        _heard.Clear();
        _loader.LoadLevel(Level("a", single: true));
        _stage.Play(0.65);
        Assert.Equal(["started"], _heard);
        _stage.Play(0.6);
        Assert.Equal(["started", "progress ended"], _heard);
        Assert.Equal((true, false), (_scenes.IsLoaded("a"), _scenes.IsLoaded("b")));
    }

    [Fact]
    public void LevelsAreFoundByIdAndInOrder()
    {
        using var log = new RecordedLog();
        var levels = new LevelRegistry { Levels = [Level("a", single: true), Level("b", single: true)] };
        var repository = new LevelRepository(levels);
        log.Lines.Clear();
        Assert.Same(levels.GetItems()[1], repository.GetById("b"));
        Assert.Null(repository.GetById("c"));
        Assert.Equal(["warning [LevelRepository] can't find item with id: c"], log.Lines);
        Assert.Equal(["a", "b", null], [repository.GetNextLevel(null)?.Id, repository.GetNextLevel(levels.GetItems()[0])?.Id, repository.GetNextLevel(levels.GetItems()[1])?.Id]);
    }

    private static LevelData Level(string name, bool single) => new() { Name = name, ScenePath = name, IsSingleScene = single };
}
