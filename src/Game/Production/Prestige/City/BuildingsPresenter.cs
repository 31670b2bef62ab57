/*
 * Keeps one pooled view for each entry of the settings' building sequence and shows it as bought
 * or unbought. Construct spawns the views, fills them, and then refreshes them all when the
 * inventory changes, game data is loaded or an item is purchased. The purchase signal alone passes
 * an id on, and that id picks the view that plays its construction.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>The city with the label's buildings, and the plots for those to come.</summary>
public sealed partial class BuildingsPresenter : Component
{
    private readonly List<PrestigeView> _buildings = [];
    private Node[] _prestigeViewParents = [];
    private PrestigeService _prestige = null!;
    private PrestigeSettings _settings = null!;

    [Inject]
    public void Construct(GeneralPool pool, PrestigeService prestige, PrestigeSettings settings, SignalBus signals)
    {
        (_prestige, _settings) = (prestige, settings);
        SpawnViews(pool);
        // Must follow SpawnViews, because it walks _buildings. A null id equals no building's id,
        // so buildings already owned appear without the animation.
        UpdateViews(itemJustPurchasedId: null);
        Life.Add(prestige.InventoryModelsChanged.Merge(signals.GetStream<ProgressSignals.GameDataLoaded>().AsUnitObservable())
            .Subscribe(_ => UpdateViews(itemJustPurchasedId: null)));
        Life.Add(signals.GetStream<PrestigeSignals.ItemPurchased>().Subscribe(signal => UpdateViews(signal.ItemId)));
    }

    protected override void OnEnabled() => _buildings.Select(building => building.Node).PopIn();

    private void SpawnViews(GeneralPool pool)
    {
        // Either every building gets a holder or none is spawned; in the latter case _buildings
        // stays empty and later updates have nothing to walk.
        var count = _settings.PrestigeItemsSequence.Length;
        if (count > _prestigeViewParents.Length)
        {
            PlatformLog.Error("Attantion!!! You need to add more holders for prestige buildings");
            return;
        }

        for (var i = 0; i < count; i++)
        {
            var building = pool.Spawn<PrestigeView>(_prestigeViewParents[i]);
            building.Initialize(i);
            _buildings.Add(building);
        }
    }

    private void UpdateViews(string? itemJustPurchasedId)
    {
        var visible = _prestige.GetVisiblePrestigeBuildingId();
        foreach (var building in _buildings)
        {
            // SerialNumber is the index given at spawning; past the end of the sequence this is
            // null and the view keeps its look.
            var id = _settings.PrestigeItemsSequence.ElementAtOrDefault(building.SerialNumber);
            if (id is null)
            {
                continue;
            }

            if (_prestige.GetModelById(id) is { } model)
            {
                building.Bought(model, playPurchaseAnimation: id == itemJustPurchasedId);
            }
            else
            {
                building.Unbought(id, id == visible);
            }
        }
    }
}
