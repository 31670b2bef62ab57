/*
 * Draws one fixed test picture straight through the painter, without the usual image and text
 * components. A single Sampler node paints a plain backdrop, then rows of sprites with different
 * looks, sizes and angles, then masks and clips, and texts at the bottom. Positions are relative
 * to the node, and each matrix ends with the node's world matrix, so the whole sheet moves with
 * it. Each pushed mask or clip is popped before the next sample; otherwise it would also cut what
 * follows.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>What the painter can do: pictures, looks, turning, clips, masks and texts.</summary>
internal sealed class PaintingPage : IGalleryPage
{
    public string Name => "painting";

    public void Build(Stage stage) =>
        KitStage.Phone(stage).Children.Add(new Node("Painting") { Components = { new Sampler { Color = Color.Hex("3B1D5A") } } });

    private sealed class Sampler : Graphic
    {
        private static readonly Rect Whole = new(0, 0, 1, 1);
        private static readonly Color Ink = Color.Hex("2A1238");

        public override void Paint(IPainter painter, float opacity)
        {
            // A quad without a sprite is a plain area in the given colour. It is painted first, as
            // later calls draw over it.
            painter.Quad(null, new Rect(-600, -1300, 1200, 2600), Whole, Node.ToWorldMatrix, Color, default);
            var gem = Stage.Sprites.Find("currency/Gems")!;
            var cash = Stage.Sprites.Find("currency/Cash")!;
            // The same gem five times at one height: plain, disabled, pressed, with a custom look,
            // and turned by 30 degrees.
            Picture(painter, gem, -400, 1000, 1, 0, default);
            Picture(painter, gem, -200, 1000, 1, 0, Look.Disabled);
            Picture(painter, gem, 0, 1000, 1, 0, Look.Pressed);
            Picture(painter, gem, 200, 1000, 1, 0, new Look(0, 0.4f));
            Picture(painter, gem, 400, 1000, 1, 30, default);
            // The same 160 unit picture shrunk to 64 units and enlarged to 320, to judge scaling
            // both ways.
            Picture(painter, cash, -400, 780, 0.4f, 0, default);
            Picture(painter, cash, -100, 780, 2, 0, default);

            var circle = Stage.Sprites.Find("ui/circle")!;
            // The translation stands before the world matrix because these matrices apply from
            // left to right: first the place on the sheet, then the node.
            var place = Matrix4x4.CreateTranslation(300, 780, 0) * Node.ToWorldMatrix;
            // The picture is 300 units wide and the circle 200, so only a round part of the cash
            // shows.
            painter.PushMask(circle, new Rect(-100, -100, 200, 200), place, inverted: false);
            painter.Quad(cash, new Rect(-150, -150, 300, 300), Whole, place, Color.White, default);
            painter.PopMask();

            place = Matrix4x4.CreateTranslation(-350, 500, 0) * Node.ToWorldMatrix;
            // Inverted, the mask hides what lies inside it: a yellow square of 200 units with a
            // round hole of 120.
            painter.PushMask(circle, new Rect(-60, -60, 120, 120), place, inverted: true);
            painter.Quad(null, new Rect(-100, -100, 200, 200), Whole, place, Color.Hex("FFC53A"), default);
            painter.PopMask();

            // Turning before moving rotates the sample about its own centre, by 0.4 radians or
            // about 23 degrees. Clip and picture share the matrix, so the cut edges are slanted as
            // well.
            place = Matrix4x4.CreateRotationZ(0.4f) * Matrix4x4.CreateTranslation(-50, 500, 0) * Node.ToWorldMatrix;
            painter.PushClip(new Rect(-80, -80, 160, 160), place);
            painter.Quad(cash, new Rect(-150, -150, 300, 300), Whole, place, Color.White, default);
            painter.PopClip();

            // The same clip without the turn, for comparison.
            place = Matrix4x4.CreateTranslation(300, 500, 0) * Node.ToWorldMatrix;
            painter.PushClip(new Rect(-80, -80, 160, 160), place);
            painter.Quad(cash, new Rect(-150, -150, 300, 300), Whole, place, Color.White, default);
            painter.PopClip();

            Text(painter, "Korvalith 1,234.5K", new TextStyle(90, StrokeWidth: 8, StrokeColor: Ink), 300, Color.White);
            Text(painter, "Студия звукозаписи: Ёлка и Щука", new TextStyle(52), 180, Color.Hex("F7EBD9"));
            // Mixes sprites, named and hex colours, a line break and bold in a text long enough to
            // wrap. The lone less-than sign and the material tag test how markup that isn't one of
            // these is handled.
            Text(painter, "Get <sprite name=Cash><color=#FFC53A>250</color> and <sprite name=Gems><color=green>12</color><br><b>Tap</b> the <color=orange>studio</color> to record a new song, then wait until the crowd goes wild! 3 < 4 <material=x>", new TextStyle(44, Bold: false), 100, Color.Hex("F7EBD9"));
            Text(painter, "left aligned lines\nof different length", new TextStyle(40, Align: TextAlign.Left), -220, Color.Hex("1FC8B4"));
            Text(painter, "right aligned lines\nof different length", new TextStyle(34, false, TextAlign.Right, 4, Ink), -360, Color.White);
            Text(painter, "The smallest print is 24 units high; it must stay readable.", new TextStyle(24, false), -480, Color.White);
        }

        /// <summary>
        /// Scales and turns about the middle of the picture, then moves it. The angle comes in
        /// degrees and is converted, so 30 becomes about 0.52 radians.
        /// </summary>
        private void Picture(IPainter painter, Sprite sprite, float x, float y, float scale, float angle, Look look) =>
            painter.Quad(sprite, new Rect(-80, -80, 160, 160), Whole, Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationZ(angle * MathF.PI / 180) * Matrix4x4.CreateTranslation(x, y, 0) * Node.ToWorldMatrix, Color.White, look);

        /// <summary>
        /// Lays the text out at a width of 1000 and centres the block as a whole: a block 600 wide
        /// starts at -300. The alignment in the style therefore only moves lines within their
        /// block.
        /// </summary>
        private void Text(IPainter painter, string text, in TextStyle style, float top, Color color)
        {
            var block = Stage.Texts.Set(text, style, 1000, rich: true);
            painter.Text(block, new Vector2(-block.Size.X / 2, top), Node.ToWorldMatrix, color, default);
        }
    }
}
