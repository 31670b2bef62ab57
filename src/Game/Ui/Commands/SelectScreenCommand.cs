/*
 * Fires a request to select the given screen when its button is clicked; the base class makes the
 * call to Activate.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Opens a main screen and tells from which one.</summary>
public sealed class SelectScreenCommand(ScreenType screenType) : AbstractButtonCommand
{
    private SignalBus _signalBus = null!;
    private GameScreenManager _gameScreenManager = null!;

    public ScreenType ScreenType { get; } = screenType;

    [Inject]
    public void Construct(SignalBus signalBus, GameScreenManager gameScreenManager) => (_signalBus, _gameScreenManager) = (signalBus, gameScreenManager);

    /// <summary>
    /// The active screen is read at the click, so the request names the one being left at that
    /// moment.
    /// </summary>
    public override void Activate() => _signalBus.Fire(new SignalsToView.SelectScreenRequest(ScreenType, _gameScreenManager.ActiveScreenType));
}
