using System.Numerics;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Keeps the place of an instrument in a studio that an earlier label owned.</summary>
public sealed class EmptyInstrumentView : BasePoolable
{
    [Template]
    private static Node Template() => Kit.Panel(Surface.InsetDark).Sized(1085, InstrumentView.Height)
        .With(new LayoutElement { Min = new Vector2(0, InstrumentView.Height) }, new EmptyInstrumentView())
        .Holding(Kit.Icon("ui/note_particle", 90).Center());
}
