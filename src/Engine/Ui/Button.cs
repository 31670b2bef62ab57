using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Ui;

/// <summary>Runs its listeners when clicked. How it looks in its states is up to who derives from it.</summary>
public class Button : Component, IPointerTarget, IControl, IUpdated
{
    private const double TimeToSee = 1.2;
    private const double LongestTapping = 3;

    private bool _interactable = true;
    private ButtonState _state;
    private double _coveredAt = double.NegativeInfinity;
    private double _ignoredAt = double.NegativeInfinity;

    public ClickList Click { get; } = [];

    public bool Interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            RefreshState();
        }
    }

    /// <summary>Whether a click would count, with the groups around the button considered.</summary>
    public bool IsInteractable => _interactable && CanvasGroup.Allows(Node);

    /// <summary>
    /// Takes something dear at once, so nobody should press it who hasn't seen it: for a moment after it came, or changed what it sells, and
    /// somewhat longer for taps that began before it came and go on, it shows that clicks don't count yet.
    /// </summary>
    public bool IsWary { get; set; }

    /// <summary>Wary though it costs nothing: whoever taps on is heard as soon as he can have seen it.</summary>
    public bool IsFree { get; set; }

    /// <summary>Clicks don't count yet, and it shows that.</summary>
    public bool IsFresh => IsWary
        && (Age < TimeToSee || (!IsFree && Age < LongestTapping && Stage.Clock.Seconds - _ignoredAt < Pointers.TimeBetweenTaps));

    private double Age => Stage.Clock.Seconds - Math.Max(Node.CameAt, _coveredAt);

    // A list is covered as a whole: what scrolls away below a bar surprises nobody when it comes back.
    private bool IsCovered
    {
        get
        {
            var place = Node.GetInParents<ScrollView>()?.Node ?? Node;
            return Stage.Pointers.HitAt(Stage.Screen.GetScreenRect(place).Center)?.IsWithin(place) == false;
        }
    }

    /// <summary>Held down at this moment.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The mouse rests on it.</summary>
    public bool IsHovered { get; private set; }

    public bool Takes(in PointerEvent pointer) => pointer.Kind is PointerKind.Down or PointerKind.Up or PointerKind.Click or PointerKind.Enter or PointerKind.Leave;

    public void Handle(in PointerEvent pointer)
    {
        if (pointer.Kind == PointerKind.Click)
        {
            Tap();
        }
        else if (pointer.Kind is PointerKind.Enter or PointerKind.Leave)
        {
            IsHovered = pointer.Kind == PointerKind.Enter;
            if (IsRunning)
            {
                OnHover();
            }
        }
        else
        {
            IsPressed = pointer.Kind == PointerKind.Down;
            RefreshState();
        }
    }

    /// <summary>A click of the player's hand.</summary>
    public void Tap()
    {
        if (!IsFresh)
        {
            Press();
        }
        else if (Stage.Clock.Seconds - Stage.Pointers.TapsSince > Age)
        {
            _ignoredAt = Stage.Clock.Seconds;
        }
    }

    /// <summary>Clicks by program, as a player would: a button that is off stays silent.</summary>
    public void Press()
    {
        if (IsRunning && IsInteractable && CanvasGroup.Hears(Node) && Click.Count > 0)
        {
            Stage.Answer(Node, () => Click.Raise(Stage));
        }
    }

    /// <summary>What it sells from now on is new to the player.</summary>
    public void SellAnew() => Node.MarkCome();

    public void Update(float seconds)
    {
        if (IsWary && IsCovered)
        {
            _coveredAt = Stage.Clock.Seconds;
        }

        if (IsFresh != (_state == ButtonState.Fresh))
        {
            Show(instant: false);
        }
    }

    public void RefreshState()
    {
        if (IsRunning)
        {
            Show(instant: false);
        }
    }

    /// <param name="state">The new state.</param>
    /// <param name="instant">True when the button appears, so that nothing should move.</param>
    protected virtual void OnState(ButtonState state, bool instant)
    {
    }

    protected virtual void OnHover()
    {
    }

    protected override void OnEnabled() => Show(instant: true);

    protected override void OnDisabled() => (IsPressed, IsHovered) = (false, false);

    private void Show(bool instant)
    {
        var state = !IsInteractable ? ButtonState.Disabled : IsFresh ? ButtonState.Fresh : IsPressed ? ButtonState.Pressed : ButtonState.Normal;
        if (instant || state != _state)
        {
            _state = state;
            OnState(state, instant);
        }
    }
}
