/*
 * Binds button commands to prestige signals; the base classes do the work, and the type arguments
 * choose the signal and its parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Asks for a purchase without saying of what.</summary>
public sealed class BuyPrestigeItemButtonCommand : SignalWithoutParamsButtonCommand<PrestigeSignals.PurchasePrestigeItemRequest>;

public sealed class CollectPrestigeIncomeButtonCommand : SignalClassParamButtonCommand<PrestigeSignals.CollectIncomeRequest, string>;

/// <summary>
/// Fires the same signal as BuyPrestigeItemButtonCommand, but with a string.
/// </summary>
public sealed class PurchasePrestigeItemButtonCommand : SignalClassParamButtonCommand<PrestigeSignals.PurchasePrestigeItemRequest, string>;

public sealed class UpgradePrestigeItemButtonCommand : SignalClassParamButtonCommand<PrestigeSignals.UpgradePrestigeItemRequest, string>;
