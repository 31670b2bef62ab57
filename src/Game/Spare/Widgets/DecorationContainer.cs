using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Icons;

/// <summary>Decorations that stay hidden unless a view wants them.</summary>
public sealed class DecorationContainer(params Node[] decorationObjects) : Component
{
    public void SetActivityState(bool isActive) => Array.ForEach(decorationObjects, decoration => decoration.SetActive(isActive));

    protected override void OnCreated() => SetActivityState(false);
}

/// <summary>Wants the decorations.</summary>
public sealed class DecorationsView(DecorationContainer? decorationContainer) : Component
{
    protected override void OnStarted() => decorationContainer?.SetActivityState(true);
}
