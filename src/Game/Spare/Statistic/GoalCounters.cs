/*
 * Turns a goal type into one number read from the saved progress, which quest progress is then
 * measured by. Count picks the figure, and the small helpers filter by target ids, rarity or
 * level. Nothing is stored or changed here, so each call reflects the progress as it is at that
 * moment. Results are BigInteger because saved currency amounts are text of unlimited length.
 */
using System.Numerics;

namespace Korvalith.Game.Profile.Statistic;

/// <summary>How far a saved progress has come towards a goal of any kind.</summary>
/// <param name="player">The saved progress.</param>
/// <param name="tables">Tell the rarity of managers.</param>
/// <param name="targets">The ids that count; none means all.</param>
internal sealed class GoalCounters(PlayerData player, GameData tables, string[] targets)
{
    /// <summary>
    /// Goal types without a case count as 0. The two upgrade counts without targets subtract one
    /// per item, as an item at level 1 has had no upgrade: buildings at levels 3 and 1 give 4 - 2 =
    /// 2. The best instrument level uses DefaultIfEmpty, since Max throws on an empty sequence of
    /// numbers. A subtraction may go below zero, which GetQuestProgress raises to 0.
    /// </summary>
    public BigInteger Count(GoalTypes goal) => goal switch
    {
        GoalTypes.Prestige => player.TotalPrestigeTimes,
        GoalTypes.UpgradeBuildings => player.PrestigeItems.Where(item => IsTarget(item.Id)).Sum(item => item.UpgradeNumber) - player.PrestigeItems.Length,
        GoalTypes.EarnCash or GoalTypes.EarnedCashByLastSongIncome => player.TotalIncome.ToBigInteger(),
        GoalTypes.Managers => player.Managers.Length,
        GoalTypes.DailyRewards => player.DailyRewardDay,
        GoalTypes.BuildBuilding => player.PrestigeItems.Length,
        GoalTypes.Studios => player.PurchasedStudios.Count(IsTarget),
        GoalTypes.UpgradeInstrumentsLevels => player.Instruments.Where(item => IsTarget(item.Id)).Select(item => item.UpgradeNumber).DefaultIfEmpty().Max(),
        GoalTypes.GetCommonManager => ManagersOf(RarityTypes.Common),
        GoalTypes.GetRareManager => ManagersOf(RarityTypes.Rare),
        GoalTypes.GetLegendaryManager => ManagersOf(RarityTypes.Epic),
        GoalTypes.UpgradeManagersLevels5 => ManagersFrom(5),
        GoalTypes.UpgradeManagersLevels15 => ManagersFrom(15),
        GoalTypes.UpgradeManagersLevels25 => ManagersFrom(25),
        GoalTypes.UpgradeManagersLevels40 => ManagersFrom(40),
        GoalTypes.ConcertFinish or GoalTypes.AlbumFinish => player.ConcertsPassed,
        GoalTypes.TapOnConcert => player.TapsOnConcert,
        GoalTypes.TapOnStudio => player.TapsOnStudio,
        GoalTypes.Spin => player.Spin,
        GoalTypes.Achievements => player.CollectedAchievementRewards.Length,
        GoalTypes.FreeLootBoxes => player.FreeLootBoxes,
        GoalTypes.LootBoxes => player.LootBoxes,
        GoalTypes.SongFinish => player.SongsCreated,
        GoalTypes.EarnedTalent => Amount(player.Wallet, CurrencyType.Talent),
        GoalTypes.UseAbilities => player.AbilityUsedCount,
        GoalTypes.UpgradeInstrumentLevelTimes => Times(player.InstrumentUpgradeTimes),
        GoalTypes.WinSpecificConcert => player.CompleteConcerts.Count(targets.Contains),
        GoalTypes.BuySpecificInstrument => Times(player.InstrumenPurchaseTimes),
        GoalTypes.UpgradeAnyManagerTimes => player.Managers.Sum(manager => manager.UpgradeNumber) - player.Managers.Length,
        GoalTypes.NewConcertFinish => player.CompleteConcerts.Length,
        GoalTypes.UsePhoneBonus => player.PhoneBonusesCollected,
        GoalTypes.CompleteAnyQuest => player.QuestsCompleted,
        GoalTypes.SpendCash => Amount(player.Spent, CurrencyType.Cash),
        GoalTypes.SpendGold => Amount(player.Spent, CurrencyType.Hard),
        GoalTypes.SpendPrestige => Amount(player.Spent, CurrencyType.Prestige),
        GoalTypes.SpendTalent => Amount(player.Spent, CurrencyType.Talent),
        GoalTypes.EarnGold => Amount(player.Income, CurrencyType.Hard),
        GoalTypes.EarnPrestige => Amount(player.Income, CurrencyType.Prestige),
        _ => 0,
    };

    /// <summary>
    /// A currency without an entry yields null, which ToBigInteger reads as zero.
    /// </summary>
    private static BigInteger Amount(Dictionary<CurrencyType, string> amounts, CurrencyType currency) => amounts.GetValueOrDefault(currency).ToBigInteger();

    /// <summary>
    /// An empty list lets each id through, a null id included; otherwise the id must match exactly.
    /// </summary>
    private bool IsTarget(string? id) => targets.Length == 0 || targets.Contains(id);

    /// <summary>
    /// Rarity isn't saved with the manager, so it is looked up in the table by id. A manager
    /// without a row there compares as null and isn't counted.
    /// </summary>
    private int ManagersOf(RarityTypes rarity) =>
        player.Managers.Count(manager => Array.Find(tables.Managers ?? [], row => row.Id == manager.Id)?.RarityType == rarity);

    /// <summary>
    /// The level itself is included: managers at 4, 5 and 7 give 2 for level 5.
    /// </summary>
    private int ManagersFrom(int level) => player.Managers.Count(manager => manager.UpgradeNumber >= level);

    /// <summary>
    /// Walks the player's instruments rather than the map, so entries for instruments not among
    /// them are left out, and an instrument without an entry adds 0. Summing as BigInteger keeps
    /// large ulong counts from overflowing: 3 and 4 times give 7.
    /// </summary>
    private BigInteger Times(Dictionary<string, ulong> times) =>
        player.Instruments.Where(item => IsTarget(item.Id)).Aggregate(BigInteger.Zero, (sum, item) => sum + times.GetValueOrDefault(item.Id ?? ""));
}
