/*
 * Ties two buttons to avatar signals: equipping passes a string, unequipping an AvatarItemType.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Profile.Avatar;

public sealed class EquipAvatarItemButtonCommand : SignalClassParamButtonCommand<AvatarSignal.EquipItemRequest, string>;

public sealed class UnequipAvatarItemButtonCommand : SignalStructButtonCommand<AvatarSignal.UnequipItemRequest, AvatarItemType>;
