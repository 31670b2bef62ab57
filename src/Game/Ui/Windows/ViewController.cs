/*
 * Routes each request to the handler of the view's type and tells the outcome by signals. The type
 * comes from the AttributeViewType on the class or a class above it, and is remembered after the
 * first look. Handlers answer whether something was really shown or hidden, and only then does a
 * Shown or Hidden signal go out. Requests for a class without the attribute, or without a handler,
 * are logged and change nothing.
 */
using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Ui.Windows;

public sealed class ViewController(SignalBus signalBus, IReadOnlyList<IViewHandler> handlers) : IViewController
{
    /// <summary>
    /// Null stands for a class without the attribute, so reflection runs once for it as well,
    /// though the error is logged at each request.
    /// </summary>
    private readonly Dictionary<Type, ViewType?> _viewTypes = [];

    public void ShowView(Type type) => Announce(type, GetHandler(type)?.ShowView(type));

    public void ShowView<T>() => ShowView(typeof(T));

    public void ShowView<T, TInput>(TInput input)
        where T : IViewWithInput<TInput> => ShowView(typeof(T), input);

    public void ShowView<TInput>(Type type, TInput input) => Announce(type, GetHandler(type)?.ShowViewWithInput(type, input));

    // This and the next are asked in many frames, so they leave nothing behind.
    public bool IsViewShowing(Type type) => GetHandler(type)?.IsWindowShowing(type) == true;

    /// <summary>
    /// A type without a handler counts as not closed, and with no types at all the answer is true.
    /// </summary>
    public bool AllViewsAreClosed(params ReadOnlySpan<ViewType> viewTypes)
    {
        foreach (var type in viewTypes)
        {
            if (GetHandler(type) is not { AllViewsAreClosed: true })
            {
                return false;
            }
        }

        return true;
    }

    public IReadOnlyList<Type> ShownViews(ViewType viewType) => GetHandler(viewType)?.ShownViews ?? [];

    public T? GetActiveView<T>()
        where T : class => GetHandler(typeof(T))?.GetActiveView<T>();

    public void HideAll() => HideAllByType(ViewType.Hint, ViewType.Tutorial, ViewType.Window);

    public void HideAllByType(params ViewType[] viewTypes)
    {
        // The array makes all hiding happen before the first signal. The order is that of the
        // handlers, not of viewTypes, and within a handler the top view comes first.
        var names = handlers.Where(handler => viewTypes.Contains(handler.ViewType)).SelectMany(handler => handler.HideAllViews()).ToArray();
        for (var i = 0; i < names.Length; i++)
        {
            // Only the last signal carries the flag: with two hints and a window hidden, the first
            // two say false and the third true.
            signalBus.Fire(new ViewSignals.Hidden(names[i], allWindowsArerClosed: i == names.Length - 1));
        }
    }

    public void HideView(IView view) => HideView(view.GetType());

    public void HideView<T>() => HideView(typeof(T));

    public void HideView(Type type)
    {
        if (GetHandler(type)?.HideView(type) == true)
        {
            // Asked after the handler has dropped the view, so closing the last window already
            // gives true. For a hint or lesson it still tells about the windows.
            signalBus.Fire(new ViewSignals.Hidden(type.Name, AllViewsAreClosed(ViewType.Window)));
        }
    }

    /// <summary>
    /// Null, when there was no handler, is as silent as false.
    /// </summary>
    private void Announce(Type type, bool? isShown)
    {
        if (isShown == true)
        {
            signalBus.Fire(new ViewSignals.Shown(type.Name));
        }
    }

    private IViewHandler? GetHandler(Type type)
    {
        if (!_viewTypes.TryGetValue(type, out var viewType))
        {
            _viewTypes[type] = viewType = type.GetCustomAttribute<AttributeViewType>(inherit: true)?.ViewType;
        }

        if (viewType is { } known)
        {
            return GetHandler(known);
        }

        new Log().Custom($"type <{type.Name}> doesn't have attribute AttributeViewType").PrintError(true);
        return null;
    }

    private IViewHandler? GetHandler(ViewType viewType)
    {
        for (var i = 0; i < handlers.Count; i++)
        {
            if (handlers[i].ViewType == viewType)
            {
                return handlers[i];
            }
        }

        new Log().Custom($"There is no hadler for <{viewType}>!").PrintError(true);
        return null;
    }
}
