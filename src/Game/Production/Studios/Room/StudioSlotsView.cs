using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>A row for the slots of one studio.</summary>
public sealed class StudioSlotsView : BasePoolable
{
    [Template]
    private static Node Template() => Kit.Row(26).Named("StudioSlots").Sized(1050, 290).With(new StudioSlotsView());
}
