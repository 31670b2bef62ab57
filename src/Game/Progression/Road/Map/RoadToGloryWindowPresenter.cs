/*
 * Lists the routes in pooled rows and slides the whole panel in and out of sight. Enabling it
 * returns the old rows to the pool, spawns one row per route and then scrolls to the active one.
 * Destroying it returns the rows too, so _routes must hold what was spawned here.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The list of the routes below the map, the farthest on top. It makes way for a closer look at the map.</summary>
public sealed class RoadToGloryWindowPresenter : Component
{
    private const float TweenTime = 0.5f;

    private readonly List<RoadToGloryRouteView> _routes = [];
    private GeneralPool _pool = null!;
    private RoadToGloryService _road = null!;
    private ScrollView _scroll = null!;
    private Tween? _slide;

    [Inject]
    public void Construct(GeneralPool pool, RoadToGloryService road) => (_pool, _road) = (pool, road);

    public void SlideTo(bool isShown)
    {
        // Stops a slide still under way, so that two tweens do not pull the panel to different
        // places.
        _slide?.Kill();
        // Hidden means its own height and 40 more below the resting place: a panel 800 high goes
        // to -840.
        var way = isShown ? 0 : -Node.Size.Y - 40;
        _slide = Node.MoveAnchoredTo(new Vector2(0, way), TweenTime).SetEase(Ease.InOutSine);
    }

    protected override void OnEnabled()
    {
        var routes = _road.GetCurrentRouteSettings();
        _pool.DespawnAll(_routes);
        // Runs backwards to put the farthest route first, while the number still follows the order
        // of the settings: three routes give rows 3, 2, 1.
        for (var i = routes.Length - 1; i >= 0; i--)
        {
            var row = _pool.Spawn<RoadToGloryRouteView>(_scroll.Content);
            row.Initialize(routes[i], i + 1);
            _routes.Add(row);
        }

        Run(ShowActiveRoute());
    }

    protected override void OnDestroyed() => _pool.DespawnAll(_routes);

    internal static Node Build(out RoadToGloryWindowPresenter view)
    {
        view = new RoadToGloryWindowPresenter();
        var rows = new Node("Rows") { Components = { new ColumnLayout { Spacing = 14, Padding = new Borders(18), Stretch = true } } };
        return Kit.Panel(Surface.Dark).Named("Routes").With(view).Holding(
            new Node("List").Fill(10, 10, 10, 12).Holding(Kit.Scroll(rows).Out(out view._scroll)));
    }

    private IEnumerator<Wait> ShowActiveRoute()
    {
        // The rows have only just been spawned; a frame's wait gives the column layout time to
        // place them before one is revealed.
        yield return Wait.Frame;
        // Without an active route, as beyond the end of the road, the list stays where it is.
        if (_routes.Find(route => route.IsActiveRoute) is { } active)
        {
            _scroll.Reveal(active.Node);
        }
    }
}
