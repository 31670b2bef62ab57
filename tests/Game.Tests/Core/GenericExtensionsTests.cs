using System.Numerics;
using Korvalith.Game.Core.Utils;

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
}
