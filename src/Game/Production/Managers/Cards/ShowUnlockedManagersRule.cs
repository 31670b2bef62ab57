/*
 * Gathers purchased managers and introduces them in one window as soon as the player's attention
 * is free. The signal handler only queues ids; GameTick checks on each tick and empties the queue.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Introduces new managers, those who came while the player was busy together.</summary>
public sealed class ShowUnlockedManagersRule(SignalBus signals, IViewController views, PlayerAttention attention) : BaseGameTickRule
{
    /// <summary>The tutorial introduces this one itself.</summary>
    private const string TutorialManagerId = "m1";

    private readonly List<string> _waiting = [];

    public override void Initialize() => signals.Subscribe<ManagerSignals.Purchased>(signal =>
    {
        if (signal.ManagerId is { } id and not TutorialManagerId)
        {
            _waiting.Add(id);
        }
    });

    protected override void GameTick()
    {
        if (_waiting.Count > 0 && attention.IsFree)
        {
            // Copied before the list is cleared, because the window goes on reading its ids card
            // by card while new ones may be queued here.
            string[] ids = [.. _waiting];
            _waiting.Clear();
            views.ShowView<ManagerUnlockedWindowPresenter, ManagerUnlockedWindowPresenter.Data>(new(ids));
        }
    }
}
