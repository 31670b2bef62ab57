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

    /// <summary>Off lets the pointer through to what lies below.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Whether no group around a node switches its controls off.</summary>
    public static bool Allows(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node.Get<CanvasGroup>() is { Enabled: true, _interactable: false })
            {
                return false;
            }
        }

        return true;
    }

    protected override void OnEnabled() => RefreshControls();

    protected override void OnDisabled() => RefreshControls();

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
