using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Ui;

/// <summary>Runs its listeners when clicked. How it looks in its states is up to who derives from it.</summary>
public class Button : Component, IPointerHandler, IControl
{
    private bool _interactable = true;
    private ButtonState _state;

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

    /// <summary>Lets a press pass that was meant for what lay here before.</summary>
    public bool IsWary { get; set; }

    /// <summary>Held down at this moment.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The mouse rests on it.</summary>
    public bool IsHovered { get; private set; }

    public bool Takes(in PointerEvent pointer) => pointer.Kind is PointerKind.Down or PointerKind.Up or PointerKind.Click or PointerKind.Enter or PointerKind.Leave;

    public void Handle(in PointerEvent pointer)
    {
        if (pointer.Kind == PointerKind.Click)
        {
            if (!IsWary || Stage.Pointers.IsMeant)
            {
                Press();
            }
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

    /// <summary>Clicks by program, as a player would: a button that is off stays silent.</summary>
    public void Press()
    {
        if (IsRunning && IsInteractable && CanvasGroup.Hears(Node))
        {
            Click.Raise(Stage);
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
        var state = !IsInteractable ? ButtonState.Disabled : IsPressed ? ButtonState.Pressed : ButtonState.Normal;
        if (instant || state != _state)
        {
            _state = state;
            OnState(state, instant);
        }
    }
}
