/*
 * Offers the figure made from the "female" puppet; AbstractAvatarView does the rest.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Avatar.Figure;

public sealed class FemaleAvatarView : AbstractAvatarView
{
    [Template]
    private static Node Template() => Build(new FemaleAvatarView(), "female");
}
