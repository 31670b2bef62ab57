/*
 * Answers ResetPlayerData by taking the running game back to its start in one pass of Reset. It
 * closes the former progress first, then empties preferences and inventories, has the services and
 * the data manager reset, and only then announces the changes.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;

namespace Korvalith.Game.Data.Progress;

/// <summary>Forgets everything about the player and begins a new game.</summary>
public sealed class ResetProgressRule(SignalBus signals, DataManager data, IPreferences preferences, CloseFormerProgressRule former, IContainer container)
    : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ProgressSignals.ResetPlayerData>(Reset);

    private void Reset()
    {
        new Log().Progress().Reset().PrintLog();

        former.Close();
        preferences.DeleteAll();
        preferences.Flush();
        // Inventories are found through the container, so a new one joins the reset once it is
        // bound as IInventory.
        foreach (var inventory in container.ResolveAll<IInventory>())
        {
            inventory.ResetInventory();
        }

        signals.Fire<ProgressSignals.ResetServicesProgressRequest>();
        data.ResetProgress();
        // These signals come last, so that whoever redraws on them reads the state after the
        // reset.
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        signals.Fire<ConcertSignals.ConcertUpdated>();
        signals.Fire<StudioSignals.StudioUpdated>();
        signals.Fire<ManagerSignals.ExpirienceChanged>();
        signals.Fire<PrestigeSignals.ItemPurchased>();
    }
}
