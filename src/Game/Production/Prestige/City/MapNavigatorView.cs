using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>Leads to the other end of the city map.</summary>
/// <param name="map">What it scrolls.</param>
/// <param name="holdersCount">How many plots share the height of the map.</param>
/// <param name="arrow">Points down in the upper half of the map, and up in the lower one.</param>
public sealed class MapNavigatorView(ScrollView map, int holdersCount, Node arrow) : Component
{
    private const float Middle = 0.5f;

    private bool IsInUpperHalf => map.VerticalPosition > Middle;

    [Inject]
    public void Construct(SignalBus signals)
    {
        Node.Need<Button>().Click.Add(() => signals.Fire(new PrestigeSignals.ScrollMapRequest(IsInUpperHalf ? holdersCount : 0)));
        Life.Add(map.Scrolled.Subscribe(_ => arrow.LocalEuler = arrow.LocalEuler with { Z = IsInUpperHalf ? 0 : 180 }));
    }

    internal static Node Build(ScrollView map, int holdersCount)
    {
        var button = Kit.RoundButton(ButtonLook.Plum, "ui/arrow_down", 110);
        return button.With(new MapNavigatorView(map, holdersCount, button.Find("Icon")!));
    }
}
