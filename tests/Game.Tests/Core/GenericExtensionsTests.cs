using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tests.Core;

public sealed class GenericExtensionsTests
{
    private static readonly Vector3[] Road = [new(0, 0, 0), new(100, 0, 0), new(200, 0, 0), new(300, 0, 0), new(400, 0, 0)];

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(0, -1, 180)]
    [InlineData(-1, 0, 270)]
    public void AnglesGoClockwiseFromTheTop(float x, float y, float angle) =>
        Assert.Equal(angle, GenericExtensions.GetAngleByDirection(new Vector3(x, y, 0)), 0.01f);

    [Fact]
    public void AFlightLeavesAndArrivesUpright()
    {
        var keys = GenericExtensions.GetKeyPointsForFX(Vector2.Zero, new Vector2(100, 40));
        Assert.Equal([new(0, 0, 0), new(0, 20, 0), new(100, 30, 0), new(100, 40, 0)], keys);
        var path = GenericExtensions.GetBernsteinPath(10, keys);
        Assert.Equal((11, keys[0], keys[3]), (path.Length, path[0], path[^1]));
        Assert.Equal(new Vector3(50, 23.75f, 0), path[5]);
    }

    [Theory]
    [InlineData(0, 390, 5, "0 60 120 180 400")]
    [InlineData(0, 390, 1, "0 390")]
    [InlineData(190, 210, 5, "190 210")]
    [InlineData(300, 100, 5, "300 100")]
    public void APieceOfTheRoadIsWalkedInEvenSteps(float from, float to, int points, string expected)
    {
        using var log = new RecordedLog();
        var path = GenericExtensions.GetTweenPathBetweenPoints(Road, new Vector3(from, 5, 0), new Vector3(to, 5, 0), points);
        Assert.Equal(expected, string.Join(' ', path.Select(point => MathF.Round(point.X))));
    }

    [Fact]
    public void UnixTimesComeBackAsTheyWent()
    {
        var date = 1500.0.FromUnixTime();
        Assert.Equal((1500.0, 2L), (date.ToUnixTimeMilliseconds(), date.ToUnixTimeSeconds()));
        Assert.Equal(2L, DateTime.UnixEpoch.AddSeconds(2.5).ToUnixTimeSeconds());
        Assert.Equal(date, date.AddTicks(9999).Copy());
    }

    [Theory]
    [InlineData(0.5, 0)]
    [InlineData(998_800, 2)]
    [InlineData(1_001_500, -1)]
    public void StartedSecondsAwayCountFromTheSave(double savedAt, int seconds) =>
        Assert.Equal(seconds, savedAt.GetOfflineSeconds(DateTime.UnixEpoch.AddSeconds(1000)));

    [Fact]
    public void SlotsAreEmptiedOrGivenUpWhereverTheyLie()
    {
        var slots = new ReactiveSlotCollection<string?>(8) { { "a", 2 }, { "b", 7 } };
        slots.Reset();
        Assert.Equal([2, 7], slots.Keys);
        Assert.All(slots, Assert.Null);
        slots.Clear();
        Assert.Empty(slots);
    }

    [Theory]
    [InlineData("Dre#1234", "Dre#<color=#FF0000>1234</color>")]
    [InlineData("Dre", "Dre")]
    [InlineData("a#b#c", "a#b#c")]
    public void TheNumberOfANicknameStepsBack(string name, string shown)
    {
        var label = new Label { Text = name };
        label.GreyOutSharpedText(new Color(1, 0, 0, 0.5f));
        Assert.Equal(shown, label.Text);
        Assert.Equal("#FF000080", new Color(1, 0, 0, 0.5f).GetHex());
    }

    [Fact]
    public void ThingsHappenLaterAndPathsAreWalkedPointByPoint()
    {
        using var stage = new Stage(new Vector2(1125, 2436));
        var walker = new Label();
        var node = new Node("Walker").With(walker);
        node.SetParent(stage.Root);
        var calls = 0;
        walker.DoLater(0, () => calls++);
        walker.DoLater(0.5f, () => calls += 10);
        walker.DoLater(() => calls += 100);
        Assert.Equal(0, calls);
        stage.Play(0.1);
        Assert.Equal(101, calls);
        node.DoAnchorPath([new(10, 0, 0), new(10, 10, 0), new(0, 10, 0), new(0, 0, 0)], 2, Ease.Linear);
        stage.Play(1);
        Assert.Equal((111, 10f, 10f), (calls, MathF.Round(node.LocalPosition.X), MathF.Round(node.LocalPosition.Y)));
        node.SetActive(false);
        walker.DoLater(0, () => calls++);
        stage.Play(0.1);
        Assert.Equal(111, calls);
    }
}
