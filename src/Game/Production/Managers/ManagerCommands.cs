/*
 * Ties buttons to manager signals by closing generic commands over a request type and its
 * parameter types; the behaviour comes from the base classes. The parameter types repeat those of
 * the request's own base.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Managers;

public sealed class AssignManagerButtonCommand : SignalTwoClassParamsButtonCommand<ManagerSignals.AssignManagerRequest, string, string>;

public sealed class BuyCurrencySlotButtonCommand : SignalClassParamButtonCommand<ManagerSignals.BuyCurrencySlotRequest, PricePair>;

public sealed class SkipAbilityTimeButtonCommand : SignalClassParamButtonCommand<ManagerSignals.SkipAbilityTimeRequest, string>;

public sealed class UpgradeManagerButtonCommand : SignalClassParamButtonCommand<ManagerSignals.UpgradeManagerRequest, string>;

public sealed class UseAbilityButtonCommand : SignalClassParamButtonCommand<ManagerSignals.UseAbilityRequest, string>;

/// <summary>
/// ManagerExperienceRule answers this request with one card.
/// </summary>
public sealed class AddExperienceToManagerButtonView : SignalClassParamButtonCommand<ManagerSignals.ChangeManagerExperienceRequest, string>;
