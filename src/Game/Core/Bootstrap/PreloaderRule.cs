using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Covers the loading of a level until the game is on.</summary>
public sealed class PreloaderRule(SignalBus signals, IViewController views) : IGameRule, IInitializable, IDisposable
{
    private static readonly TimeSpan FadeIn = TimeSpan.FromSeconds(0.25);

    private readonly CompositeDisposable _streams = new();

    public void Initialize()
    {
        signals.Subscribe<LoadingSignals.LoadingStarted>(signal =>
            views.ShowView<PreloaderScreenPresenter, PreloaderScreenPresenter.Data>(new PreloaderScreenPresenter.Data(signal.Data)));
        var gameOn = signals.GetStream<GameSignals.GameOnSignal>();
        _streams.Add(gameOn.Subscribe(_ => views.ShowView<GlobalFadeScreenPresenter>()));

        // Only once the fade covers everything, or the game would flash up first.
        _streams.Add(gameOn.Delay(FadeIn).Subscribe(_ => views.HideView<PreloaderScreenPresenter>()));
    }

    public void Dispose() => _streams.Dispose();
}
