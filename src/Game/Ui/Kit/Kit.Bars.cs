using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Bars;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    /// <summary>A bar that eases to the shares it is given.</summary>
    public static Node PercentBar(string color, out ProgressView view)
    {
        var bar = ProgressBar(color, out var fill);
        fill.Fill = 0;
        return bar.With(view = new ProgressView(fill));
    }

    /// <summary>A bar that follows a value, with the numbers on it.</summary>
    public static Node ValueBar(string color, out ProgressBarView view, bool single = false)
    {
        var text = new ProgressTextView { Single = single };
        var bar = ProgressBar(color, out var fill).Holding(Value(TextLook.SmallNumber).Fill(20, 2, 20, 2).With(text));
        return bar.With(view = new ProgressBarView(fill, text));
    }
}
