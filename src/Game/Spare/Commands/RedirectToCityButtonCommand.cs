/*
 * Selects the road screen if another one is active, then asks for a zoom out and tells that no
 * city is selected.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Progression.Road;

/// <summary>Leads to the whole map of the road.</summary>
public sealed class RedirectToCityButtonCommand : AbstractButtonCommand
{
    private SignalBus _signalBus = null!;
    private GameScreenManager _gameScreenManager = null!;

    [Inject]
    public void Construct(SignalBus signalBus, GameScreenManager gameScreenManager) => (_signalBus, _gameScreenManager) = (signalBus, gameScreenManager);

    public override void Activate()
    {
        // On the road already, the request would name the same screen as its goal and its origin,
        // so it is left out.
        if (_gameScreenManager.ActiveScreenType != ScreenType.Road)
        {
            _signalBus.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road, _gameScreenManager.ActiveScreenType));
        }

        // Both go out in either case, so a city that is open on the road is left as well.
        _signalBus.Fire(new RoadToGlorySignals.ZoomOutRequest());
        _signalBus.Fire(new RoadToGlorySignals.CityDeselected());
    }
}
