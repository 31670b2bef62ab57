using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

/// <summary>Remembers what was to be shown, for tests whose subject isn't the view.</summary>
internal sealed class RecordedViews : IViewController
{
    public List<object> Shown { get; } = [];

    public List<ViewType> HiddenTypes { get; } = [];

    public void ShowView(Type type) => Shown.Add(type);

    public void ShowView<T>() => Shown.Add(typeof(T));

    public void ShowView<T, TInput>(TInput input)
        where T : IViewWithInput<TInput> => Shown.Add(input!);

    public void ShowView<TInput>(Type type, TInput input) => Shown.Add(input!);

    public bool IsViewShowing(Type type) => false;

    public bool AllViewsAreClosed(params ReadOnlySpan<ViewType> viewTypes) => true;

    public IReadOnlyList<Type> ShownViews(ViewType viewType) => [];

    public T? GetActiveView<T>()
        where T : class => null;

    public void HideAll() => HideAllByType(Enum.GetValues<ViewType>());

    public void HideAllByType(params ViewType[] viewTypes) => HiddenTypes.AddRange(viewTypes);

    public void HideView(IView view)
    {
    }

    public void HideView<T>()
    {
    }

    public void HideView(Type type)
    {
    }
}
