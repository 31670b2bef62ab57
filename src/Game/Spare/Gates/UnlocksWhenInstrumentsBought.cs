/*
 * Shows or hides the node by comparing the inventory's size with a required count. Construct
 * subscribes to later changes and makes the first Refresh itself; Refresh sets IsActive and then
 * lets a GameScreenView on the node react, or switches the node directly.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Gates;

/// <summary>Hides its node until the player has enough instruments.</summary>
public sealed class UnlocksWhenInstrumentsBought(int instrumentsCount) : Component, IActivityState
{
    public bool IsActive { get; private set; }

    [Inject]
    public void Construct(InstrumentInventory instrumentInventory)
    {
        Life.Add(instrumentInventory.InventoryChanged.Subscribe(_ => Refresh(instrumentInventory)));
        Refresh(instrumentInventory);
    }

    private void Refresh(InstrumentInventory instruments)
    {
        // Reaching the count is enough: with 3 required, the third instrument unlocks.
        IsActive = instruments.Models.Length >= instrumentsCount;
        if (Node.Get<GameScreenView>() is { } screenView)
        {
            screenView.Refresh();
        }
        else
        {
            Node.SetActive(IsActive);
        }
    }
}
