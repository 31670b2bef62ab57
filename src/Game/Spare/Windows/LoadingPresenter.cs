/*
 * Follows one operation with a progress bar. BindToOperation subscribes to it: each value goes
 * through Follow to the bar, and completion hides the view through the controller. Show sets the
 * bar to zero, so an operation bound before Show loses the progress it reported until its next
 * value.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Covers the windows below while an operation runs, and goes when it ends, however it ends.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class LoadingPresenter : BaseView
{
    /// <summary>
    /// Holds one subscription at a time, so binding a new operation stops following the last, whose
    /// end then no longer hides the view.
    /// </summary>
    private readonly SerialDisposable _currentOperation = new();
    private IViewController _viewController = null!;
    private Image _bar = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(IViewController viewController)
    {
        Life.Add(_currentOperation);
        _viewController = viewController;
    }

    /// <param name="operation">How far it has come, from 0 to 1.</param>
    public void BindToOperation(Observable<float> operation) =>
        _currentOperation.Disposable = operation.Subscribe(Follow, _ => _viewController.HideView(this));

    public override void Show()
    {
        _bar.Fill = 0;
        base.Show();
    }

    public override void Hide()
    {
        // Drops the subscription, so an operation that goes on after an early close can't hide the
        // view when it is shown again.
        _currentOperation.Disposable = null;
        base.Hide();
    }

    private void Follow(float progress)
    {
        PlatformLog.Info(string.Create(CultureInfo.InvariantCulture, $"[LoadingPresenter] loading progress: {progress:P}%"));
        _bar.Fill = progress;
    }

    [Template]
    private static Node Template() => new Node("Loading").Fill()
        .Holding(Kit.Shade(), Kit.Icon("icons/vinyl_gold", 260).Center(0, 120), Kit.ProgressBar("gold", out var bar).Sized(700, 76).Center(0, -120))
        .With(new LoadingPresenter { _bar = bar });
}
