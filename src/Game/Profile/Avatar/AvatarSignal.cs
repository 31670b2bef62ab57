/*
 * Declares the signals about avatar clothes: those about one piece carry its id, which may be
 * null, whereas taking off names the slot, since a slot wears one thing.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Profile.Avatar;

public static class AvatarSignal
{
    public abstract class AvatarItemSignalClassParam : SignalClassParam<string>
    {
        public string? Id => Param;
    }

    public sealed class ApplyAvatarItemRequest : AvatarItemSignalClassParam;

    public sealed class EquipItemRequest : AvatarItemSignalClassParam;

    public sealed class UnequipItemRequest : SignalStructParam<AvatarItemType>
    {
        public AvatarItemType AvatarItemType => Param;
    }

    public sealed class ItemSelected : AvatarItemSignalClassParam;
}
