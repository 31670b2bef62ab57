/*
 * Decides when the reminder of the road appears. Initialize subscribes to the start of the game
 * and to hidden views; at the start a due reminder is handed to the player's attention, which
 * calls TryRemind later.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road;

/// <summary>Shows those who played before there was a map that it is there, until they have seen it.</summary>
public sealed class RoadToGloryReminderRule(
    SignalBus signals, RoadToGloryService road, ConcertService concerts, GameScreenManager screens, IViewController views, PlayerAttention attention)
    : IGameRule, IInitializable
{
    private const int Concerts = 4;

    /// <summary>
    /// Needs concert level 4 or more, the studio on screen, a reminder not yet seen and a player
    /// who is not new.
    /// </summary>
    private bool IsDue =>
        concerts.ConcertLevel >= Concerts
        && screens.ActiveScreenType == ScreenType.Studio
        && !road.GetReminderShown()
        && !road.IsNewPlayer();

    public void Initialize()
    {
        signals.Subscribe<ViewSignals.Hidden>(view =>
        {
            // Marked as seen on hiding, not on showing, so a game that ends with the window still
            // open leaves it due.
            if (view.IsEqual<RoadToGloryReminderPresenter>())
            {
                road.SetReminderShown(true);
            }
        });
        signals.Subscribe<GameSignals.GameOnSignal>(() =>
        {
            if (IsDue)
            {
                attention.WhenFree(TryRemind);
            }
        });
    }

    // By then the player may be elsewhere.
    private bool TryRemind()
    {
        if (!IsDue)
        {
            // Tells the caller that nothing was shown.
            return false;
        }

        views.ShowView<RoadToGloryReminderPresenter>();
        return true;
    }
}
