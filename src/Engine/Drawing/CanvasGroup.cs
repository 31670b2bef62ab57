using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>Opacity and input of everything from its node down; groups within groups add up.</summary>
public class CanvasGroup : Component
{
    private bool _interactable = true;

    public float Alpha { get; set; } = 1;

    /// <summary>Off switches the controls off; they still stop the pointer.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable != value)
            {
                _interactable = value;
                RefreshControls();
            }
        }
    }

    /// <summary>Off lets buttons take presses without doing anything, and looks no different: for what is on its way out.</summary>
    public bool Answers { get; set; } = true;

    /// <summary>Off lets the pointer through to what lies below.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Whether no group around a node switches its controls off.</summary>
    public static bool Allows(Node? node) => !IsWithin(node, static group => !group._interactable);

    /// <summary>Whether a press in a node is still wanted by every group around it.</summary>
    public static bool Hears(Node? node) => !IsWithin(node, static group => !group.Answers);

    protected override void OnEnabled() => RefreshControls();

    protected override void OnDisabled() => RefreshControls();

    private static bool IsWithin(Node? node, Predicate<CanvasGroup> isMeant)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is { Enabled: true } group && isMeant(group))
            {
                return true;
            }
        }

        return false;
    }

    private void RefreshControls()
    {
        if (Node?.Stage is null)
        {
            return;
        }

        foreach (var control in Node.AllInChildren<IControl>())
        {
            control.RefreshState();
        }
    }
}
