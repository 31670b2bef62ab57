/*
 * Carries out requests to dress that arrive over the signal bus. Equip turns the id into an owned
 * model, whose item type decides the slot, and passes both to AvatarService, which stores the
 * change and announces it; taking off goes there directly by slot.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Puts clothes on and takes them off.</summary>
public sealed class ProcessAvatarItemEquipmentRule(SignalBus signals, AvatarService avatar, AvatarItemInventory items) : IGameRule, IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<AvatarSignal.EquipItemRequest>(request => Equip(request.Id));
        signals.Subscribe<AvatarSignal.UnequipItemRequest>(request => avatar.UnequipAvatarItem(request.AvatarItemType));
    }

    private void Equip(string? id)
    {
        if (string.IsNullOrEmpty(id))
        {
            PlatformLog.Warning("[EquipmentRule][Equip] Item id is null or empty");
        }
        else if (items.GetModelById(id) is { } item)
        {
            // Fired only once a model is found, so a refused request stays silent.
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_PUT_CLOTHES_ON));
            avatar.EquipAvatarItem(item.ItemType, item.Id);
        }
        else
        {
            PlatformLog.Warning($"[EquipmentRule][Equip] No model {id}! Can't equip without model!");
        }
    }
}
