/*
 * The text hints here differ in the side they give HintLayout.Text, which builds the nodes that
 * each template hands to its view. TextHintButtonCommand finds a view by its class name.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Hints;

/// <summary>Stands above what it explains.</summary>
public sealed class TopTextHintView : BaseTextHint
{
    /// <summary>
    /// Above gives the bubble the pivot (0.5, 0), so longer text grows upwards, away from the
    /// target.
    /// </summary>
    [Template]
    private static Node Template() => HintLayout.Text(HintSide.Above, out var parts)
        .With(new TopTextHintView { Bubble = parts.Bubble, Title = parts.Title, Description = parts.Description });
}

/// <summary>Hangs below what it explains.</summary>
public sealed class BottomTextHintView : BaseTextHint
{
    [Template]
    private static Node Template() => HintLayout.Text(HintSide.Below, out var parts)
        .With(new BottomTextHintView { Bubble = parts.Bubble, Title = parts.Title, Description = parts.Description });
}

/// <summary>Stands to the left of what it explains.</summary>
public sealed class LeftTextHintView : BaseTextHint
{
    /// <summary>
    /// Left gives the pivot (1, 0.5), so the bubble's right edge stays put.
    /// </summary>
    [Template]
    private static Node Template() => HintLayout.Text(HintSide.Left, out var parts)
        .With(new LeftTextHintView { Bubble = parts.Bubble, Title = parts.Title, Description = parts.Description });
}
