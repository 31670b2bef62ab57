/*
 * Ties each purchase button to its request signal, with the id that was bound as the parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Store.Offers;

public sealed class PurchaseCurrencyOfferButtonCommand : SignalClassParamButtonCommand<CurrencyOfferSignals.PurchaseRequest, string>;

public sealed class PurchaseGameOfferButtonCommand : SignalClassParamButtonCommand<GameOfferSignals.PurchaseRequest, string>;
