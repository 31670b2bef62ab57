namespace Korvalith.Game.Ui.Windows;

/// <summary>Keeps the views of one type in the order in which they were shown.</summary>
public interface IViewHandler
{
    ViewType ViewType { get; }

    bool AllViewsAreClosed { get; }

    /// <summary>The classes of the views that stand open, the one on top last.</summary>
    IReadOnlyList<Type> ShownViews { get; }

    bool IsWindowShowing(Type type);

    T? GetActiveView<T>()
        where T : class;

    bool ShowView(Type type);

    bool ShowViewWithInput<TInput>(Type type, TInput input);

    /// <summary>The names of the views that were hidden, the one on top first.</summary>
    IReadOnlyList<string> HideAllViews();

    bool HideView(Type type);
}
