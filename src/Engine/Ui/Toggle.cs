using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Engine.Ui;

/// <summary>A switch that a click turns over.</summary>
public class Toggle : Component, IPointerTarget
{
    private readonly ReactiveProperty<bool> _isOn = new();
    private Node? _mark;

    public bool Interactable { get; set; } = true;

    public bool IsOn
    {
        get => _isOn.Value;
        set
        {
            _mark?.SetActive(value);
            _isOn.Value = value;
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    public Node? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            _mark?.SetActive(IsOn);
        }
    }

    /// <summary>The value at this moment, then every change.</summary>
    public Observable<bool> Values => _isOn;

    public bool Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Click;

    public void Handle(in PointerEvent pointer)
    {
        if (Interactable && CanvasGroup.Allows(Node))
        {
            Stage.Answer(Node, () => IsOn = !IsOn);
        }
    }
}
