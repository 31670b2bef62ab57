/*
 * Shows a text by having the stage's text setter lay it out and handing the resulting block to the
 * painter. Block keeps the last layout and serves Paint, Bounds and Measure. The setters go
 * through Change, which drops that layout and marks the node for a new one when a value really
 * differs. With wrapping or shrinking, a changed node size also leads to a new block.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;

namespace Korvalith.Engine.Drawing;

/// <summary>A text in the node's rectangle.</summary>
public class Label : Graphic, IContentSize
{
    private const float SmallestShare = 0.3f;

    // A rectangle that was fitted to the text may be a hair narrower by rounding.
    private const float Tolerance = 0.1f;

    private string _text = "";
    private TextStyle _style = new(40);
    private VerticalAlign _verticalAlign = VerticalAlign.Middle;
    private bool _rich = true;
    private bool _wrap;
    private bool _shrinkToFit;
    private ITextBlock? _block;
    /// <summary>
    /// The node size for which _block was set; it stays at zero while neither wrapping nor
    /// shrinking makes the size matter.
    /// </summary>
    private Vector2 _setFor;

    public string Text
    {
        get => _text;
        set => Change(ref _text, value ?? "");
    }

    public TextStyle Style
    {
        get => _style;
        set => Change(ref _style, value);
    }

    public float Size
    {
        get => _style.Size;
        set => Style = _style with { Size = value };
    }

    public TextAlign Align
    {
        get => _style.Align;
        set => Style = _style with { Align = value };
    }

    public VerticalAlign VerticalAlign
    {
        get => _verticalAlign;
        set => Change(ref _verticalAlign, value);
    }

    /// <summary>Whether markup is obeyed; off shows every character as it stands.</summary>
    public bool Rich
    {
        get => _rich;
        set => Change(ref _rich, value);
    }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    /// <summary>Sets the text smaller when it would leave the rectangle: its width, or its height when wrapping.</summary>
    public bool ShrinkToFit
    {
        get => _shrinkToFit;
        set => Change(ref _shrinkToFit, value);
    }

    public override Rect Bounds
    {
        get
        {
            var size = Block().Size + new Vector2(_style.StrokeWidth * 2);
            // The origin is the upper left corner and y grows upwards. A block of 100 by 20 at (0,
            // 50) with a stroke of 2 gives a corner of (-2, 28) and a size of 104 by 24.
            var corner = Origin(Block()) - new Vector2(_style.StrokeWidth, size.Y - _style.StrokeWidth);
            return new Rect(corner, size);
        }
    }

    /// <summary>The size of the text as it is shown.</summary>
    public Vector2 Measure() => Block().Size;

    /// <summary>
    /// The width is asked at full size and without wrapping, so it doesn't depend on the node's
    /// present width; it is laid out anew at every call. The height is that of the shown block, so
    /// a wrapping label needs its width settled first.
    /// </summary>
    public float ContentSize(int axis) => axis == 0 ? Lay(_style, float.PositiveInfinity).Size.X : Measure().Y;

    public override void Paint(IPainter painter, float opacity)
    {
        if (_text.Length > 0)
        {
            var block = Block();
            painter.Text(block, Origin(block), Node.ToWorldMatrix, Faded(opacity), Look);
        }
    }

    private Vector2 Origin(ITextBlock block)
    {
        var area = Node.Rect;
        // Negative when the text is larger than the rectangle; a centred text then sticks out
        // equally on both sides.
        var free = area.Size - block.Size;
        var x = Align switch
        {
            TextAlign.Left => 0,
            TextAlign.Center => free.X / 2,
            _ => free.X,
        };
        var y = _verticalAlign switch
        {
            VerticalAlign.Top => 0,
            VerticalAlign.Middle => free.Y / 2,
            _ => free.Y,
        };
        return new Vector2(area.X + x, area.Top - y);
    }

    private ITextBlock Block()
    {
        var area = _wrap || _shrinkToFit ? Node.Size : default;
        if (_block is null || area != _setFor)
        {
            _setFor = area;
            _block = _shrinkToFit ? Shrunk(area) : Lay(_style, WrapWidth(area));
        }

        return _block;
    }

    private ITextBlock Shrunk(Vector2 area)
    {
        var style = _style;
        var block = Lay(style, WrapWidth(area));
        // Stops at 30% of the wanted size even if the text still doesn't fit.
        while (TooLarge(block, area) && style.Size > _style.Size * SmallestShare)
        {
            // On one line, width follows size: 200 wide in 100 halves it at once. Wrapped lines
            // break anew at every size, so that way goes down by 8% a step, at most 15 times. The
            // cap of 0.98 makes sure that a near fit still moves on.
            var step = _wrap ? 0.92f : Math.Clamp(area.X / block.Size.X, 0.1f, 0.98f);
            var size = Math.Max(style.Size * step, _style.Size * SmallestShare);
            style = style with { Size = size, StrokeWidth = _style.StrokeWidth * size / _style.Size };
            block = Lay(style, WrapWidth(area));
        }

        return block;
    }

    /// <summary>
    /// Without wrapping the height isn't looked at. With it the width still counts, since a block
    /// may come out wider than its wrap width.
    /// </summary>
    private bool TooLarge(ITextBlock block, Vector2 area) => block.Size.X > area.X + Tolerance || (_wrap && block.Size.Y > area.Y + Tolerance);

    private float WrapWidth(Vector2 area) => _wrap ? area.X : float.PositiveInfinity;

    /// <summary>
    /// A label that isn't on a stage yet borrows the text setter of the current one, so there has
    /// to be a current stage before such a label is measured.
    /// </summary>
    private ITextBlock Lay(in TextStyle style, float width) => (Node.Stage ?? Scene.Stage.Current!).Texts.Set(_text, style, width, _rich);

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            _block = null;
            Node?.Stage?.MarkLayout(Node);
        }
    }
}
