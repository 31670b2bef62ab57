/*
 * Tests tweens by moving a number or a node and reading it at chosen moments. Time passes only
 * when a test calls `Play` or `Advance` on its own stage, so nothing waits for a real clock. Most
 * tests build on `To`, which moves `_value` in a straight line within one second, so that the
 * expected numbers can be worked out by hand. Disposing the stage ends each test.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Tests.Motion;

public sealed class TweenTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 1000));
    private readonly List<string> _log = [];
    private float _value;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void StepsReadTheirStartWhenTheyBeginAndActionsComeInTheirPlace()
    {
        Tweens.Sequence().Append(To(10)).Call(() => _log.Add($"call at {_value:0}")).Wait(1).Append(To(0)).OnComplete(() => _log.Add("end"));
        _stage.Play(1.5);
        Assert.Equal(10, _value);
        // Changed during the wait, before the last step begins. Half a second into that step the
        // value is halfway from 20 to 0, thus 10; a start noted in advance would give 5.
        _value = 20;
        _stage.Play(1);
        Assert.Equal(10, _value, 0.5);
        _stage.Play(1);
        Assert.Equal(0, _value);
        Assert.Equal(["call at 10", "end"], _log);
    }

    /// <summary>
    /// From 0 to 10 in one second, 2.5 seconds end halfway through the third round: 5 on a restart,
    /// 20 + 5 = 25 if rounds add up. A yoyo is on its way back at 1.25, at 7.5, and on its way out
    /// again at 2.25.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, 2.5, 5)]
    [InlineData(LoopKind.Yoyo, 1.25, 7.5)]
    [InlineData(LoopKind.Yoyo, 2.25, 2.5)]
    [InlineData(LoopKind.Incremental, 2.5, 25)]
    public void EndlessLoopsGoOnInTheirWay(LoopKind kind, double seconds, float expected)
    {
        To(10).SetLoops(-1, kind);
        _stage.Play(seconds);
        Assert.Equal(expected, _value, 0.01);
    }

    [Fact]
    public void AfterDaysEndlessLoopsStillKeepTheirPace()
    {
        var tween = Tweens.Sequence().Append(To(10)).Append(To(0)).SetLoops(-1);
        // A quarter of a second now counts as 1,000,000 seconds, exactly 500,000 rounds of two. At
        // that size a float moves in steps of 0.0625, too coarse for the pace checked next.
        tween.TimeScale = 4e6f;
        _stage.Advance(0.25f);
        tween.TimeScale = 1;
        _stage.Play(0.5);
        Assert.Equal(5, _value, 0.01);
    }

    [Fact]
    public void ASequenceLoopsBackAndForthWithItsSteps()
    {
        Tweens.Sequence().Append(To(10)).Append(To(30)).SetLoops(-1, LoopKind.Yoyo);
        // The way out takes two seconds. At 1.5 the value is between 10 and 30, at 2.5 there again
        // on the way back, at 3.5 between 10 and 0, and at 4.5 on the way out once more.
        _stage.Play(1.5);
        Assert.Equal(20, _value, 0.01);
        _stage.Play(1);
        Assert.Equal(20, _value, 0.01);
        _stage.Play(1);
        Assert.Equal(5, _value, 0.01);
        _stage.Play(1);
        Assert.Equal(5, _value, 0.01);
    }

    [Fact]
    public void KillStopsInSilenceAndCompleteJumpsPastTheActions()
    {
        var killed = To(10).OnComplete(() => _log.Add("killed"));
        _stage.Play(0.5);
        // The value stays where the kill left it, and the completion action is not called.
        killed.Kill();
        _stage.Play(1);
        Assert.Equal(5, _value, 0.01);

        var jumped = Tweens.Sequence().Append(To(40)).Call(() => _log.Add("step")).Append(To(50)).OnComplete(() => _log.Add("done"));
        // Jumps to the end value of the last step. The action between the steps is left out, but
        // the completion action still runs.
        jumped.Complete();
        Assert.Equal(50, _value);
        Assert.Equal(["done"], _log);
    }

    [Fact]
    public void AKeptSequenceStartsAgainFromItsFirstValues()
    {
        var runs = 0;
        var pulse = Tweens.Sequence().Append(To(10)).Append(To(0)).Call(() => runs++);
        // Paused before any time passes, so the second played next must leave the value at 0.
        pulse.Keep().Pause();
        _stage.Play(1);
        Assert.Equal(0, _value);
        pulse.Play();
        // The run takes two seconds, so it has ended before the restart. The second run then
        // counts up `runs` again.
        _stage.Play(3);
        pulse.Restart();
        _stage.Play(1);
        Assert.Equal(10, _value, 0.01);
        _stage.Play(2);
        Assert.Equal(2, runs);
    }

    [Fact]
    public void ATweenEndsQuietlyWithItsTargetAndRunsWhileItSleeps()
    {
        var node = new Node("moving");
        node.SetParent(_stage.Root);
        node.MoveAnchoredTo(new Vector2(100, 0), 1);
        // An inactive node still has to arrive at 100.
        node.SetActive(false);
        _stage.Play(1);
        Assert.Equal(100, node.AnchoredPosition.X);
        node.ScaleTo(2, 1).OnComplete(() => _log.Add("never"));
        // Destroyed before its tween has ended, so the completion action must not come later.
        node.Destroy();
        _stage.Play(2);
        Assert.Empty(_log);
    }

    [Fact]
    public void RotationTakesTheShortestWayUnlessItIsATurn()
    {
        var node = new Node("wheel") { LocalEuler = new Vector3(0, 0, 350) };
        node.RotateTo(new Vector3(0, 0, 10), 1);
        _stage.Play(0.5);
        // From 350 to 10 the short way leads through 360. The long way would pass near 180,
        // outside this range.
        Assert.InRange(node.LocalEuler.Z, 351, 369);
        // The first rotation is only half done and would otherwise go on writing the same angle.
        Tweens.KillTarget(node);
        node.LocalEuler = Vector3.Zero;
        node.TurnTo(new Vector3(0, 0, -720), 1);
        _stage.Play(1);
        // The angle is kept as -720, two full turns, and not reduced to 0.
        Assert.Equal(-720, node.LocalEuler.Z);
    }

    /// <summary>
    /// The start is read through the getter and not given, so a test can shift it by setting
    /// `_value` before the step begins.
    /// </summary>
    private Tween To(float end) => Tweens.Float(this, () => _value, value => _value = value, end, 1).SetEase(Ease.Linear);
}
