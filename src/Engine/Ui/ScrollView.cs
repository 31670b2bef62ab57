using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Ui;

/// <summary>
/// Moves its content, a child of the viewport, behind the viewport by dragging, flinging and the wheel.
/// Disabled it ignores the player but still scrolls by program.
/// </summary>
public class ScrollView : Component, IPointerTarget, IUpdated
{
    private const float SpeedLeftAfterSecond = 0.135f;
    private const float SlowestGlide = 8;
    private const float Spring = 12;
    private const float WheelSpeed = 18;
    private const float WheelNotch = 240;

    // A hand that rests longer has put the content in place. Over a slow connection to another machine a moving mouse pauses almost as long.
    private const float LongestPause = 0.06f;

    // What passes faster can't be meant by a press.
    private const float FastestTarget = 290;

    private readonly Subject<Vector2> _scrolled = new();
    private Node? _viewport;
    private Vector2 _velocity;
    private Vector2 _dragged;
    private Vector2 _wheel;
    private Vector2 _reported;
    private float _speed;
    private float _restedFor;
    private bool _isDragging;

    public Node Content { get; set; } = null!;

    /// <summary>By default the view's own node.</summary>
    public Node Viewport
    {
        get => _viewport ?? Node;
        set => _viewport = value;
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Lets the content be pulled past its ends, from where it springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Lets the content glide on after a fling.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Lets content that is smaller than the view rest in its middle instead of where it begins.</summary>
    public bool IsCentered { get; set; }

    /// <summary>Off where the wheel does something else.</summary>
    public bool Wheel { get; set; } = true;

    /// <summary>How much of the upper end lies under something that takes the presses.</summary>
    public float CoveredAbove { get; set; }

    /// <summary>The normalised position after each frame in which the content moved.</summary>
    public Observable<Vector2> Scrolled => _scrolled;

    /// <summary>0 shows the content's lower end, 1 its upper end.</summary>
    public float VerticalPosition
    {
        get => PositionOn(1);
        set => MoveTo(1, value);
    }

    /// <summary>0 shows the content's left end, 1 its right end.</summary>
    public float HorizontalPosition
    {
        get => PositionOn(0);
        set => MoveTo(0, value);
    }

    public void Stop() => (_velocity, _wheel) = (Vector2.Zero, Vector2.Zero);

    /// <summary>Brings content that was moved too far back to its end at once.</summary>
    public void KeepWithinEnds() => Shift(Overshoot());

    /// <summary>Scrolls just as far as it takes to see a node of the content whole.</summary>
    public void Reveal(Node node)
    {
        Stop();
        Stage.SettleLayout();
        var area = Projection.ToWorld(node.ToWorldMatrix, node.Rect);
        var low = Viewport.ToLocal(new Vector3(area.Min, 0));
        var high = Viewport.ToLocal(new Vector3(area.Max, 0));
        var view = Viewport.Rect;
        var end = view.Max - new Vector2(0, CoveredAbove);
        var way = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (axis == 0 ? Horizontal : Vertical)
            {
                way[axis] = high[axis] > end[axis] ? end[axis] - high[axis] : Math.Max(0, view.Min[axis] - low[axis]);
            }
        }

        Shift(way);
        KeepWithinEnds();
    }

    public bool Takes(in PointerEvent pointer) => pointer.Kind switch
    {
        PointerKind.BeginDrag => Math.Abs(pointer.Delta.X) > Math.Abs(pointer.Delta.Y) ? Horizontal : Vertical,
        PointerKind.Drag or PointerKind.EndDrag => _isDragging,
        PointerKind.Wheel => Wheel && Overflows(Vertical ? 1 : 0),
        _ => false,
    };

    public void Handle(in PointerEvent pointer)
    {
        switch (pointer.Kind)
        {
            case PointerKind.BeginDrag:
                Stop();

                // The last drag was released in a frame that still moved, which nobody has looked at since.
                _dragged = Vector2.Zero;
                _isDragging = true;
                break;
            case PointerKind.Drag:
                var screen = Stage.Screen;
                Drag(screen.ToLocal(Viewport, pointer.Position) - screen.ToLocal(Viewport, pointer.Position - pointer.Delta));
                break;
            case PointerKind.EndDrag:
                _isDragging = false;
                break;
            case PointerKind.Wheel:
                var notches = Vertical ? new Vector2(0, -pointer.Delta.Y) : new Vector2(pointer.Delta.Y - pointer.Delta.X, 0);
                _velocity = Vector2.Zero;
                _wheel += notches * WheelNotch;
                break;
        }
    }

    public void Update(float seconds)
    {
        if (_isDragging)
        {
            _restedFor = Stage.Pointers.Touches is [{ Phase: TouchPhase.Stationary }] ? _restedFor + seconds : 0;
            _velocity = _restedFor < LongestPause
                ? Vector2.Lerp(_velocity, _dragged / Math.Max(seconds, 0.001f), Math.Min(1, seconds * 15))
                : Vector2.Zero;
            _dragged = Vector2.Zero;
        }
        else
        {
            if (Stage.Pointers.Pressed && Viewport.Rect.Contains(Stage.Screen.ToLocal(Viewport, Stage.Pointers.Position)))
            {
                if (_speed > FastestTarget)
                {
                    Stage.Pointers.CatchWithin(Viewport);
                }

                Stop();
            }

            var place = Content.AnchoredPosition;
            Glide(seconds);
            TurnWheel(seconds);
            _speed = Vector2.Distance(place, Content.AnchoredPosition) / Math.Max(seconds, 0.001f);
        }

        Report();
    }

    protected override void OnCreated()
    {
        Life.Add(_scrolled);
        if (Viewport.Get<Clip>() is null)
        {
            Viewport.Add<ClipRect>();
        }

        // Gaps between the rows can be dragged too.
        if (Viewport.Get<Graphic>() is null)
        {
            Viewport.Add<TouchArea>();
        }

        Hang(0, Horizontal, 0);
        Hang(1, Vertical, 1);
    }

    protected override void OnDisabled()
    {
        _isDragging = false;
        Stop();
    }

    // Ties the content to the end where it begins, so that it stays there when rows come and go.
    private void Hang(int axis, bool scrolls, float end)
    {
        if (!scrolls)
        {
            return;
        }

        var (min, max, pivot, place, size) = (Content.AnchorMin, Content.AnchorMax, Content.Pivot, Content.AnchoredPosition, Content.Size);
        min[axis] = max[axis] = pivot[axis] = end;
        place[axis] = 0;
        (Content.AnchorMin, Content.AnchorMax, Content.Pivot, Content.AnchoredPosition) = (min, max, pivot, place);
        Content.Size = size;
    }

    private bool Overflows(int axis) => Length(axis) > Viewport.Size[axis];

    private float PositionOn(int axis)
    {
        Node.Stage?.SettleLayout();
        var hidden = Length(axis) - Viewport.Size[axis];
        return hidden <= 0 ? axis : Math.Clamp((Viewport.Rect.Min[axis] - Low(axis)) / hidden, 0, 1);
    }

    private void MoveTo(int axis, float position)
    {
        Stop();
        Node.Stage?.SettleLayout();
        var hidden = Math.Max(0, Length(axis) - Viewport.Size[axis]);
        var way = Vector2.Zero;
        way[axis] = Viewport.Rect.Min[axis] - (Math.Clamp(position, 0, 1) * hidden) - Low(axis);
        Shift(way);
        KeepWithinEnds();
    }

    // Where the content begins, in the viewport's space.
    private float Low(int axis) => Content.LocalPosition[axis] + (Content.Rect.Min[axis] * Content.LocalScale[axis]);

    private float Length(int axis) => Content.Size[axis] * Content.LocalScale[axis];

    /// <summary>The way back to where the content may rest.</summary>
    private Vector2 Overshoot()
    {
        var way = Vector2.Zero;
        var view = Viewport.Rect;
        for (var axis = 0; axis < 2; axis++)
        {
            var toLow = view.Min[axis] - Low(axis);
            var toHigh = view.Max[axis] - Low(axis) - Length(axis);
            if (axis == 0 ? Horizontal : Vertical)
            {
                way[axis] = Overflows(axis) ? (toLow < 0 ? toLow : Math.Max(0, toHigh)) : IsCentered ? (toLow + toHigh) / 2 : axis == 0 ? toLow : toHigh;
            }
        }

        return way;
    }

    private void Shift(Vector2 way)
    {
        if (way != Vector2.Zero)
        {
            Content.AnchoredPosition += way;
        }
    }

    private void Drag(Vector2 way)
    {
        way *= new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        if (Elastic)
        {
            var slack = Vector2.Abs(Overshoot()) * 2 / Viewport.Size;
            way *= Vector2.One - Vector2.Min(slack, Vector2.One);
        }

        Shift(way);
        _dragged += way;
        if (!Elastic)
        {
            KeepWithinEnds();
        }
    }

    private void Glide(float seconds)
    {
        _velocity = Inertia && _velocity.Length() > SlowestGlide ? _velocity * MathF.Pow(SpeedLeftAfterSecond, seconds) : Vector2.Zero;
        Shift(_velocity * seconds);
        var back = Overshoot();
        if (back == Vector2.Zero)
        {
            return;
        }

        if (!Elastic || back.Length() < 0.5f)
        {
            _velocity = Vector2.Zero;
            Shift(back);
            return;
        }

        var share = 1 - MathF.Exp(-Spring * seconds);
        _velocity *= 1 - share;
        Shift(back * share);
    }

    private void TurnWheel(float seconds)
    {
        if (_wheel == Vector2.Zero)
        {
            return;
        }

        var step = _wheel.Length() < 1 ? _wheel : _wheel * (1 - MathF.Exp(-WheelSpeed * seconds));
        _wheel -= step;
        Shift(step);
        if (Overshoot() is var back && back != Vector2.Zero)
        {
            _wheel = Vector2.Zero;
            Shift(back);
        }
    }

    private void Report()
    {
        var position = Content.AnchoredPosition;
        if (position != _reported)
        {
            _reported = position;
            _scrolled.OnNext(new Vector2(HorizontalPosition, VerticalPosition));
        }
    }
}
