/*
 * Nothing is opened here; calls only turn into signals. Typed overloads pass on the type's short
 * name and end in the string versions, which fire Shown or Hidden. No state is kept, so the
 * queries give fixed answers, even straight after a show.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.DevTools;

/// <summary>Shows nothing and says that it did, for developers who try out a feature without its windows.</summary>
public sealed class MockViewController(SignalBus signals) : IViewController
{
    public void ShowView(string name) => signals.Fire(new ViewSignals.Shown(name));

    /// <summary>
    /// The flag is true whatever was shown before, which agrees with AllViewsAreClosed.
    /// </summary>
    public void HideView(string name) => signals.Fire(new ViewSignals.Hidden(name, allWindowsArerClosed: true));

    public void ShowView(Type type) => ShowView(type.Name);

    public void ShowView<T>() => ShowView(typeof(T));

    public void ShowView<T, TInput>(TInput input)
        where T : IViewWithInput<TInput> => ShowView(typeof(T));

    public void ShowView<TInput>(Type type, TInput input) => ShowView(type);

    public bool IsViewShowing(Type type) => false;

    public bool AllViewsAreClosed(params ReadOnlySpan<ViewType> viewTypes) => true;

    public IReadOnlyList<Type> ShownViews(ViewType viewType) => [];

    public T? GetActiveView<T>()
        where T : class => null;

    public void HideAll() => HideView("");

    /// <summary>
    /// The types are ignored: one signal goes out, however many are passed.
    /// </summary>
    public void HideAllByType(params ViewType[] viewTypes) => HideView("");

    public void HideView(IView view) => HideView(view.GetType());

    public void HideView<T>() => HideView(typeof(T));

    public void HideView(Type type) => HideView(type.Name);
}
