using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Levels;

/// <summary>Loads levels one at a time and tells how far each has come. A new load silences the one before.</summary>
public sealed class LevelLoaderService : DisposableService, ILevelLoaderService
{
    // A level opens within one long frame. The loading screen comes first, and its bar has set off by then.
    private const float ProgressBefore = 0.7f;
    private static readonly TimeSpan CoveringTime = TimeSpan.FromSeconds(0.4);

    private static readonly TimeSpan LeavingTime = TimeSpan.FromSeconds(0.3);

    private readonly SignalBus _signals;
    private readonly Scenes _scenes;
    private readonly SerialDisposable _loading = new();
    private LevelData? _loaded;
    private LevelData? _next;

    public LevelLoaderService(SignalBus signals, Scenes scenes)
    {
        _signals = signals;
        _scenes = scenes;
        AddDisposable(_loading);
    }

    public void LoadLevel(LevelData level)
    {
        _next = level;
        if (_loaded is { IsSingleScene: false, Additive: false })
        {
            Leave(_loaded);
        }
        else if (!_scenes.IsLoaded(level.Name))
        {
            Enter(level);
        }
    }

    private void Enter(LevelData level) => Load(level, !level.IsSingleScene, TimeSpan.Zero, progress =>
    {
        _loaded = level;
        FreeMemory();
        progress.OnCompleted();
        _signals.TryFire(new LoadingSignals.LoadingCompleted(level.Name));
    });

    // A level that neither fills the screen alone nor shares it has to be reset before the next can open.
    private void Leave(LevelData level) => Load(level, additive: false, LeavingTime, progress =>
    {
        FreeMemory();
        _scenes.Load(_next!.ScenePath);
        progress.OnCompleted();
    });

    private void Load(LevelData level, bool additive, TimeSpan afterwards, Action<Subject<float>> complete)
    {
        var progress = new Subject<float>();
        _loading.Disposable = Observable.Timer(CoveringTime).Subscribe(_ => Open(level, additive, afterwards, progress, complete));
        _signals.TryFire(new LoadingSignals.LoadingStarted(progress));
        progress.OnNext(ProgressBefore);
    }

    private void Open(LevelData level, bool additive, TimeSpan afterwards, Subject<float> progress, Action<Subject<float>> complete)
    {
        var loading = _scenes.LoadAsync(level.ScenePath, additive);
        _loading.Disposable = Observable.EveryUpdate()
            .Where(_ => loading.IsDone).Take(1)
            .Do(_ => progress.OnNext(loading.Progress))
            .Delay(afterwards)
            .Subscribe(_ => Finish(loading, progress, complete));
    }

    private static void Finish(SceneLoading loading, Subject<float> progress, Action<Subject<float>> complete)
    {
        if (loading.Error is { } error)
        {
            PlatformLog.Error(error.ToString());
            progress.OnCompleted(Result.Failure(error));
        }
        else
        {
            complete(progress);
        }
    }

    // While the loading screen still covers the pause.
    private static void FreeMemory() => GC.Collect();
}
