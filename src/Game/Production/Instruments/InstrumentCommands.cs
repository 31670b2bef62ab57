/*
 * Ties the purchase, bonus and upgrade buttons to their request signals by naming the signal and
 * its two parameter types; the behaviour is inherited.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Instruments;

public sealed class PurchaseInstrumentButtonCommand : SignalTwoClassParamsButtonCommand<InstrumentSignals.PurchaseInstrumentRequest, string, string>;

public sealed class PurchaseUpgradeButtonCommand : SignalTwoClassParamsButtonCommand<InstrumentSignals.PurchaseBonusRequest, string, LevelBonus>;

public sealed class UpgradeInstrumentButtonCommand : SignalTwoClassParamsButtonCommand<InstrumentSignals.UpgradeRequest, string, string>;
