/*
 * Button commands that fire studio signals, one with a bound studio id, the other with a fixed
 * step.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Production.Studios;

public sealed class PurchaseStudioButtonCommand : SignalClassParamButtonCommand<StudioSignals.PurchaseStudioRequest, string>;

/// <param name="updateIndex">-1 leads back, 1 on.</param>
public sealed class SwitchStudioButtonCommand(int updateIndex = 0) : SignalStructButtonCommand<StudioSignals.SwitchStudio, int>(updateIndex);
