using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Tests.Content;

public sealed class ProductionContentTests
{
    private readonly GameData _balance = ContentLint.ReadBalance();

    [Fact]
    public void EverythingCanBeSeenHeardAndRead() => ContentLint.AssertNone([
        .. ContentLint.MissingFiles(Instruments.SelectMany(row => new[]
        {
            $"sprites/Instruments/{row.Icon}.svg",
            $"audio/Sound/purchaseInstrument_{row.Name}.json",
            $"audio/Sound/upgradeInstrument_{row.Name}.json",
        })),
        .. ContentLint.MissingTexts(_balance, [
            .. Studios.Select(row => row.Name),
            .. Instruments.Select(row => row.Name),
            .. _balance.StudioBonuses!.Select(row => $"{row.Id}Description"),
            .. _balance.InstrumentBonuses!.SelectMany(row => new[] { row.Name, row.Description, $"{row.Description}Zero" })])]);

    /// <summary>Whoever cares for single instruments gives them bonuses and nothing else.</summary>
    [Fact]
    public void EveryManagersGiftsReachSomebody() => ContentLint.AssertNone(_balance.Managers!
        .Where(manager => Array.Exists(manager.ItemIdForBonusTarget, id => id.Length > 0))
        .Where(manager => Array.Exists(_balance.ManagerBonuses!, row => manager.BonusesIds.Contains(row.Id) && row.UpgradeCategory != UpgradeCategories.Instruments)
            || Array.Exists(_balance.Abilities!, row => row.Id == manager.AbilityId && row.UpgradeCategory != UpgradeCategories.Instruments))
        .Select(manager => manager.Id));

    /// <summary>A fraction would be lost at each milestone, and the shown sum fall short of the real one.</summary>
    [Fact]
    public void TapPowersGrowByWholeSteps() => ContentLint.AssertNone(Instruments.Where(row => row.TapPower % 2 != 0).Select(row => row.Id));

    [Fact]
    public void NoValueStallsPlay()
    {
        var start = _balance.Startup!.CurrencyAmounts.First(amount => amount.Type == CurrencyType.Cash).Amount;
        Assert.True(Instruments[0].PurchasePrice <= start, "A new label can't buy its first instrument");
        ContentLint.AssertNone(Instruments
            .Where(row => row is not
            {
                BaseIncomeOverPeriod: >= 1,
                NextUpgradePriceModifier: > 1,
                PurchasePriceCurrencyType: CurrencyType.Cash,
                IncomeCurrencyType: CurrencyType.Cash,
                MilestoneIncome.Length: > 0,
            })
            .Select(row => row.Id));
        ContentLint.AssertNone(Instruments.Where(row => !IsRising(row.LevelBonus.Select(bonus => bonus.BonusLevel))).Select(row => row.Id));
        Assert.True(IsRising(_balance.General!.OfflineSettings.Select(tier => tier.OfflineHours)));
        Assert.True(_balance.General.Abbreviations.Split(LabelsContainer.ABBREVIATIONS_SEPARATOR).Distinct().Count() >= 124, "The largest amounts have no name");
    }

    private StudioSettings[] Studios => _balance.Studios!;

    private InstrumentSettings[] Instruments => _balance.Instruments!;

    private static bool IsRising(IEnumerable<int> levels) => levels.SequenceEqual(levels.Order());
}
