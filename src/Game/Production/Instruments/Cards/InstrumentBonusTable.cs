using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>What the milestones of instruments are worth, and how that is shown.</summary>
public sealed class InstrumentBonusTable(
    InstrumentBonusesRegistry rows, AccumulatingBonusSettingsRegistry accumulating, ViewConfig viewConfig)
{
    public InstrumentBonuses? GetRow(LevelBonus bonus) => rows.GetById(bonus.BonusId);

    /// <summary>What the instrument gains by reaching the milestone.</summary>
    public Currency GetDelta(InstrumentBonuses row, InstrumentSettings instrument, LevelBonus bonus) =>
        GameDataHelper.GetDeltaBonusValue(row, instrument, bonus, viewConfig.DisplayBonusDatas, accumulating.GetItems());

    public ViewConfig.DisplayBonusData? GetLook(InstrumentBonuses row) => Array.Find(
        viewConfig.DisplayBonusDatas, data => data.BonusType == row.Bonus.BonusType && data.UpgradeCategory == row.UpgradeCategory);
}
