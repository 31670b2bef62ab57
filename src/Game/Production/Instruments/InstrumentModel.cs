using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Production.Instruments;

/// <summary>An owned instrument. Its level decides its milestones; income, tap power and price are worked out by their rules.</summary>
public sealed class InstrumentModel(InstrumentSettings settings, GeneralSettings general) : IModel
{
    public string Id => settings.Id;

    public InstrumentSettings Settings => settings;

    public Currency IncomePerSecond { get; private set; }

    public Currency TapPower { get; private set; }

    /// <summary>The price of the next upgrade, which buys <see cref="MaxLevelForUpgradeOnes"/> levels.</summary>
    public PricePair UpgradePrice { get; private set; } = PricePair.Default;

    public int MaxLevelForUpgradeOnes { get; private set; }

    /// <summary>The level.</summary>
    public int UpgradeNumber { get; private set; }

    public int MaxInstrumentsLevel => general.MaxInstrumentsLevel;

    /// <summary>The level itself once no milestone is left.</summary>
    public int MilestoneNextLevel { get; private set; }

    public int MilestoneLastLevel { get; private set; }

    public int PassedMilstonesAmount { get; private set; }

    /// <summary>The milestones passed before the latest change of the level.</summary>
    public int PreviousMilstonesAmount { get; private set; }

    /// <summary>The level of the first milestone that wasn't passed before the latest change, or -1.</summary>
    public int PreviousMilstoneBonusLevel { get; private set; }

    public IReadOnlyList<LevelBonus> AcquiredBonuses { get; private set; } = [];

    /// <summary>A level once reached holds, even if today's tables end below it.</summary>
    public void SetInitialState(int level) => SetLevel(Math.Max(level, Const.DefaultLevel));

    public void IncreaseUpgradeNumber(int count) =>
        SetLevel(Math.Clamp(UpgradeNumber + count, Const.DefaultLevel, Math.Max(MaxInstrumentsLevel, UpgradeNumber)));

    public void SetIncome(Currency income) => IncomePerSecond = income;

    public void SetTapPower(Currency tapPower) => TapPower = tapPower;

    public void SetUpgradePrice(PricePair price, int levels)
    {
        UpgradePrice = price;
        MaxLevelForUpgradeOnes = levels;
    }

    public void Dispose()
    {
    }

    private void SetLevel(int level)
    {
        UpgradeNumber = level;
        UpdateMilestones();
        AcquiredBonuses = [.. settings.LevelBonus.Where(bonus => bonus.BonusLevel != Const.DefaultLevel && bonus.BonusLevel <= UpgradeNumber)];
    }

    private void UpdateMilestones()
    {
        var bonuses = settings.LevelBonus;
        MilestoneNextLevel = Array.Find(bonuses, bonus => bonus.BonusLevel > UpgradeNumber)?.BonusLevel ?? UpgradeNumber;
        MilestoneLastLevel = Array.FindLast(bonuses, bonus => bonus.BonusLevel <= UpgradeNumber)?.BonusLevel ?? Const.DefaultLevel;
        string[] startBonus = [.. bonuses.Where(bonus => bonus.BonusLevel == Const.DefaultLevel).Select(bonus => bonus.BonusId).Take(1)];
        PreviousMilstonesAmount = PassedMilstonesAmount;
        PassedMilstonesAmount = bonuses.GetMilestonesCount(startBonus, UpgradeNumber);
        PreviousMilstoneBonusLevel = bonuses.GetLevelOnMilestone(startBonus, PreviousMilstonesAmount);
    }
}
