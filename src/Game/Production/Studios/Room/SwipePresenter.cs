/*
 * Turns horizontal swipes over one area into SwitchStudio signals. Construct registers the area
 * with SwipeService and removes it when the component's life ends; OnSwipe then fires only if
 * CanSwipe agrees. SwitchStudioRule carries the signal on to StudioService.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Swipes;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>Walks to the next studio when the player wipes across the room.</summary>
/// <param name="area">Where a swipe counts.</param>
/// <param name="screens">On which screens it does.</param>
public sealed class SwipePresenter(Node area, params ScreenType[] screens) : Component
{
    private SignalBus _signals = null!;
    private GameScreenManager _screenManager = null!;
    private IViewController _views = null!;
    private ITutorials _tutorials = null!;

    [Inject]
    public void Construct(SignalBus signals, SwipeService swipes, GameScreenManager screenManager, IViewController views, ITutorials tutorials)
    {
        (_signals, _screenManager, _views, _tutorials) = (signals, screenManager, views, tutorials);
        var data = new SwipeInteractionData(area);
        data.Callback += OnSwipe;
        swipes.SubscribeSwipableArea(data);
        // Must pass the same data object that was registered, hence the local that both calls
        // share.
        Life.Add(Disposable.Create(() => swipes.UnsubscribeSwipableArea(data)));
    }

    private void OnSwipe(Vector2 direction)
    {
        if (CanSwipe())
        {
            // A swipe to the left has a negative X and leads to the next studio; anything else, an
            // X of 0 included, leads back.
            _signals.Fire(new StudioSignals.SwitchStudio { Param = direction.X < 0 ? 1 : -1 });
        }
    }

    private bool CanSwipe() =>
        screens.Contains(_screenManager.ActiveScreenType)
        && _views.AllViewsAreClosed(ViewType.Window)
        && !_tutorials.IsTutorialRunning.CurrentValue
        && _tutorials.IsTutorialPassed<TutorialPurchaseStudio>();
}
