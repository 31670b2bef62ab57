/*
 * Checks the life of nodes and components on a stage: the order of their callbacks, the placing of
 * rectangles, and how frames, routines and timers follow the stage's clock. Time moves only when a
 * test calls Advance for a single step or Play for a span, so expected counts can be worked out
 * from the durations. Probe components write each callback to a shared log, whose order is then
 * compared.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Tests.Scene;

public sealed class NodeTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly List<string> _log = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AComponentIsInjectedCreatedEnabledAndStartedInThatOrder()
    {
        var node = new Node("parent") { ActiveSelf = false, Components = { new Probe(_log, "a") }, Children = { new Node("child") { Components = { new Probe(_log, "b") } } } };
        node.SetParent(_stage.Root);
        // An inactive node gets no callback from being attached, which leaves room to inject
        // before anything is created.
        Assert.Empty(_log);
        node.SetInjector(target => ((Probe)target).Construct());
        Assert.Equal(["a injected", "b injected"], _log);
        node.SetActive(true);
        // Each component is created and enabled before the next one's turn, parent first. The
        // slice skips the two injections already checked.
        Assert.Equal(["a created", "a enabled", "b created", "b enabled"], _log[2..]);
        _stage.Advance(0.1f);
        node.SetActive(false);
        node.SetActive(true);
        _stage.Advance(0.1f);
        node.Destroy();
        // Starting waits for the next Advance and happens once, so the second activation only
        // enables. Destroying goes the other way round, child before parent.
        Assert.Equal(["a started", "b started", "a disabled", "b disabled", "a enabled", "b enabled", "b disabled", "b destroyed", "a disabled", "a destroyed"], _log[6..]);
    }

    [Fact]
    public void RectanglesFollowTheirAnchorsAndTheWorldHasItsOriginInTheCentre()
    {
        var panel = new Node("panel") { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(-25, 200) };
        var corner = new Node("corner") { AnchorMin = Vector2.One, AnchorMax = Vector2.One, SizeDelta = new Vector2(40), AnchoredPosition = new Vector2(-20) };
        panel.Children.Add(corner);
        panel.SetParent(_stage.Root);
        // The anchors span the parent's width, so 1125 - 25 gives 1100; the height has no span and
        // stays 200.
        Assert.Equal(new Vector2(1100, 200), panel.Size);
        Assert.Equal(-5, panel.WorldPosition.Y, 3);
        // The stage's height is 10 world units. The corner's centre lies 20 inside the panel's
        // upper right: 1100 / 2 - 20 = 530 across and 200 - 20 = 180 above the bottom at -5.
        Assert.Equal((530 / 2436f * 10, -5 + (180 / 2436f * 10)), (corner.WorldPosition.X, corner.WorldPosition.Y));
        _stage.Resize(new Vector2(2025, 2436));
        Assert.Equal(2000, panel.Size.X);
        var before = corner.WorldPosition;
        corner.SetParent(_stage.Root, keepWorld: true);
        Assert.True(Vector3.Distance(before, corner.WorldPosition) < 1e-4);
    }

    [Fact]
    public void AFrameMayWaitForAWorkerThatHandsOverItsResult()
    {
        var isHandedOver = false;
        // The frame blocks on a worker that registers with the same frame source. Were the source
        // locked while its callbacks run, neither could go on, and Wait would return false after
        // 20 seconds.
        Observable.NextFrame(_stage.Frames).Subscribe(_ =>
            isHandedOver = Task.Run(() => Observable.NextFrame(_stage.Frames).Subscribe(_ => { })).Wait(TimeSpan.FromSeconds(20)));

        _stage.Play(0.1);

        Assert.True(isHandedOver);
    }

    [Fact]
    public void ARoutineWaitsAndDiesWithItsComponentsActivity()
    {
        var probe = new Plain();
        var node = new Node("owner") { Components = { probe } };
        node.SetParent(_stage.Root);
        var steps = 0;
        probe.Run(Steps());
        // Run takes the first step at once, before any time passes.
        Assert.Equal(1, steps);
        _stage.Play(0.45);
        Assert.Equal(1, steps);
        _stage.Play(0.1);
        Assert.Equal(2, steps);
        node.SetActive(false);
        node.SetActive(true);
        _stage.Play(1);
        // Switching off ends the routine for good; had it survived, another second would have
        // added steps.
        Assert.Equal(2, steps);

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                steps++;
                yield return Wait.Seconds(0.5f);
            }
        }
    }

    [Fact]
    public void AStallIsNotReplayed()
    {
        var ticks = 0;
        using var interval = Observable.Interval(TimeSpan.FromSeconds(0.05)).Subscribe(_ => ticks++);
        _stage.Advance(60);
        // Sixty seconds hold 1200 intervals, but one long frame may deliver only a handful.
        Assert.InRange(ticks, 1, 5);
        ticks = 0;
        _stage.Play(1);
        // A second holds 20 intervals; the last may fall just past the end.
        Assert.InRange(ticks, 19, 20);
    }

    private sealed class Plain : Component;

    private sealed class Probe(List<string> log, string name) : Component
    {
        [Inject]
        public void Construct() => log.Add($"{name} injected");

        protected override void OnCreated() => log.Add($"{name} created");

        protected override void OnEnabled() => log.Add($"{name} enabled");

        protected override void OnStarted() => log.Add($"{name} started");

        protected override void OnDisabled() => log.Add($"{name} disabled");

        protected override void OnDestroyed() => log.Add($"{name} destroyed");
    }
}
