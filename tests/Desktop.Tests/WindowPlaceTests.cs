/*
 * Checks how `WindowPlace` fits a remembered window into the monitors at hand and how it reads a
 * damaged file. The monitors are plain rectangles, so no real screen is needed.
 */
using Korvalith.Desktop.Host;
using Microsoft.Xna.Framework;

namespace Korvalith.Desktop.Tests;

public class WindowPlaceTests
{
    private static readonly Rectangle[] Monitors = [new(0, 0, 1920, 1040), new(1920, 0, 1280, 1024)];

    /// <summary>
    /// The second window shows 20 pixels on the left monitor and 400 on the right, so it moves to
    /// 1920. The third is cut to 1024 high and pushed left to 3200 - 600 = 2600.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 420, 700, 100, 50, 420, 700)]
    [InlineData(1900, 100, 420, 700, 1920, 100, 420, 700)]
    [InlineData(3000, 900, 600, 1300, 2600, 0, 600, 1024)]
    public void AWindowComesBackWhereAMonitorShowsAllOfIt(int x, int y, int width, int height, int newX, int newY, int newWidth, int newHeight) =>
        Assert.Equal(new WindowPlace(newX, newY, newWidth, newHeight, false), new WindowPlace(x, y, width, height, false).FitInto(Monitors));

    /// <summary>
    /// The bar takes 24 of the 768 pixels, which leaves 744 for the window below it.
    /// </summary>
    [Fact]
    public void ItsTitleBarComesBackWithIt() =>
        Assert.Equal(new WindowPlace(100, 24, 429, 744, false), new WindowPlace(100, 96, 429, 928, false).FitInto([new(0, 0, 1366, 768)], titleBar: 24));

    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{\"Width\":0}")]
    public void ADamagedFileIsNoPlace(string content)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, content);
        Assert.Null(WindowPlace.Read(file));
        File.Delete(file);
    }
}
