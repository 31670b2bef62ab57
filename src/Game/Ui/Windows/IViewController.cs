namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Shows and hides every view by its class. Whether it did is told by <see cref="ViewSignals.Shown"/> and <see cref="ViewSignals.Hidden"/>.
/// </summary>
public interface IViewController
{
    void ShowView(Type type);

    void ShowView<T>();

    void ShowView<T, TInput>(TInput input)
        where T : IViewWithInput<TInput>;

    void ShowView<TInput>(Type type, TInput input);

    bool IsViewShowing(Type type);

    bool AllViewsAreClosed(params ReadOnlySpan<ViewType> viewTypes);

    /// <summary>The classes of the views that stand open, the one on top last.</summary>
    IReadOnlyList<Type> ShownViews(ViewType viewType);

    /// <summary>The view on top among those of the class's handler, if it is a <typeparamref name="T"/>.</summary>
    T? GetActiveView<T>()
        where T : class;

    void HideAll();

    void HideAllByType(params ViewType[] viewTypes);

    void HideView(IView view);

    void HideView<T>();

    void HideView(Type type);
}
