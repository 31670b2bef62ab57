using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>An effect that waits in a pool between its uses. It is over when its animation completes, or when it says so itself.</summary>
public abstract class BaseEffect : Component
{
    public abstract FXType Type { get; }

    protected Sequence? AnimationSequence { get; private set; }

    /// <summary>Returns the effect to its pool.</summary>
    protected Action? Callback { get; private set; }

    public virtual void Initialize(Vector3? startPosition)
    {
        Callback = null;
        if (startPosition is { } position)
        {
            Node.WorldPosition = position;
        }

        Flatten(Node);
    }

    public void AppendCallback(Action callback)
    {
        Callback = callback;
        AnimationSequence?.OnComplete(callback);
    }

    public virtual void Clear()
    {
        AnimationSequence?.Kill();
        AnimationSequence = null;
    }

    /// <summary>An empty animation in place of the last one.</summary>
    protected Sequence Animate()
    {
        AnimationSequence?.Kill();
        AnimationSequence = Tweens.Sequence();
        AnimationSequence.For(this);
        return AnimationSequence;
    }

    protected static void Flatten(Node node) => node.LocalPosition = node.LocalPosition with { Z = 0 };
}
