using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>The measures change with the balance; what was loaded is measured again when the game is on.</summary>
public abstract class BaseMoveCurrencyCondition(
    GoalTypes goalType, CurrencyType currency, Func<CurrencyType, Currency> measure, CurrencyService wallet, SignalBus signals)
    : AbstractCondition(
        goalType,
        _ => measure(currency),
        (wallet.GetCurrencyAsUnitObservable(currency) ?? Observable.Empty<Unit>()).Merge(signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable()));

public abstract class BaseEarnCurrencyCondition(GoalTypes goalType, CurrencyType currency, CurrencyService wallet, SignalBus signals)
    : BaseMoveCurrencyCondition(goalType, currency, wallet.GetCurrencyIncome, wallet, signals);

public abstract class BaseSpendCurrencyCondition(GoalTypes goalType, CurrencyType currency, CurrencyService wallet, SignalBus signals)
    : BaseMoveCurrencyCondition(goalType, currency, wallet.GetCurrencySpent, wallet, signals);

public sealed class EarnCashCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnCash, CurrencyType.Cash, wallet, signals);

public sealed class EarnCashByLastSongCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnedCashByLastSongIncome, CurrencyType.Cash, wallet, signals);

public sealed class EarnGoldCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnGold, CurrencyType.Hard, wallet, signals);

public sealed class EarnPrestigeCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnPrestige, CurrencyType.Prestige, wallet, signals);

public sealed class EarnTalentCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnedTalent, CurrencyType.Talent, wallet, signals);

public sealed class EarnTicketsCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnTickets, CurrencyType.Ticket, wallet, signals);

public sealed class EarnSTDisksCondition(CurrencyService wallet, SignalBus signals)
    : BaseEarnCurrencyCondition(GoalTypes.EarnSTDisks, CurrencyType.STDisk, wallet, signals);

public sealed class SpendCashCondition(CurrencyService wallet, SignalBus signals)
    : BaseSpendCurrencyCondition(GoalTypes.SpendCash, CurrencyType.Cash, wallet, signals);

public sealed class SpendGoldCondition(CurrencyService wallet, SignalBus signals)
    : BaseSpendCurrencyCondition(GoalTypes.SpendGold, CurrencyType.Hard, wallet, signals);

public sealed class SpendPrestigeCondition(CurrencyService wallet, SignalBus signals)
    : BaseSpendCurrencyCondition(GoalTypes.SpendPrestige, CurrencyType.Prestige, wallet, signals);

public sealed class SpendTalentCondition(CurrencyService wallet, SignalBus signals)
    : BaseSpendCurrencyCondition(GoalTypes.SpendTalent, CurrencyType.Talent, wallet, signals);
