using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Covers the loading of a level until the game is on.</summary>
public sealed class PreloaderRule(SignalBus signals, IViewController views) : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _gameOn = new();

    public void Initialize()
    {
        signals.Subscribe<LoadingSignals.LoadingStarted>(signal =>
            views.ShowView<PreloaderScreenPresenter, PreloaderScreenPresenter.Data>(new PreloaderScreenPresenter.Data(signal.Data)));
        _gameOn.Disposable = signals.GetStream<GameSignals.GameOnSignal>().Subscribe(_ =>
        {
            views.HideView<PreloaderScreenPresenter>();
            views.ShowView<GlobalFadeScreenPresenter>();
        });
    }

    public void Dispose() => _gameOn.Dispose();
}
