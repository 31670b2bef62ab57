/*
 * Checks three show and hide animations by moving the stage clock and reading the panel and the
 * callbacks. An animation gets a callback for its end, and _heard collects them, so a test can see
 * their order and also that one never came. The panel with its canvas group is put on the stage
 * anew for each test.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;

namespace Korvalith.Game.Tests.Ui;

public sealed class ViewAnimationTests : IDisposable
{
    private readonly UiWorld _world = new();
    private readonly List<string> _heard = [];
    private readonly Node _panel;

    public ViewAnimationTests() => _panel = _world.Add(new Node("Panel").With(new CanvasGroup()));

    public void Dispose() => _world.Dispose();

    [Fact]
    public void APanelWhirlsInUprightAndDropsOut()
    {
        // Doesn't play on its own, so IsPlaying can only come from the animation.
        var trail = new Particles(new ParticleLook { Pictures = [null], Rate = 10 }) { PlaysOnAwake = false };
        _panel.Components.Add(trail);
        var animation = new ParticleViewAnimation(_panel, trail);
        animation.AnimateShow(() => _heard.Add("there"));
        // The panel jumps to its start far below within the call, before any time has passed.
        Assert.Equal(-2500, _panel.AnchoredPosition.Y);
        _world.Stage.Play(1.05);
        Assert.Equal((Vector3.Zero, 0f, true), (_panel.LocalPosition, _panel.LocalEuler.Y, trail.IsPlaying));

        animation.AnimateHide(() => _heard.Add("gone"));
        _world.Stage.Play(1);
        Assert.False(trail.IsPlaying);
        Assert.Equal(-2500, _panel.LocalPosition.Y);
        Assert.Equal(["there", "gone"], _heard);
    }

    [Fact]
    public void AViewShownAgainWhileItsDelayedHideRunsStays()
    {
        var animation = new DelayHideAnimation(0.3f);
        animation.AnimateHide(() => _heard.Add("gone"));
        _world.Stage.Play(0.2);
        animation.AnimateShow(null);
        // Together 0.7 seconds have passed since the hide began, well over its delay of 0.3, so a
        // hide that was still pending would have said "gone".
        _world.Stage.Play(0.5);
        Assert.Empty(_heard);
    }

    [Fact]
    public void AFadeTakesItsTimeEvenWhenNothingIsLeftToFade()
    {
        var animation = new FadeViewAnimation(_panel.Need<CanvasGroup>());
        animation.AnimateShow(() => _heard.Add("there"));
        // The callback must wait for the full length although the group is new and nothing has
        // faded it: silent at 0.45 seconds, called by 0.55.
        _world.Stage.Play(0.45);
        Assert.Empty(_heard);
        _world.Stage.Play(0.1);
        Assert.Equal(["there"], _heard);
    }
}
