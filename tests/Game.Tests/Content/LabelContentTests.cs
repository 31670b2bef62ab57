namespace Korvalith.Game.Tests.Content;

public sealed class LabelContentTests
{
    private readonly GameData _balance = ContentLint.ReadBalance();

    [Fact]
    public void EverythingCanBeSeenAndRead() => ContentLint.AssertNone([
        .. ContentLint.MissingFiles([
            .. Managers.SelectMany(row => new[] { $"sprites/Managers/{row.Id}.svg", $"sprites/ManagersStudio/{row.Id}.svg" }),
            .. Abilities.SelectMany(row => new[] { $"sprites/Abilities/{row.Id}.svg", $"sprites/AbilitiesAlt/{row.Id}.svg" }),
            .. from building in Buildings
               from milestone in Enumerable.Range(0, _balance.General!.BuildingMilestoneLevels.Length + 1)
               select $"sprites/Buildings/{building.Id}_{milestone}.svg"]),
        .. ContentLint.MissingTexts(_balance, [
            .. Managers.SelectMany(row => new[] { $"{row.Id}Name", $"{row.Id}Profession", $"{row.Id}Motto", $"speech1{row.Id}", $"speech2{row.Id}", $"speech3{row.Id}" }),
            .. _balance.Rarity!.SelectMany(row => new[] { row.Id, $"{row.Id}Manager" }),
            .. from row in new[] { _balance.ManagerBonuses!, Abilities, Buildings }.SelectMany(table => table)
               from part in new[] { "Name", "Description" }
               select row.Id + part])]);

    /// <summary>A level that a list of bonuses leaves out counts as no bonus at all, and one without a row has no price.</summary>
    [Fact]
    public void EveryLevelHasItsValues()
    {
        var managerLevels = _balance.Rarity!.Max(row => row.ManagerUpgradeData.Max(step => step.Level));
        ContentLint.AssertNone([
            .. _balance.ManagerBonuses!.Where(row => !IsComplete(row.Bonuses.Select(bonus => bonus.BonusLevel), managerLevels)).Select(row => row.Id),
            .. Abilities.Where(row => !IsComplete(row.Bonuses.Select(bonus => bonus.BonusLevel), managerLevels)).Select(row => row.Id),
            .. _balance.Rarity!.Where(row => !IsComplete(row.ManagerUpgradeData.Select(step => step.Level - 1), managerLevels - 1)).Select(row => row.Id),
            .. _balance.PrestigeItems!.Where(row => !IsComplete(row.Bonuses)).Select(row => row.Id),
            .. _balance.PrestigeCurrencyGenerators!
                .Where(row => row.ProductionPeriod <= 0 || !IsComplete(row.UpgradeData.Select(data => data.Level), row.UpgradeData.Length))
                .Select(row => row.Id)]);
    }

    [Fact]
    public void EachLevelOfABuildingGivesMoreThanTheOneBefore() => ContentLint.AssertNone([
        .. from building in _balance.PrestigeItems!
           from kind in building.Bonuses.GroupBy(bonus => bonus.BonusType)
           from step in kind.Zip(kind.Skip(1))
           where step.Second.BonusValue <= step.First.BonusValue
           select $"{building.Id}: level {step.Second.BonusLevel}, {kind.Key}",
        .. from building in _balance.PrestigeCurrencyGenerators!
           from step in building.UpgradeData.Zip(building.UpgradeData.Skip(1))
           where step.Second.Income <= step.First.Income && step.Second.StorageCapacity <= step.First.StorageCapacity
           select $"{building.Id}: level {step.Second.Level}"]);

    private ManagerSettings[] Managers => _balance.Managers!;

    private AbilitySettings[] Abilities => _balance.Abilities!;

    private IRegistryData[] Buildings => [.. _balance.PrestigeItems!, .. _balance.PrestigeCurrencyGenerators!];

    /// <summary>A building gives one kind of bonus from the start; others may join later, and then stay.</summary>
    private static bool IsComplete(BonusSettings[] bonuses)
    {
        var highest = bonuses.Max(bonus => bonus.BonusLevel);
        var kinds = bonuses.GroupBy(bonus => bonus.BonusType, bonus => bonus.BonusLevel).ToArray();
        return kinds.Any(levels => levels.First() == 1) && kinds.All(levels => levels.SequenceEqual(Enumerable.Range(levels.First(), highest + 1 - levels.First())));
    }

    private static bool IsComplete(IEnumerable<int> levels, int highest) => levels.SequenceEqual(Enumerable.Range(1, highest));
}
