/*
 * Spawns the parcel views at their places and then shows or hides them all together.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Sets the parcels down at their places in the city.</summary>
public sealed class MapGiftsPresenter(IReadOnlyList<Node> places) : Component
{
    private readonly List<MapGiftView> _gifts = [];

    [Inject]
    public void Construct(GeneralPool pool, MapGiftSettingsRegistry table, MapGiftService gifts, ITutorials tutorials)
    {
        // Zip ends with the shorter side: five places and three rows give three parcels.
        foreach (var (place, settings) in places.Zip(table.GetItems()))
        {
            var gift = pool.Spawn<MapGiftView>(place);
            gift.Bind(settings.Id);
            _gifts.Add(gift);
        }

        // Comes after the list is filled, since the subscription may call back at once. A running
        // tutorial hides the parcels even when they are available.
        Life.Add(gifts.IsGiftsAvailable.CombineLatest(tutorials.IsTutorialRunning, (areThere, isTaught) => areThere && !isTaught)
            .Subscribe(isOpen => _gifts.ForEach(gift => gift.SetAvailable(isOpen))));
    }
}
