/*
 * Sets the availability of a tab from the concert level and the prestige count. A change of either
 * leads to UpdateActivity, which reads both anew, so their order doesn't matter.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Ui.Gates;

/// <summary>Opens a tab with a concert level, and for good with the first new label.</summary>
public sealed class UnlocksTabAfterConcert(int concertNumber, ToggleButtonCommand tab) : Component, IActivityState
{
    private IConcerts _concerts = null!;
    private PrestigeService _prestige = null!;

    public bool IsActive { get; private set; }

    [Inject]
    public void Construct(IConcerts concerts, PrestigeService prestige, SignalBus signalBus)
    {
        (_concerts, _prestige) = (concerts, prestige);
        Life.Add(signalBus.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => UpdateActivity()));
        // Subscribing also delivers the present count, so the tab gets its first state here
        // without waiting for a concert.
        Life.Add(prestige.TotalPrestigeTimes.Subscribe(_ => UpdateActivity()));
    }

    public void UpdateActivity()
    {
        // With concertNumber 5, level 4 keeps the tab shut and level 5 opens it; after one
        // prestige any level does.
        IsActive = _concerts.ConcertLevel >= concertNumber || _prestige.TotalPrestigeTimes.CurrentValue > 0;
        tab.IsAvailable = IsActive;
    }
}
