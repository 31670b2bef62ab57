/*
 * Defines the goals for earning and spending currencies, in three layers. A sealed class picks the
 * goal type and the currency, the earn or spend base picks the wallet's total to measure, and
 * BaseMoveCurrencyCondition passes both to AbstractCondition with the currency's stream. If the
 * wallet has no stream for the currency, an empty one stands in, and the goal is measured only
 * when Measure is called from elsewhere or it is initialized.
 */
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>What was earned or spent changes with the balance.</summary>
public abstract class BaseMoveCurrencyCondition(
    GoalTypes goalType, CurrencyType currency, Func<CurrencyType, Currency> measure, CurrencyService wallet)
    : AbstractCondition(
        goalType,
        _ => measure(currency),
        wallet.GetCurrencyAsUnitObservable(currency) ?? Observable.Empty<Unit>());

/// <summary>
/// Goes by the income and not by the balance. With an income of 500 when the goal is set and 800
/// now, the progress is 300.
/// </summary>
public abstract class BaseEarnCurrencyCondition(GoalTypes goalType, CurrencyType currency, CurrencyService wallet)
    : BaseMoveCurrencyCondition(goalType, currency, wallet.GetCurrencyIncome, wallet);

public abstract class BaseSpendCurrencyCondition(GoalTypes goalType, CurrencyType currency, CurrencyService wallet)
    : BaseMoveCurrencyCondition(goalType, currency, wallet.GetCurrencySpent, wallet);

public sealed class EarnCashCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnCash, CurrencyType.Cash, wallet);

/// <summary>
/// Measures the same as EarnCashCondition. The separate goal type matters to ConditionService,
/// which keeps the target value for this one.
/// </summary>
public sealed class EarnCashByLastSongCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnedCashByLastSongIncome, CurrencyType.Cash, wallet);

public sealed class EarnGoldCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnGold, CurrencyType.Hard, wallet);

public sealed class EarnPrestigeCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnPrestige, CurrencyType.Prestige, wallet);

public sealed class EarnTalentCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnedTalent, CurrencyType.Talent, wallet);

public sealed class EarnTicketsCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnTickets, CurrencyType.Ticket, wallet);

public sealed class EarnSTDisksCondition(CurrencyService wallet)
    : BaseEarnCurrencyCondition(GoalTypes.EarnSTDisks, CurrencyType.STDisk, wallet);

/// <summary>
/// With 200 spent before the goal was set and 350 now, the progress is 150.
/// </summary>
public sealed class SpendCashCondition(CurrencyService wallet)
    : BaseSpendCurrencyCondition(GoalTypes.SpendCash, CurrencyType.Cash, wallet);

public sealed class SpendGoldCondition(CurrencyService wallet)
    : BaseSpendCurrencyCondition(GoalTypes.SpendGold, CurrencyType.Hard, wallet);

public sealed class SpendPrestigeCondition(CurrencyService wallet)
    : BaseSpendCurrencyCondition(GoalTypes.SpendPrestige, CurrencyType.Prestige, wallet);

public sealed class SpendTalentCondition(CurrencyService wallet)
    : BaseSpendCurrencyCondition(GoalTypes.SpendTalent, CurrencyType.Talent, wallet);
