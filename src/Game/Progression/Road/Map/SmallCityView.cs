using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A city as seen from afar; a touch leads closer.</summary>
public sealed class SmallCityView : BaseCityView
{
    public const float Width = 168;

    [Inject]
    public void Construct() => OnPressed(() => Signals.Fire(new RoadToGlorySignals.ZoomInRequest { Param = Node }));

    [Template]
    private static Node Template() => Build(new SmallCityView(), Width);
}
