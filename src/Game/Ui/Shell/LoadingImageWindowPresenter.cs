/*
 * Lays a shade with a turning disc over the screen until someone hides it or 20 seconds pass. Show
 * starts the spin and the timer; Hide stops both and asks for time to run again. Whoever waits for
 * the answer is expected to hide the window itself, and the timer only steps in when that doesn't
 * happen.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Keeps the player from pressing on while a purchase or a sign-in waits for its answer, but not for ever.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class LoadingImageWindowPresenter : BaseView
{
    private const float SecondsPerTurn = 1;

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(20);

    private readonly SerialDisposable _timeoutStream = new();
    private IViewController _viewController = null!;
    private SignalBus _signalBus = null!;
    private Node _loadingImage = null!;
    private Tween? _spin;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    [Inject]
    public void Construct(IViewController viewController, SignalBus signalBus)
    {
        Life.Add(_timeoutStream);
        (_viewController, _signalBus) = (viewController, signalBus);
    }

    public override void Show()
    {
        base.Show();
        // A second Show without a Hide between would leave two spins on one disc.
        _spin?.Kill();
        _spin = _loadingImage.Spin(SecondsPerTurn);
        _timeoutStream.Disposable = Observable.Timer(Timeout).Subscribe(_ => _viewController.HideView(this));
    }

    public override void Hide()
    {
        _spin?.Kill();
        _timeoutStream.Disposable = null;
        // Sent at every Hide, after a timeout as well, so the game can't stay paused behind a
        // closed window.
        _signalBus.Fire<TimeSignals.UnpauseTimeRequest>();
        base.Hide();
    }

    /// <summary>
    /// The disc is created while Holding's arguments are evaluated, so it exists before With hands
    /// it to the presenter.
    /// </summary>
    [Template]
    private static Node Template() => new Node("Waiting").Fill()
        .Holding(Kit.Shade(0.6f), Kit.Icon("icons/vinyl_gold", 260).Center().Out(out Node disc))
        .With(new LoadingImageWindowPresenter { _loadingImage = disc });
}
