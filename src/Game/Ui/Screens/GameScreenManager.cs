using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Ui.Screens;

/// <summary>Knows which main screen is open, and changes it on request.</summary>
public sealed class GameScreenManager
{
    private readonly ReactiveProperty<ScreenType> _activeScreenType = new(ScreenType.Studio);
    private readonly IViewController _viewController;
    private readonly ViewConfig _viewConfig;

    public GameScreenManager(SignalBus signalBus, IViewController viewController, ViewConfig viewConfig)
    {
        _viewController = viewController;
        _viewConfig = viewConfig;
        signalBus.Subscribe<SignalsToView.SelectScreenRequest>(request => Select(request.ScreenType));
    }

    /// <summary>Raised with the new screen once the views of the old one are closed.</summary>
    public event Action<ScreenType>? ScreenChanged;

    public ScreenType ActiveScreenType => _activeScreenType.Value;

    public ReadOnlyReactiveProperty<ScreenType> ActiveScreenTypeAsObservable => _activeScreenType;

    /// <summary>
    /// Whether a window stands open that the player has to answer, such as a chest. Mere information closes with its screen and holds nothing up.
    /// </summary>
    public bool IsWindowToAnswer => _viewController.ShownViews(ViewType.Window).Any(view => !_viewConfig.HideViewsOnChangeScreen.Contains(view.Name));

    private void Select(ScreenType screenType)
    {
        if (screenType == ActiveScreenType)
        {
            return;
        }

        foreach (var view in _viewConfig.HideViewsOnChangeScreen.Select(ViewTypes.Find).OfType<Type>())
        {
            _viewController.HideView(view);
        }

        _viewController.HideAllByType(ViewType.Hint);
        _activeScreenType.Value = screenType;
        ScreenChanged?.Invoke(screenType);
    }
}
