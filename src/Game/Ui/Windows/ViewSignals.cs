/*
 * Messages that views, holders and their listeners exchange over the signal bus. ViewController
 * fires Shown and Hidden, and ViewFactory listens for AddHolder.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Windows;

public static class ViewSignals
{
    public sealed class AddHolder(Node transform, ViewLayer viewLayer)
    {
        public Node Transform { get; } = transform;

        public ViewLayer ViewLayer { get; } = viewLayer;
    }

    public abstract class BaseActivitySignal(string viewName)
    {
        /// <summary>The view's class name without its namespace.</summary>
        public string ViewName { get; } = viewName;

        /// <summary>
        /// Compares short names, so it matches the exact class, not one derived from it, and can't
        /// tell namespaces apart.
        /// </summary>
        public bool IsEqual<T>() => ViewName == typeof(T).Name;
    }

    public sealed class Shown(string viewName) : BaseActivitySignal(viewName);

    /// <summary>
    /// For a single hide the flag is asked of the window handler; when many are hidden, it marks
    /// the last.
    /// </summary>
    public sealed class Hidden(string viewName, bool allWindowsArerClosed) : BaseActivitySignal(viewName)
    {
        public bool AllWindowsArerClosed { get; } = allWindowsArerClosed;
    }

    public static class AbilityViewSignals
    {
        public sealed class Show;

        public sealed class Hide;
    }

    public static class TopButtonsViewSignals
    {
        public sealed class Show;

        public sealed class Hide;
    }
}
