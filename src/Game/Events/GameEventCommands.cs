/*
 * Binds event buttons to their request signals, with the type arguments fixing what each button
 * must be given and in which order.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Events;

public sealed class CollectGameEventRewardButtonCommand : SignalClassParamButtonCommand<GameEventsSignals.CollectGameEventRewardRequest, string>;

/// <summary>
/// Takes the task's id first and the event's second.
/// </summary>
public sealed class CollectGameEventTaskRewardButtonCommand
    : SignalTwoClassParamsButtonCommand<GameEventsSignals.CollectSequenceTaskRewardRequest, string, string>;

/// <summary>
/// Here the first string is the week, in the place of the task.
/// </summary>
public sealed class CollectGameEventWeekRewardButtonCommand
    : SignalTwoClassParamsButtonCommand<GameEventsSignals.CollectWeekRewardRequest, string, string>;

/// <summary>
/// Takes the event's id, then the price to pay.
/// </summary>
public sealed class PurchaseBonusGameEventSkipButtonCommand
    : SignalTwoClassParamsButtonCommand<GameEventsSignals.PurchaseBonusGameEventSkipRequest, string, PricePair>;

public sealed class PurchasePatrickRewardButtonCommand
    : SignalTwoClassParamsButtonCommand<GameEventsSignals.PurchasePatrickRewardRequest, string, PricePair>;

/// <summary>
/// The outcome is a value type, hence the struct variant.
/// </summary>
public sealed class MakeBetButtonCommand : SignalStructButtonCommand<GameEventsSignals.Boxing.MakeBetRequest, BetOutcome>;

public sealed class CollectBetPayoutButtonCommand : SignalWithoutParamsButtonCommand<GameEventsSignals.Boxing.CollectBetPayoutRequest>;
