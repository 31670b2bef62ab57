/*
 * Draws small stages into bitmaps and checks single pixels, along with the measures that StageView
 * and the text layout give. Most tests go through Draw, which works on the graphics thread: it
 * lays a backdrop of one known color over the whole canvas, lets the test add its nodes, plays a
 * moment, draws, and hands over the picture. A pixel in the backdrop's color therefore means that
 * nothing else was drawn there. Canvas positions count from the middle with y upwards, pixels from
 * the top left with y downwards.
 */
using System.Numerics;
using Korvalith.Desktop.Host;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using SkiaSharp;

namespace Korvalith.Desktop.Tests;

public class PaintingTests(GraphicsThread graphics)
{
    /// <summary>
    /// Must stay the same color as the node that Draw puts on the stage.
    /// </summary>
    private static readonly SKColor Backdrop = SKColor.Parse("336699");

    [Theory]
    [InlineData(139, 300)]
    [InlineData(400, 300)]
    [InlineData(562, 1218)]
    [InlineData(601, 777)]
    [InlineData(998, 2160)]
    [InlineData(1536, 2048)]
    [InlineData(1080, 1920)]
    [InlineData(300, 2160)]
    public Task The_screen_fills_its_place_in_a_window_of_any_size(int width, int height) => Draw(width, height, _ => { }, picture =>
    {
        var screen = StageView.Fit(width, height);
        Assert.True(screen.Width == width || screen.Height == height);
        // Right and Bottom are the first pixels outside the screen, hence the steps back by one.
        foreach (var (x, y) in new[] { (screen.Left, screen.Top), (screen.Right - 1, screen.Top), (screen.Left, screen.Bottom - 1), (screen.Right - 1, screen.Bottom - 1) })
        {
            Assert.Equal(Backdrop, picture.GetPixel(x, y));
        }

        if (screen.Left > 0)
        {
            // The nearest pixels outside must differ, so the screen may not be drawn even one
            // pixel too wide.
            Assert.NotEqual(Backdrop, picture.GetPixel(screen.Left - 1, height / 2));
            Assert.NotEqual(Backdrop, picture.GetPixel(screen.Right, height / 2));
        }
    });

    [Theory]
    [InlineData(1200, 300)]
    [InlineData(200, 1000)]
    public Task Whatever_room_the_screen_leaves_shows_a_picture(int width, int height) => Draw(width, height, _ => { }, picture =>
    {
        var screen = StageView.Fit(width, height);
        // The free strip lies to the left at full height if there is room at the sides, otherwise
        // on top at full width. The second strip is the same size at the opposite end, which holds
        // because the screen is centered.
        var before = new SKRectI(0, 0, screen.Left > 0 ? screen.Left : width, screen.Left > 0 ? height : screen.Top);
        foreach (var room in new[] { before, SKRectI.Create(width - before.Width, height - before.Height, before.Width, before.Height) })
        {
            // Walks the strip row by row: in one that is 10 wide, the 23rd step is column 3 of row
            // 2.
            var colors = Enumerable.Range(0, room.Width * room.Height).Select(i => picture.GetPixel(room.Left + (i % room.Width), room.Top + (i / room.Width)));
            // A plain fill would have one color; fifty or more speak for a picture.
            Assert.InRange(colors.Distinct().Count(), 50, int.MaxValue);
        }
    });

    /// <summary>
    /// The screen's shape has two limits. A window of 1920 by 1080 gets a screen of 810 by 1080,
    /// which is 3 to 4, and one of 300 by 2436 gets 300 by 650, about as slim as 1125 by 2436. The
    /// canvas has the shape of the screen, not of the window.
    /// </summary>
    [Theory]
    [InlineData(562, 1218, 562, 1218, 1125, 2436)]
    [InlineData(1125, 2300, 1125, 2300, 1125, 2300)]
    [InlineData(1080, 1920, 1080, 1920, 1241.6, 2207.3)]
    [InlineData(1536, 2048, 1536, 2048, 1433.7, 1911.6)]
    [InlineData(1920, 1080, 810, 1080, 1433.7, 1911.6)]
    [InlineData(300, 2436, 300, 650, 1125, 2436)]
    public void The_screen_takes_the_shape_of_its_window(int width, int height, int screenWidth, int screenHeight, float canvasWidth, float canvasHeight)
    {
        Assert.Equal((screenWidth, screenHeight), (StageView.Fit(width, height).Width, StageView.Fit(width, height).Height));
        var canvas = StageView.CanvasIn(width, height);
        // The expected sizes are rounded to one decimal, so width and height together may be off
        // by just under 0.2.
        Assert.Equal((canvasWidth, canvasHeight), (canvas.X, canvas.Y), (one, other) => MathF.Abs(one.Item1 - other.Item1) + MathF.Abs(one.Item2 - other.Item2) < 0.2f);
        // Holds also where the screen leaves room at the sides: the middle of the window is the
        // middle of the canvas.
        Assert.Equal(canvas / 2, StageView.ToScreen(new System.Numerics.Vector2(width, height) / 2, width, height));
    }

    [Fact]
    public Task Clips_masks_and_looks_change_what_is_seen() => Draw(1125, 2436, root =>
    {
        var red = Color.Hex("FF0000");
        root.Children.Add(new Node("Clip")
        {
            AnchoredPosition = new Vector2(-300, 0),
            Components = { new ClipRect() },
            Children = { new Node("Wide") { SizeDelta = new Vector2(300), Components = { new Image { Color = red } } } },
        });
        root.Children.Add(new Node("Mask")
        {
            Components = { new SpriteMask { Shape = root.Stage!.Sprites.Find("ui/circle") } },
            Children = { new Node("Wide") { SizeDelta = new Vector2(300), Components = { new Image { Color = red } } } },
        });
        root.Children.Add(new Node("Grey") { AnchoredPosition = new Vector2(300, 0), Components = { new Image { Color = red, Look = Look.Disabled } } });
    }, picture =>
    {
        // At this size a canvas unit is one pixel, so the middle is at 562, 1218 and the node at
        // -300 is around 262.
        const int Middle = 1218;
        Assert.Equal(SKColors.Red, picture.GetPixel(262 - 45, Middle - 45));
        // The child is 300 wide, but the clip ends 50 from its middle: 45 away is red, 55 away is
        // not.
        Assert.Equal(Backdrop, picture.GetPixel(262 - 55, Middle));
        Assert.Equal(SKColors.Red, picture.GetPixel(562, Middle));
        // This point is within the square around the circle, but about 66 from its middle, so
        // beyond a radius of 50.
        Assert.Equal(Backdrop, picture.GetPixel(562 - 47, Middle - 47));
        var grey = picture.GetPixel(862, Middle);
        // The disabled look must take all color from the pure red and leave a dark grey.
        Assert.True(grey.Red == grey.Green && grey.Green == grey.Blue && grey.Red is > 60 and < 100, $"{grey}");
    });

    [Fact]
    public Task A_snapshot_keeps_the_screen_as_it_was() => Draw(1125, 2436, root =>
    {
        var lamp = new Node("Lamp") { AnchoredPosition = new Vector2(0, 500), SizeDelta = new Vector2(200), Components = { new Image { Color = Color.Hex("FF0000") } } };
        root.Children.Add(lamp);
        // Taken while the lamp is still red. The lamp then turns green, so a snapshot that
        // followed it would show green as well.
        var snapshot = root.Stage!.Screen.TakeSnapshot(lamp);
        lamp.Get<Image>()!.Color = Color.Hex("00FF00");
        root.Children.Add(new Node("Photo") { AnchoredPosition = new Vector2(0, -500), SizeDelta = new Vector2(200), Components = { new Image { Sprite = snapshot } } });
        using var file = SKBitmap.Decode(root.Stage.Screen.Camera!.Encode());
        Assert.True(file.GetPixel(5, 5).Red > 240 && file.Width < 200, $"{file.Width} {file.GetPixel(5, 5)}");
    }, picture =>
    {
        // The lamp stands 500 above the middle, so at 1218 - 500 = 718; the photo stands 500
        // below, at 1718.
        Assert.Equal(new SKColor(0, 255, 0), picture.GetPixel(562, 718));
        // Two opposite corners, each just within the photo's half size of 100, show that it fills
        // its place; 110 below its middle there is backdrop again.
        Assert.Equal(SKColors.Red, picture.GetPixel(470, 1718 - 90));
        Assert.Equal(SKColors.Red, picture.GetPixel(655, 1718 + 90));
        Assert.Equal(Backdrop, picture.GetPixel(562, 1718 + 110));
    });

    [Theory]
    [InlineData("Mas girá-la?", "Mas girá-", "girá-la?")]
    [InlineData("Ein Live-Konzert", "Ein Live-", "Ein Live-")]
    public Task A_line_ends_at_a_hyphen_unless_a_pronoun_follows(string text, string room, string widestLine) => Draw(400, 866, root =>
    {
        // With the default width nothing has to wrap, which gives the length of a part on one
        // line. In the room for "Mas girá-", the verb must move down whole with its pronoun, so
        // "girá-la?" is the widest line; "Ein Live-Konzert" may break after its hyphen.
        float WidthOf(string part, float width = 10_000) => root.Stage!.Texts.Set(part, new TextStyle(40), width, rich: false).Size.X;
        Assert.Equal(WidthOf(widestLine), WidthOf(text, WidthOf(room)), 0.1f);
    }, _ => { });

    [Fact]
    public async Task A_missing_picture_is_told_once_and_leaves_nothing()
    {
        var log = new StringWriter();
        // All tests share this target, so it is put back even if the drawing fails.
        var before = PlatformLog.Target;
        PlatformLog.Target = new TextLog(log);
        try
        {
            // Awaited inside the try, as the drawing happens on another thread and must be over
            // before the target changes back.
            await Draw(400, 866, root =>
            {
                // Two sprites of the same name, so that telling it once per sprite would show up
                // as two lines.
                root.Children.Add(new Node("One") { Components = { new Image { Sprite = new Sprite("ui/nowhere", new Vector2(100)) } } });
                root.Children.Add(new Node("Two") { Components = { new Image { Sprite = new Sprite("ui/nowhere", new Vector2(100)) } } });
            }, picture => Assert.Equal(Backdrop, picture.GetPixel(200, 433)));
        }
        finally
        {
            PlatformLog.Target = before;
        }

        Assert.Single(log.ToString().Split('\n'), line => line.Contains("ui/nowhere", StringComparison.Ordinal));
    }

    /// <summary>Between two steps of an animation nothing has the size at which it could be drawn once and for all.</summary>
    [Theory]
    [InlineData(0.4)]
    [InlineData(0.14)]
    public Task Small_people_look_as_smooth_in_motion_as_at_rest(double scale) => graphics.Run(() =>
    {
        using var stage = new Stage(StageView.CanvasIn(400, 866));
        stage.Root.Children.Add(new Node("Head") { LocalScale = new Vector3((float)scale), SizeDelta = new Vector2(1000), Components = { new Image { Sprite = stage.Sprites.Find("Managers/m1") } } });
        stage.Play(0.1);
        // Nothing is played between the two pictures, so IsStill is all that differs.
        using var moving = Picture(isStill: false);
        using var resting = Picture(isStill: true);
        // Equal pixels are left out, as the many empty ones would thin the average until it hid a
        // rough edge.
        var differences = moving.Pixels.Zip(resting.Pixels, (one, other) => Math.Abs(one.Red - other.Red)).Where(difference => difference > 0).ToArray();
        Assert.InRange(differences.Average(), 0, 11);

        SKBitmap Picture(bool isStill)
        {
            using var view = new StageView(graphics.Offscreen.Device) { IsStill = isStill };
            return graphics.Offscreen.Draw(400, 866, target => view.Draw(stage, target));
        }
    });

    private Task Draw(int width, int height, Action<Node> build, Action<SKBitmap> check) => graphics.Run(() =>
    {
        var offscreen = graphics.Offscreen;
        using var view = new StageView(offscreen.Device) { IsStill = true };
        using var stage = new Stage(StageView.CanvasIn(width, height));
        view.Serve(stage);
        // Added first, so that whatever the test builds lies on top of it.
        stage.Root.Children.Add(new Node("Backdrop") { SizeDelta = stage.CanvasSize, Components = { new Image { Color = Color.Hex("336699") } } });
        build(stage.Root);
        stage.Play(0.1);
        using var picture = offscreen.Draw(width, height, target => view.Draw(stage, target));
        check(picture);
    });
}
