/*
 * Hides what the view controller shows, then asks on the signal bus for the shop screen and for a
 * scroll to the target currency, in that order.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Closes everything and leads to the shop's offers of a currency, or to its entrance.</summary>
public sealed class ShowShopScreenContentButtonCommand(CurrencyType target = CurrencyType.Nope) : AbstractButtonCommand
{
    private CurrencyType _target = target;
    private SignalBus _signalBus = null!;
    private IViewController _viewController = null!;

    [Inject]
    public void Construct(SignalBus signalBus, IViewController viewController) => (_signalBus, _viewController) = (signalBus, viewController);

    /// <summary>
    /// Replaces the constructor's target for later activations; with neither given, the scroll
    /// request carries CurrencyType.Nope.
    /// </summary>
    public void Bind(CurrencyType target) => _target = target;

    public override void Activate()
    {
        _viewController.HideAll();
        _signalBus.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        _signalBus.Fire(new SignalsToView.ScrollShopTargetRequest { CurrencyType = _target });
    }
}
