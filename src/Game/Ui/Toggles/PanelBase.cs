using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>One of several contents for the same place. What showing means is up to who derives from it.</summary>
public abstract class PanelBase : Component
{
    public ReactiveProperty<bool> IsShownReactiveProperty { get; } = new();

    public virtual bool IsShown => IsShownReactiveProperty.Value;

    public virtual void Show() => IsShownReactiveProperty.Value = true;

    public virtual void Hide() => IsShownReactiveProperty.Value = false;
}
