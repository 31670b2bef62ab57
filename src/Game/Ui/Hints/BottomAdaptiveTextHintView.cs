using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Hints;

/// <summary>Hangs below what it explains, to the side that has room, with its tail at that end.</summary>
public sealed class BottomAdaptiveTextHintView : BaseTextHint
{
    public enum TextHintBubbleAlignment
    {
        /// <summary>The tail is at the bubble's left end.</summary>
        Left = 0,

        Center = 1,
        Right = 2,
    }

    public Node Tail { get; init; } = null!;

    public TextHintBubbleAlignment HintBubbleAlignment { get; init; } = TextHintBubbleAlignment.Center;

    /// <summary>How far the bubble moves aside, in halves of its width.</summary>
    public float BubblePadding { get; init; } = 1;

    public override void Show(Data data)
    {
        base.Show(data);
        var side = (data.HintBubbleAlignment ?? HintBubbleAlignment) switch
        {
            TextHintBubbleAlignment.Left => 1,
            TextHintBubbleAlignment.Right => -1,
            _ => 0,
        };
        var offset = side * BubblePadding * Bubble.Size.X / 2;
        Node.WorldPosition = data.Position + Vector3.TransformNormal(new Vector3(offset, 0, 0), Node.ToWorldMatrix);
        Tail.AnchoredPosition = Tail.AnchoredPosition with { X = -offset };
        Bubble.AnchoredPosition = Bubble.AnchoredPosition with { X = 0 };
    }

    [Template]
    private static Node Template() => HintLayout.Text(HintSide.Below, out var parts).With(new BottomAdaptiveTextHintView
    {
        Bubble = parts.Bubble,
        Tail = parts.Tail,
        Title = parts.Title,
        Description = parts.Description,
        BubblePadding = 0.8f,
    });
}
