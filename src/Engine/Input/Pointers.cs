using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Input;

/// <summary>
/// The player's finger, or the mouse that stands for it. Whoever owns the window tells it what happens, in screen pixels from the lower
/// left corner; the next frame begins with the answers.
/// </summary>
public sealed class Pointers
{
    /// <summary>Who lets more time pass has stopped tapping.</summary>
    internal const double TimeBetweenTaps = 0.5;

    // Of the screen's width: what a finger may tremble during a tap, and how far it may stray across a list, which doesn't scroll that way.
    private const float DragThreshold = 0.018f;
    private const float StrayThreshold = 0.06f;

    // Two of them last longer than a frame of which there are 17 in a second.
    private const float ShortestStep = 0.03f;

    // In pixels of the monitor: before a small window a hand is no steadier.
    private const float LeastDrag = 8;

    private readonly Stage _stage;
    private readonly DrawList _drawing;
    private readonly List<(Report Kind, Vector2 Position)> _reports = [];
    private readonly List<Touch> _touches = [];
    private readonly Switches<PointerButton> _buttons = new();
    private readonly List<(PointerButton Button, bool IsDown)> _buttonReports = [];
    private Vector2 _pressedAt;
    private Node? _target;
    private Node? _pressed;
    private Node? _clicked;
    private Node? _dragged;
    private Node? _hovered;
    private bool _hovers;
    private bool _isKept;
    private double _tapsSince;
    private double _releasedAt = double.NegativeInfinity;

    internal Pointers(Stage stage, DrawList drawing)
    {
        _stage = stage;
        _drawing = drawing;
    }

    private enum Report
    {
        Move,
        Press,
        Release,
        Cancel,
        Wheel,
        Leave,
    }

    public Vector2 Position { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>Went down in this frame, wherever and whoever answered.</summary>
    public bool Pressed { get; private set; }

    /// <summary>Went up in this frame.</summary>
    public bool Released { get; private set; }

    /// <summary>When the taps began that still follow each other without a pause; the present moment while nobody taps.</summary>
    public double TapsSince => IsDown || _stage.Clock.Seconds - _releasedAt < TimeBetweenTaps ? _tapsSince : _stage.Clock.Seconds;

    /// <summary>The fingers of this frame; the pressed mouse is finger 0.</summary>
    public IReadOnlyList<Touch> Touches => _touches;

    public void Move(Vector2 position) => _reports.Add((Report.Move, position));

    /// <summary>The mouse isn't over the screen any more.</summary>
    public void Leave() => _reports.Add((Report.Leave, default));

    public void Press(Vector2 position) => _reports.Add((Report.Press, position));

    public void Release(Vector2 position) => _reports.Add((Report.Release, position));

    /// <summary>The system took the finger away: the press ends without a click, and the other buttons go up.</summary>
    public void Cancel()
    {
        _reports.Add((Report.Cancel, default));
        Turn(PointerButton.Right, down: false);
        Turn(PointerButton.Middle, down: false);
    }

    /// <summary>Notches of the wheel; up and right are positive.</summary>
    public void Wheel(Vector2 notches) => _reports.Add((Report.Wheel, notches));

    /// <summary>A button of the mouse beside the left one went down or up.</summary>
    public void Turn(PointerButton button, bool down) => _buttonReports.Add((button, down));

    /// <summary>Leaves the present press to its button until the finger is lifted: no drag takes it away any more.</summary>
    public void KeepPress() => _isKept = true;

    /// <summary>Lets the present press click nothing that lies below a picture, though the picture takes no touches itself; it can still drag.</summary>
    public void CatchBelow(Graphic picture)
    {
        if (_drawing.IsOnTop(picture, Settled(Position)))
        {
            EndTap();
        }
    }

    public bool IsButtonDown(PointerButton button) => button == PointerButton.Left ? IsDown : _buttons.IsDown(button);

    public bool WasButtonPressed(PointerButton button) => button == PointerButton.Left ? Pressed : _buttons.WasPressed(button);

    public bool WasButtonReleased(PointerButton button) => button == PointerButton.Left ? Released : _buttons.WasReleased(button);

    public Observable<PointerEvent> Down(Node node) => Stream(node, PointerKind.Down);

    public Observable<PointerEvent> Up(Node node) => Stream(node, PointerKind.Up);

    public Observable<PointerEvent> Click(Node node) => Stream(node, PointerKind.Click);

    public Observable<PointerEvent> BeginDrag(Node node) => Stream(node, PointerKind.BeginDrag);

    public Observable<PointerEvent> Drag(Node node) => Stream(node, PointerKind.Drag);

    public Observable<PointerEvent> EndDrag(Node node) => Stream(node, PointerKind.EndDrag);

    /// <summary>Everything that catches the pointer at a pixel, topmost first.</summary>
    public IReadOnlyList<Node> HitsAt(Vector2 position)
    {
        var world = Settled(position);
        var hits = new List<Node>();
        for (var i = _drawing.NextHit(world, int.MaxValue); i >= 0; i = _drawing.NextHit(world, i))
        {
            hits.Add(_drawing.At(i).Node);
        }

        return hits;
    }

    /// <summary>What the pointer would touch at a pixel.</summary>
    public Node? HitAt(Vector2 position)
    {
        var hit = _drawing.NextHit(Settled(position), int.MaxValue);
        return hit < 0 ? null : _drawing.At(hit).Node;
    }

    /// <summary>
    /// In how many steps to live through a long frame. Each press and each release takes one of its own, so on a slow machine quick taps
    /// would pile up otherwise, and go on when the player has long stopped.
    /// </summary>
    public int StepsFor(float seconds)
    {
        var most = (int)(seconds / ShortestStep);
        if (most < 2)
        {
            return 1;
        }

        var waiting = 0;
        foreach (var report in _reports)
        {
            waiting += report.Kind is Report.Press or Report.Release ? 1 : 0;
        }

        return Math.Clamp(waiting, 1, most);
    }

    internal void Advance()
    {
        (Pressed, Released) = (false, false);
        AgeTouches();
        TurnButtons();
        var done = 0;

        // A tap quicker than a frame still is down in one frame and up in the next.
        while (done < _reports.Count && !((Pressed || Released) && _reports[done].Kind is Report.Press or Report.Release or Report.Cancel))
        {
            var (kind, position) = _reports[done++];
            Answer(kind, position);
        }

        _reports.RemoveRange(0, done);
        FollowMouse();
    }

    /// <summary>Lets a press that began within a node click nothing there; it can still drag.</summary>
    internal void CatchWithin(Node place)
    {
        if (_target?.IsWithin(place) == true)
        {
            EndTap();
        }
    }

    private static Observable<PointerEvent> Stream(Node node, PointerKind kind) => (node.Get<PointerStreams>() ?? node.Add<PointerStreams>()).Of(kind);

    private static Node? Taker(Node? from, in PointerEvent pointer)
    {
        for (var node = from; node is not null; node = node.Parent)
        {
            foreach (var component in node.Components)
            {
                if (component is IPointerTarget handler && component.IsRunning && handler.Takes(pointer))
                {
                    return node;
                }
            }
        }

        return null;
    }

    private Vector2 Settled(Vector2 position)
    {
        _stage.SettleLayout();
        _drawing.Refresh();
        var world = _stage.Screen.ToWorld(position);
        return new Vector2(world.X, world.Y);
    }

    private void Answer(Report kind, Vector2 position)
    {
        switch (kind)
        {
            case Report.Press when !IsDown:
                MoveTo(position);
                BeginPress();
                break;
            case Report.Release when IsDown:
                MoveTo(position);
                EndPress(TouchPhase.Ended);
                break;
            case Report.Cancel when IsDown:
                _clicked = null;
                EndPress(TouchPhase.Cancelled);
                break;
            case Report.Wheel:
                Send(HitAt(Position), PointerKind.Wheel, position);
                break;
            case Report.Move:
                _hovers = true;
                MoveTo(position);
                break;
            case Report.Leave:
                _hovers = false;
                break;
        }
    }

    // The list of what was drawn last is good enough here, and costs nothing.
    private void FollowMouse()
    {
        var over = _hovers && !IsDown ? Clickable() : _hovers ? _hovered : null;
        if (over == _hovered)
        {
            return;
        }

        var left = _hovered;
        _hovered = over;
        Deliver(left, PointerKind.Leave, default);
        Deliver(over, PointerKind.Enter, default);
    }

    private Node? Clickable()
    {
        var world = _stage.Screen.ToWorld(Position);
        var hit = _drawing.NextHit(new Vector2(world.X, world.Y), int.MaxValue);
        return hit < 0 ? null : ClickTaker(_drawing.At(hit).Node);
    }

    private Node? ClickTaker(Node? hit) => hit is null ? null : Taker(hit, new PointerEvent(PointerKind.Click, hit, Position, default));

    private void BeginPress()
    {
        _tapsSince = TapsSince;
        (IsDown, Pressed, _pressedAt, _isKept) = (true, true, Position, false);
        _touches.Add(new Touch(0, Position, TouchPhase.Began));
        _target = HitAt(Position);
        _clicked = ClickTaker(_target);
        _pressed = Send(_target, PointerKind.Down, default);
    }

    private void EndPress(TouchPhase phase)
    {
        (IsDown, Released, _releasedAt) = (false, true, _stage.Clock.Seconds);
        _touches.Clear();
        _touches.Add(new Touch(0, Position, phase));
        var clicked = _clicked;
        EndTap();
        if (clicked is not null && Taker(HitAt(Position), Event(PointerKind.Click, default)) == clicked)
        {
            Deliver(clicked, PointerKind.Click, default);
        }

        Deliver(_dragged, PointerKind.EndDrag, default);
        _dragged = null;
        _target = null;
    }

    private void EndTap()
    {
        var pressed = _pressed;
        (_pressed, _clicked) = (null, null);
        Deliver(pressed, PointerKind.Up, default);
    }

    private void MoveTo(Vector2 position)
    {
        var way = position - Position;
        Position = position;
        if (!IsDown || way == default)
        {
            return;
        }

        _touches.Clear();

        // In a long frame the finger may be far already from where it went down.
        _touches.Add(Pressed ? new Touch(0, _pressedAt, TouchPhase.Began) : new Touch(0, position, TouchPhase.Moved));
        if (_dragged is not null)
        {
            Deliver(_dragged, PointerKind.Drag, way);
        }
        else if (!_isKept && (position - _pressedAt).Length() > Math.Max(DragThreshold * _stage.Screen.Width, LeastDrag * _stage.Screen.MonitorPixel))
        {
            BeginDrag(position - _pressedAt);
        }
    }

    private void BeginDrag(Vector2 way)
    {
        _dragged = Taker(_target, Event(PointerKind.BeginDrag, way));
        if (_dragged is null)
        {
            // A drag across a list moves nothing, but it isn't a tap either.
            if (way.Length() > StrayThreshold * _stage.Screen.Width && Taker(_target, Event(PointerKind.BeginDrag, new Vector2(way.Y, way.X))) is not null)
            {
                EndTap();
            }

            return;
        }

        // Who scrolls a list by one of its buttons doesn't want the button.
        if (_dragged != _clicked)
        {
            EndTap();
        }

        Deliver(_dragged, PointerKind.BeginDrag, way);
        Deliver(_dragged, PointerKind.Drag, way);
    }

    private void TurnButtons()
    {
        _buttons.NextFrame();
        foreach (var (button, down) in _buttonReports)
        {
            if (down)
            {
                _buttons.Press(button);
            }
            else
            {
                _buttons.Release(button);
            }
        }

        _buttonReports.Clear();
    }

    private void AgeTouches()
    {
        _touches.Clear();
        if (IsDown)
        {
            _touches.Add(new Touch(0, Position, TouchPhase.Stationary));
        }
    }

    private PointerEvent Event(PointerKind kind, Vector2 delta) => new(kind, _target!, Position, delta);

    private Node? Send(Node? target, PointerKind kind, Vector2 delta)
    {
        var taker = Taker(target, new PointerEvent(kind, target!, Position, delta));
        Deliver(taker, kind, delta);
        return taker;
    }

    private void Deliver(Node? node, PointerKind kind, Vector2 delta)
    {
        if (node is null)
        {
            return;
        }

        var pointer = new PointerEvent(kind, _target ?? node, Position, delta);
        foreach (var component in node.Components.ToArray())
        {
            if (component is IPointerTarget handler && component.IsRunning && handler.Takes(pointer))
            {
                _stage.Guard(() => handler.Handle(pointer));
            }
        }
    }
}
