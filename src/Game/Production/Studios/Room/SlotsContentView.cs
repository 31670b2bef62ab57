/*
 * Fills its node with a pooled portrait for each manager of the studio that was switched to, up to
 * maxSlots. The row is rebuilt on each StudioSwitched signal and stays empty until the first one.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>Shows who can be met in the studio that is looked at.</summary>
public sealed class SlotsContentView(int maxSlots) : Component
{
    private readonly List<DummySlotView> _slots = [];
    private StudioService _studios = null!;
    private GeneralPool _pool = null!;
    private SpriteResourcesService _sprites = null!;

    [Inject]
    public void Construct(SignalBus signals, StudioService studios, GeneralPool pool, SpriteResourcesService sprites)
    {
        (_studios, _pool, _sprites) = (studios, pool, sprites);
        Life.Add(signals.GetStream<StudioSignals.StudioSwitched>().Subscribe(switched => SwitchStudio(switched.Index)));
    }

    private void SwitchStudio(int index)
    {
        _pool.DespawnAll(_slots);
        // An index without settings leaves the row empty. With maxSlots at 4, a studio of six
        // managers shows its first four.
        foreach (var id in _studios.GetStudioSettingsByIndex(index)?.ManagerIds.Take(maxSlots) ?? [])
        {
            var slot = _pool.Spawn<DummySlotView>(Node);
            slot.Initialize(_sprites, id);
            _slots.Add(slot);
        }
    }
}
