/*
 * Ties two requests to buttons: an investments upgrade with two strings, and the start of the game
 * without parameters.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public sealed class PurchaseInvestmentsUpgradeButtonCommand
    : SignalTwoClassParamsButtonCommand<ProgressSignals.PurchaseInvestmentsUpgradeRequest, string, string>;

public sealed class StartGameButtonCommand : SignalWithoutParamsButtonCommand<GameSignals.StartGameSignal>;
