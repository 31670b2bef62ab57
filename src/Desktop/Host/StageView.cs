using Korvalith.Desktop.Drawing;
using Korvalith.Desktop.Text;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Presentation;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Vector2 = System.Numerics.Vector2;

namespace Korvalith.Desktop.Host;

/// <summary>Shows a stage on all of whatever it is drawn on, or in its middle where that is taller than a phone or wider than a tablet.</summary>
public sealed class StageView : IDisposable
{
    /// <summary>The tall phone for which everything is drawn.</summary>
    public static readonly Vector2 Phone = CanvasScaler.UsualReference;

    private const float Tallest = 2436f / 1125;
    private const float Widest = 2048f / 1536;

    private static readonly Color Night = new(0x19, 0x0D, 0x2B);

    private readonly GraphicsDevice _device;
    private readonly Fonts _fonts;
    private readonly Painter _painter;
    private readonly Surroundings _surroundings;
    private readonly TextSetter _texts;
    private readonly Foresight _foresight;
    private Rectangle _screen = new(0, 0, (int)Phone.X / 2, (int)Phone.Y / 2);
    private Camera? _camera;

    public StageView(GraphicsDevice device)
    {
        _device = device;
        _fonts = new Fonts(Path.Combine(AppContext.BaseDirectory, "fonts"));
        _painter = new Painter(device, SvgSprites.Shipped.Root, _fonts);
        _surroundings = new Surroundings(_painter);
        _foresight = new Foresight(_painter);
        _texts = new TextSetter(_fonts, InlinePicture);
    }

    /// <summary>How many calls to the graphics device the last picture took.</summary>
    public int DrawCalls => _painter.DrawCalls;

    /// <summary>The pixels that the stage covered when it was drawn last.</summary>
    internal Point ScreenSize => _screen.Size;

    /// <summary>Spares nothing for sharpness, as a picture that is drawn only once wants it.</summary>
    public bool IsStill
    {
        set => _painter.IsStill = value;
    }

    /// <summary>The pixels that the screen takes.</summary>
    public static Rectangle Fit(int width, int height)
    {
        var shape = ShapeIn(width, height);
        var screenWidth = Across(height / shape, width);
        var screenHeight = Across(width * shape, height);
        return new Rectangle((width - screenWidth) / 2, (height - screenHeight) / 2, screenWidth, screenHeight);
    }

    /// <summary>The screen in canvas units.</summary>
    public static Vector2 CanvasIn(int width, int height)
    {
        var screen = new Vector2(Phone.X, Phone.X * ShapeIn(width, height));
        return screen / CanvasScaler.ScaleOf(screen, Phone, CanvasView.MatchFor(screen));
    }

    /// <summary>From a pixel of the whole picture, y down, to the stage's own screen.</summary>
    public static Vector2 ToScreen(Vector2 pixel, int width, int height)
    {
        var screen = Fit(width, height);
        return new Vector2((pixel.X - screen.X) / screen.Width, 1 - ((pixel.Y - screen.Y) / screen.Height)) * CanvasIn(width, height);
    }

    /// <summary>Sets the stage's texts and takes its snapshots.</summary>
    public void Serve(Stage stage)
    {
        stage.Texts = _texts;
        stage.Screen.Camera = _camera = new Camera(_device, this, stage);
    }

    /// <summary>Lets a part of a texture be drawn like any picture, in place of the one shown before.</summary>
    internal Sprite Show(Texture2D texture, Rect part, Vector2 size) => _painter.Show(texture, part, size);

    /// <summary>Gives the stage the shape of what it will be drawn on.</summary>
    public void Suit(Stage stage, int width, int height)
    {
        _screen = Fit(width, height);
        var canvas = CanvasIn(width, height);
        stage.Screen.MonitorPixel = canvas.X / _screen.Width;
        if (canvas != stage.CanvasSize)
        {
            stage.Resize(canvas);
        }
    }

    public void Draw(Stage stage, RenderTarget2D? target = null)
    {
        if (!Paint(stage, target, mayRepeat: target is null))
        {
            Paint(stage, target, mayRepeat: false);
        }

        if (target is null)
        {
            _foresight.Look(stage);
        }
    }

    public void Dispose()
    {
        _camera?.Dispose();
        _painter.Dispose();
        _fonts.Dispose();
    }

    private bool Paint(Stage stage, RenderTarget2D? target, bool mayRepeat)
    {
        _device.SetRenderTarget(target);
        _device.Clear(Night);
        _screen = Fit(_device.Viewport.Width, _device.Viewport.Height);
        _painter.Begin(target, _screen, stage.CanvasSize.Y);
        _surroundings.Paint(_screen, _device.Viewport.Bounds, stage.Clock.Seconds);
        _painter.EnterScreen();
        stage.Paint(_painter);
        return _painter.End(mayRepeat);
    }

    private static float ShapeIn(int width, int height) => Math.Clamp((float)height / width, Widest, Tallest);

    // No hairline of surroundings beside a window that has the screen's shape but for rounding.
    private static int Across(float length, int room) => room - length < 2 ? room : (int)MathF.Round(length);

    private static Sprite? InlinePicture(string name) =>
        SvgSprites.Shipped.Find($"currency/{name}") ?? SvgSprites.Shipped.Find($"icons/{name}") ?? SvgSprites.Shipped.Find($"ui/{name}");
}
