using R3;

namespace Korvalith.Engine.Scene;

/// <summary>
/// Behaviour or looks of a node. Its life: injected, created (once, inside the node's first activation), enabled, started (before its
/// first frame), then disabled and enabled with the node, destroyed.
/// </summary>
public abstract class Component
{
    private CompositeDisposable? _life;
    private bool _enabled = true;

    public Node Node { get; internal set; } = null!;

    public Stage Stage => Node.Stage ?? throw new InvalidOperationException($"{GetType().Name} of {Node.Path} is not on the stage");

    /// <summary>Disposed with the component: the home of its subscriptions, which survive deactivation.</summary>
    public CompositeDisposable Life => _life ??= [];

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled != value)
            {
                _enabled = value;
                Refresh();
            }
        }
    }

    /// <summary>Enabled, injected, and on an active node of the stage.</summary>
    public bool IsRunning { get; private set; }

    public bool IsDestroyed { get; private set; }

    internal bool IsInjected { get; set; }

    /// <summary>Tells a routine whether its component has been running without a break.</summary>
    internal int Activations { get; private set; }

    private bool IsCreated { get; set; }

    private bool IsStarted { get; set; }

    /// <summary>Runs steps over later frames until they end, or until the component stops running.</summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        Stage.Add(routine);
        return routine;
    }

    /// <summary>Takes the component off its node for good.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        Refresh();
        if (IsCreated)
        {
            Scene.Stage.Current?.Guard(OnDestroyed);
        }

        _life?.Dispose();
        if (!Node.IsDestroyed)
        {
            Node.Detach(this);
        }
    }

    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnStarted()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    /// <summary>The node's rectangle or place changed; called at most once until somebody reads the node again.</summary>
    protected virtual void OnMoved()
    {
    }

    internal void Refresh()
    {
        var runs = _enabled && IsInjected && !IsDestroyed && Node.ActiveInHierarchy && Node.Stage is not null;
        if (runs && !IsCreated)
        {
            IsCreated = true;
            Node.Stage!.Guard(OnCreated);

            // Creating may have switched the node off again, or switched this very component on from inside.
            if (IsRunning || !_enabled || IsDestroyed || !Node.ActiveInHierarchy)
            {
                return;
            }
        }

        if (runs == IsRunning)
        {
            return;
        }

        IsRunning = runs;
        if (runs)
        {
            Activations++;
            Node.Stage!.Enter(this);
            Node.Stage.Guard(OnEnabled);
        }
        else
        {
            Scene.Stage.Current?.Leave(this);
            (Node.Stage ?? Scene.Stage.Current)?.Guard(OnDisabled);
        }
    }

    internal void Moved() => OnMoved();

    internal void Start()
    {
        if (!IsStarted && IsRunning)
        {
            IsStarted = true;
            OnStarted();
        }
    }
}
