using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Time;
using R3;

namespace Korvalith.Engine.Scene;

/// <summary>
/// The running engine: the tree of nodes and the frame loop that moves it. It knows no window; whoever owns one calls
/// <see cref="Advance"/> for each frame and paints the tree afterwards. One stage runs at a time, on one thread.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The height of the screen in world units; the world's origin is the screen's centre.</summary>
    public const float WorldHeight = 10;

    /// <summary>After a stall the game goes on from where it stood instead of living the lost time in one frame.</summary>
    public const float LongestFrame = 0.25f;

    private const float FixedStep = 0.02f;

    private readonly LiveList<Action<float>>[] _steps = [.. Enum.GetValues<FramePhase>().Select(_ => new LiveList<Action<float>>())];
    private readonly LiveList<Component> _updated = new();
    private readonly LiveList<Component> _starting = new();
    private readonly LiveList<Routine> _routines = new();
    private readonly LayoutQueue _layout = new();
    private readonly Action _settle;
    private readonly DrawList _drawing;
    private readonly Action<Exception> _report;
    private float _fixedTime;

    public Stage(Vector2 canvasSize, Action<Exception>? report = null, TimeProvider? wall = null)
    {
        _report = report ?? (problem => throw new InvalidOperationException("The frame loop met an error", problem));
        Clock = new FrameClock(wall);
        _settle = _layout.Settle;
        _drawing = new DrawList(this);
        Root = Node.Root(this, "Stage", canvasSize, WorldHeight / canvasSize.Y);
        Persistent = new Node("Persistent") { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeDelta = Vector2.Zero };
        Persistent.SetParent(Root);
        Tweens = new TweenRunner(this);
        Screen = new Screen(this);
        Pointers = new Pointers(this, _drawing);
        Keyboard = new Keyboard(this);
        Current = this;
        ObservableSystem.DefaultTimeProvider = Clock;
        ObservableSystem.DefaultFrameProvider = Frames;
        ObservableSystem.RegisterUnhandledExceptionHandler(_report);
    }

    public static Stage? Current { get; private set; }

    public Node Root { get; }

    /// <summary>Objects that live as long as the program, whatever scene is loaded.</summary>
    public Node Persistent { get; }

    public FrameClock Clock { get; }

    public StageFrames Frames { get; } = new();

    public Screen Screen { get; }

    public Pointers Pointers { get; }

    public Keyboard Keyboard { get; }

    /// <summary>Where pictures come from; whoever draws may put its own in place.</summary>
    public ISpriteSource Sprites { get; set; } = SvgSprites.Shipped;

    /// <summary>Sets the texts; without a window by rule of thumb.</summary>
    public ITextSetter Texts { get; set; } = new RoughTextSetter();

    /// <summary>Does what the player's press on a button or toggle is for; whoever wants to accompany it may put its own in place.</summary>
    public Action<Node, Action> Answer { get; set; } = static (_, work) => work();

    public event Action? Resized;

    public float FrameSeconds { get; private set; }

    public Vector2 CanvasSize => Root.Size;

    /// <summary>Changes whenever the set or order of visible things may have changed.</summary>
    public int OrderVersion { get; private set; }

    internal TweenRunner Tweens { get; }

    public void Resize(Vector2 canvasSize)
    {
        Root.SetRoot(canvasSize, WorldHeight / canvasSize.Y);
        MarkLayout(Root);
        Resized?.Invoke();
    }

    /// <summary>Calls a step in this phase of every frame until the result is disposed.</summary>
    public IDisposable On(FramePhase phase, Action<float> step)
    {
        _steps[(int)phase].Add(step);
        return Disposable.Create(() => _steps[(int)phase].Remove(step));
    }

    public void Advance(float seconds)
    {
        FrameSeconds = Math.Min(seconds, LongestFrame);
        Frames.Begin();
        Pointers.Advance();
        Keyboard.Advance();
        Run(FramePhase.Pointer, FrameSeconds);
        for (_fixedTime += FrameSeconds; _fixedTime >= FixedStep; _fixedTime -= FixedStep)
        {
            Run(FramePhase.FixedStep, FixedStep);
            Resume(WaitKind.FixedStep, FixedStep);
        }

        Clock.Advance(FrameSeconds, _report);
        Frames.Advance(_report);
        Run(FramePhase.Streams, FrameSeconds);
        StartNewComponents();
        _updated.Walk(this, static (component, stage) => stage.Update(component));
        Resume(WaitKind.Time, FrameSeconds);
        Run(FramePhase.Routines, FrameSeconds);
        Run(FramePhase.Tweens, FrameSeconds);
        Run(FramePhase.Layout, FrameSeconds);
        SettleLayout();
    }

    /// <summary>Draws all that is seen of the tree.</summary>
    public void Paint(IPainter painter)
    {
        SettleLayout();
        _drawing.Paint(painter);
    }

    /// <summary>Lays out at once what changed since the last layout, for whoever needs places within the frame.</summary>
    public void SettleLayout() => Guard(_settle);

    /// <summary>After the frame has been drawn.</summary>
    public void EndFrame()
    {
        Resume(WaitKind.EndOfFrame, 0);
        Run(FramePhase.EndOfFrame, 0);
    }

    /// <summary>Lives through a span of time in frames of the usual length.</summary>
    public void Play(double seconds, float frame = 1 / 60f)
    {
        for (var left = seconds; left > 1e-6; left -= frame)
        {
            Advance((float)Math.Min(frame, left));
            EndFrame();
        }
    }

    /// <summary>Runs game code on behalf of the loop: an error is reported and the frame goes on.</summary>
    public void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception problem)
        {
            _report(problem);
        }
    }

    public void Dispose()
    {
        Root.Destroy();
        if (Current == this)
        {
            Current = null;
        }
    }

    /// <summary>The node's children or size changed; what depends on them is laid out before the frame is drawn.</summary>
    public void MarkLayout(Node node) => _layout.Add(node);

    internal void Report(Exception problem) => _report(problem);

    internal void MarkOrder() => OrderVersion++;

    internal void Enter(Component component)
    {
        MarkOrder();
        _starting.Add(component);
        if (component is IUpdated)
        {
            _updated.Add(component);
        }
    }

    internal void Leave(Component component)
    {
        MarkOrder();
        _starting.Remove(component);
        if (component is IUpdated)
        {
            _updated.Remove(component);
        }
    }

    internal void Add(Routine routine)
    {
        Guard(routine.Begin);
        if (!routine.IsDone)
        {
            _routines.Add(routine);
        }
    }

    private void Run(FramePhase phase, float seconds) =>
        _steps[(int)phase].Walk((Stage: this, Seconds: seconds), static (step, frame) => frame.Stage.Step(step, frame.Seconds));

    private void Step(Action<float> step, float seconds)
    {
        try
        {
            step(seconds);
        }
        catch (Exception problem)
        {
            _report(problem);
        }
    }

    private void Update(Component component)
    {
        try
        {
            ((IUpdated)component).Update(FrameSeconds);
        }
        catch (Exception problem)
        {
            _report(problem);
        }
    }

    // What starts may bring further objects to life, which then start in the same frame.
    private void StartNewComponents()
    {
        while (_starting.Count > 0)
        {
            _starting.Walk(this, static (component, stage) =>
            {
                stage._starting.Remove(component);
                stage.Guard(component.Start);
            });
        }
    }

    private void Resume(WaitKind moment, float seconds) =>
        _routines.Walk((Stage: this, Moment: moment, Seconds: seconds), static (routine, frame) => frame.Stage.Resume(routine, frame.Moment, frame.Seconds));

    private void Resume(Routine routine, WaitKind moment, float seconds)
    {
        try
        {
            routine.Advance(moment, seconds);
        }
        catch (Exception problem)
        {
            _report(problem);
        }

        if (routine.IsDone)
        {
            _routines.Remove(routine);
        }
    }
}
