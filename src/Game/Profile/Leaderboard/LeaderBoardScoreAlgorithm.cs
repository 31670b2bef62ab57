using Korvalith.Engine.Platform;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>What a career is worth in respect.</summary>
public static class LeaderBoardScoreAlgorithm
{
    private const float AlmostNothing = float.Epsilon;

    public static double Lerp(double min, double max, int levelsTotal, int level) => Math.Round(((max - min) / levelsTotal * level) + min);

    /// <param name="concertLevel">How many concerts were won.</param>
    /// <param name="concerts">The table, in its order.</param>
    public static double GetConcertLeaderPoints(int concertLevel, ConcertSettings[] concerts) => concerts.Take(concertLevel).Sum(concert => concert.LeaderPoints);

    /// <summary>A manager's worth grows from his rarity's first points to its last.</summary>
    public static double GetManagersLeaderPoints(ManagerData[] owned, ManagerSettings[] managers, RarityUpgradeSettings[] rarities) =>
        (from manager in managers
         from data in owned
         where data.Id == manager.Id
         let rarity = Array.Find(rarities, row => row.RarityType == manager.RarityType)
         where rarity is not null
         select Lerp(rarity.StartLeaderPoints, rarity.EndLeaderPoints, Math.Max(rarity.ManagerUpgradeData.Length, 1), data.UpgradeNumber - 1)).Sum();

    /// <summary>All buildings climb by the same number of steps: that of the rows in the table of items.</summary>
    public static double GetPrestigeLeaderPoints(
        PrestigeCurrencyGeneratorsData[] ownedGenerators, PrestigeItemData[] ownedItems, PrestigeItemSettings[] items, PrestigeCurrencyGeneratorsSettings[] generators)
    {
        var steps = Math.Max(items.Length, 1);
        var fromItems = from item in items
                        from data in ownedItems
                        where data.Id == item.Id
                        select Lerp(item.StartLeaderPoints, item.EndLeaderPoints, steps, data.UpgradeNumber - 1);
        var fromGenerators = from generator in generators
                             from data in ownedGenerators
                             where data.Id == generator.Id
                             select Lerp(generator.StartLeaderPoints, generator.EndLeaderPoints, steps, data.UpgradeNumber - 1);
        return fromItems.Sum() + fromGenerators.Sum();
    }

    /// <summary>A slip in the table makes one item worthless, not the whole score impossible.</summary>
    public static double GetAvatarItemLeaderPoints(AvatarItemSettings item, AvatarGeneralSettings general)
    {
        if (item.BalancePrice >= AlmostNothing && general.RespectPriceRatio >= AlmostNothing)
        {
            return item.BalancePrice / general.RespectPriceRatio;
        }

        PlatformLog.Warning(item.BalancePrice < AlmostNothing ? $"{item.Id}: BalancePrice is about 0" : "RespectPriceRatio is about 0");
        return 0;
    }

    public static double GetAvatarItemsLeaderPoints(IReadOnlyCollection<string> ids, AvatarItemSettings[] items, AvatarGeneralSettings general) =>
        items.Sum(item => ids.Where(id => id == item.Id).Sum(_ => GetAvatarItemLeaderPoints(item, general)));

    /// <summary>The same from a saved progress and a balance document alone; -1 when one is missing.</summary>
    public static double GetTotalLeaderPoints(PlayerData? playerData, GameData? gameData)
    {
        if (playerData is null || gameData is null)
        {
            Console.WriteLine(playerData is null ? "Error! PlayerData is null!" : "Error! GameData is null!");
            return -1;
        }

        return GetManagersLeaderPoints(playerData.Managers, gameData.Managers ?? [], gameData.Rarity ?? [])
            + GetConcertLeaderPoints(playerData.ConcertsPassed, gameData.Concerts ?? [])
            + GetPrestigeLeaderPoints(playerData.PrestigeGenerators, playerData.PrestigeItems, gameData.PrestigeItems ?? [], gameData.PrestigeCurrencyGenerators ?? [])
            + GetAvatarItemsLeaderPoints(playerData.AvatarItemIds, gameData.AvatarItems ?? [], gameData.GeneralAvatar ?? new AvatarGeneralSettings());
    }
}
