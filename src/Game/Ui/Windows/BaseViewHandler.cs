/*
 * Keeps the open views of one type in a list whose last entry is the one on top. A view is spawned
 * when its class is first asked for, then kept by class and used again. Both public ways to show
 * end in the private Show, which lists the view before running it and drops it again if it didn't
 * stay shown. Hiding goes through Hide, which takes the view off the list first. The results tell
 * ViewController whether to fire a signal.
 */
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Ui.Windows;

public abstract class BaseViewHandler(ViewFactory viewFactory) : IViewHandler
{
    /// <summary>
    /// Null is kept too: a class whose view couldn't be made isn't asked of the factory again.
    /// </summary>
    private readonly Dictionary<Type, IView?> _createdViews = [];
    /// <summary>
    /// Holds a view at most once, since Show removes it before adding it.
    /// </summary>
    private readonly List<IView> _views = [];

    public abstract ViewType ViewType { get; }

    public bool AllViewsAreClosed => _views.Count == 0;

    public IReadOnlyList<Type> ShownViews => [.. _views.Select(view => view.GetType())];

    private IView? ActiveView => _views.LastOrDefault();

    public bool IsWindowShowing(Type type)
    {
        foreach (var view in _views)
        {
            if (view.GetType() == type)
            {
                return true;
            }
        }

        return false;
    }

    public T? GetActiveView<T>()
        where T : class => ActiveView as T;

    public bool ShowView(Type type) => Show(GetView(type), view => view.Show());

    /// <summary>
    /// A view that doesn't take this input turns to null in the cast and ends in the log, like one
    /// that couldn't be made.
    /// </summary>
    public bool ShowViewWithInput<TInput>(Type type, TInput input) =>
        Show(GetView(type) as IViewWithInput<TInput>, view => view.Show(input));

    public IReadOnlyList<string> HideAllViews()
    {
        var names = new List<string>();
        // Ends because Hide takes the view off the list before anything else, even if its leaving
        // animation is still to run.
        while (ActiveView is { } view)
        {
            Hide(view);
            names.Add(view.GetType().Name);
        }

        return names;
    }

    public bool HideView(Type type)
    {
        if (AllViewsAreClosed)
        {
            return false;
        }

        if (_views.FindLast(view => view.GetType() == type) is not { } found)
        {
            new Log().Custom($"Hidden failed for {type.Name}").PrintLog();
            return false;
        }

        Hide(found);
        return true;
    }

    private IView? GetView(Type type)
    {
        if (!_createdViews.TryGetValue(type, out var view))
        {
            _createdViews[type] = view = viewFactory.Spawn<IView>(type);
        }

        return view;
    }

    private bool Show<TView>(TView? shown, Action<TView> show)
        where TView : class
    {
        if (shown is not IView view)
        {
            new Log().View(shown).Custom("can't activate view").PrintLog();
            return false;
        }

        // A view shown again from below moves up, so that one hide closes it.
        _views.Remove(view);
        // Listed before it runs, so that a view that hides itself or opens another while being
        // shown finds the list in order.
        _views.Add(view);
        try
        {
            show(shown);
        }
        finally
        {
            // What couldn't fill itself isn't before the player, and nobody could close it.
            if (!view.IsShown || view.IsLeaving)
            {
                _views.Remove(view);
            }
        }

        // It may have dropped out just above or been hidden during its own show. False keeps the
        // controller from announcing it.
        if (!_views.Contains(view))
        {
            return false;
        }

        new Log().Shown().View(view).PrintLog();
        return true;
    }

    private void Hide(IView view)
    {
        // An animated view stays shown until it has gone, but here it counts as closed at once.
        _views.Remove(view);
        view.Hide();
        new Log().Hidden("").View(view).PrintLog();
    }
}

public sealed class WindowHandler(ViewFactory viewFactory) : BaseViewHandler(viewFactory)
{
    public override ViewType ViewType => ViewType.Window;
}

public sealed class HintHandler(ViewFactory viewFactory) : BaseViewHandler(viewFactory)
{
    public override ViewType ViewType => ViewType.Hint;
}

public sealed class TutorialHandler(ViewFactory viewFactory) : BaseViewHandler(viewFactory)
{
    public override ViewType ViewType => ViewType.Tutorial;
}
