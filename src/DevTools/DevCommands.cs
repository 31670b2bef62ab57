/*
 * Ties buttons on the developers' panels to signals, one signal type for each command. The classes
 * only choose type arguments, and the base classes do the work; commands whose signal needs a
 * string take it as their parameter.
 */
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Ui.Commands;

namespace Korvalith.DevTools;

// What these do is a cheat or can't be undone: they belong on the developers' panels only.
public sealed class AddTempEffectButtonCommand : SignalClassParamButtonCommand<TemporaryEffectSignals.AddTemporaryEffect, string>;

public sealed class ResetProgressButtonCommand : SignalWithoutParamsButtonCommand<ProgressSignals.ResetPlayerData>;

public sealed class CellPhoneShowButtonCommand : SignalWithoutParamsButtonCommand<PhoneMarketingEventSignals.StartNextEventCheat>;

public sealed class CellPhoneHideButtonCommand : SignalWithoutParamsButtonCommand<PhoneMarketingEventSignals.EndCurrentEventCheat>;

public sealed class TEMP_PurchaseManagerPackButtonCommand : SignalClassParamButtonCommand<ManagerSignals.PurchaseManagerPackRequest, string>
{
    /// <summary>
    /// Binds the pack while constructing, so the command has its parameter from the start: "mp0"
    /// unless another is given.
    /// </summary>
    public TEMP_PurchaseManagerPackButtonCommand(string managerPackId = "mp0") => Bind(managerPackId);
}
