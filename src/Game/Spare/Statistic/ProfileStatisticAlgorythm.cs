/*
 * Computes each figure of a career with its own pure function, and GetProfileStatistic gathers
 * them into one record. Most of the maps go through ById, which settles how missing tables,
 * missing ids and duplicates are treated. Quest progress is the longest path: it matches saved
 * quests to their settings by the middle part of the id, counts with GoalCounters, then applies
 * the saved offset and goal.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Profile.Statistic;

/// <summary>Works a career out of a saved progress and the balance tables alone, without a running game.</summary>
public static class ProfileStatisticAlgorythm
{
    /// <summary>
    /// Returns null, after a line on the console, when either input is missing; callers have to
    /// check for it.
    /// </summary>
    public static ProfileStatistic? GetProfileStatistic(PlayerData? playerData, GameData? gameData)
    {
        if (playerData is null || gameData is null)
        {
            Console.WriteLine(playerData is null ? "Error! PlayerData is null!" : "Error! GameData is null!");
            return null;
        }

        return new ProfileStatistic(
            playerData.Version,
            GetPrestigeCurrencyObtained(playerData.KeptPrestigePoints),
            playerData.ConcertLevel,
            playerData.SongLevel,
            playerData.FreeLootBoxes,
            GetAchievementsLevel(gameData.Achievement, playerData.CollectedAchievementRewards),
            GetStudioBonuses(gameData.Studios, playerData.Instruments, gameData.StudioBonuses),
            GetStudioUnlockState(gameData.Studios, playerData.PurchasedStudios),
            GetManagerAmount(playerData.Managers),
            GetManagerLevel(playerData.Managers),
            GetBuildingsLevel(playerData.PrestigeItems),
            GetQuestProgress(playerData, gameData),
            GetBalance(playerData.Wallet),
            GetStudioInstrumentLevel(gameData.Studios, playerData.Instruments));
    }

    /// <summary>
    /// Adds up the amounts of all sources. Text that is no whole number adds nothing, and a missing
    /// map gives "0".
    /// </summary>
    public static string GetPrestigeCurrencyObtained(IReadOnlyDictionary<SourceType, string>? keptPrestigePoints) =>
        (keptPrestigePoints?.Values ?? []).Sum().ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The level is the number of an achievement's own rewards already collected: rewards a, b and
    /// c with a and c collected give 2.
    /// </summary>
    public static Dictionary<string, int> GetAchievementsLevel(AchievementSettings[]? achievementSettingses, string[]? collectedAchievementRewards) =>
        ById(achievementSettingses, row => row.Id, row => row.RewardsIds.Count((collectedAchievementRewards ?? []).Contains));

    /// <summary>The weakest instrument of all decides how many bonuses a fully equipped studio has passed.</summary>
    public static Dictionary<string, int> GetStudioBonuses(
        StudioSettings[]? studioSettingses, InstrumentData[]? instrumentDatas, StudioBonusSettings[]? studioBonusSettingses)
    {
        // Holds the instruments of all studios, so one weak instrument lowers the count for each
        // studio in the result.
        var owned = instrumentDatas ?? [];
        // A studio lacking any of its instruments is left out of the map rather than listed with
        // 0. A bonus counts only when every owned instrument is above its level: instruments at 10
        // and 26 against bonus levels 5, 10 and 25 give 1, as 10 is not above 10.
        return ById(
            studioSettingses?.Where(studio => studio.InstrumentIds.All(id => Array.Exists(owned, data => data.Id == id))),
            studio => studio.Id,
            _ => (studioBonusSettingses ?? []).Count(row => owned.All(data => row.Bonus.BonusLevel < data.UpgradeNumber)));
    }

    /// <summary>
    /// Locked studios stay in the map as false, also when the list of purchases is null.
    /// </summary>
    public static Dictionary<string, bool> GetStudioUnlockState(StudioSettings[]? studioSettingses, string[]? purchasedStudiosIds) =>
        ById(studioSettingses, studio => studio.Id, studio => purchasedStudiosIds?.Contains(studio.Id) == true);

    public static Dictionary<string, int> GetManagerAmount(ManagerData[]? managerDatas) => ById(managerDatas, data => data.Id, data => data.ExperienceNumber);

    public static Dictionary<string, int> GetManagerLevel(ManagerData[]? managerDatas) => ById(managerDatas, data => data.Id, data => data.UpgradeNumber);

    public static Dictionary<string, int> GetBuildingsLevel(PrestigeItemData[]? prestigeItemDatas) =>
        ById(prestigeItemDatas, data => data.Id, data => data.UpgradeNumber);

    /// <summary>
    /// Keys are the names of the enum members, so renaming one changes the result. Amounts are
    /// passed on as saved, without parsing.
    /// </summary>
    public static Dictionary<string, string> GetBalance(IReadOnlyDictionary<CurrencyType, string>? wallet) =>
        wallet?.ToDictionary(entry => entry.Key.ToString(), entry => entry.Value) ?? [];

    /// <summary>
    /// Instruments the player doesn't own are dropped by OfType, so a studio may map to an empty
    /// inner map.
    /// </summary>
    public static Dictionary<string, IReadOnlyDictionary<string, int>> GetStudioInstrumentLevel(StudioSettings[]? studioSettingses, InstrumentData[]? instrumentDatas) =>
        ById(studioSettingses, studio => studio.Id, IReadOnlyDictionary<string, int> (studio) => ById(
            studio.InstrumentIds.Select(id => Array.Find(instrumentDatas ?? [], data => data.Id == id)).OfType<InstrumentData>(),
            data => data.Id,
            data => data.UpgradeNumber));

    /// <summary>The open quests of all containers.</summary>
    public static Dictionary<string, float> GetQuestProgress(PlayerData playerData, GameData gameData) => ById(
        from container in gameData.QuestContainers ?? []
        from id in container.TargetId
        where gameData.Quest?.Any(quest => quest.Id == id) == true && FindSaved(playerData, id) is not null
        select id,
        id => id,
        id => GetQuestProgress(id, playerData, gameData));

    /// <summary>
    /// Gives 1 for a collected quest, 0 for an unknown one, and otherwise the counted value divided
    /// by the goal.
    /// </summary>
    public static float GetQuestProgress(string questSettingsId, PlayerData playerData, GameData gameData)
    {
        // Checked before the settings, so a collected quest stays complete even when its row is
        // gone from the table.
        if (playerData.CollectedRewardsQuestIds.Any(id => SettingsIdOf(id) == questSettingsId))
        {
            return 1;
        }

        if (gameData.Quest?.FirstOrDefault(row => row.Id == questSettingsId) is not { } quest)
        {
            return 0;
        }

        // Conditions are stored under the full saved id, not the settings id, which serves only
        // when no saved quest is found.
        var savedId = FindSaved(playerData, questSettingsId)?.Id ?? questSettingsId;
        var condition = Array.Find(playerData.ConditionDatas, data => data.Id == savedId);
        // The offset is the part of the count that doesn't belong to this quest: a count of 12
        // with an offset of 5 and a goal of 10 gives 7 / 10 = 0.7. The parentheses let
        // ToBigInteger run on null too, so a missing condition means an offset of 0.
        var value = BigInteger.Max(new GoalCounters(playerData, gameData, quest.TargetIds ?? []).Count(quest.GoalType), 0) - (condition?.OffsetValue).ToBigInteger();
        // A goal saved with the condition takes precedence over the one in the table.
        var goal = string.IsNullOrEmpty(condition?.GoalValue) ? new BigInteger(quest.GoalAmount) : condition.GoalValue.ToBigInteger();
        // Only the lower end is limited; a value of 15 for a goal of 10 gives 1.5.
        return value.Sign < 0 ? 0 : value.ToProgress(goal);
    }

    // A saved quest is named by its city, its settings and a number of its own.
    private static QuestData? FindSaved(PlayerData playerData, string questSettingsId) =>
        Array.Find(playerData.QuestData, data => SettingsIdOf(data.Id) == questSettingsId);

    /// <summary>
    /// Takes the middle of exactly three parts. An id with any other number of parts is used whole,
    /// and null becomes empty text.
    /// </summary>
    private static string SettingsIdOf(string? id) => id?.Split(LabelsContainer.IDS_SEPARATOR) is [_, var settings, _] ? settings : id ?? "";

    /// <summary>
    /// Rows without an id are dropped and the first of several with the same id wins, because
    /// ToDictionary throws on null or repeated keys. Null rows give an empty map.
    /// </summary>
    private static Dictionary<string, TValue> ById<TRow, TValue>(IEnumerable<TRow>? rows, Func<TRow, string?> id, Func<TRow, TValue> value) =>
        rows?.Where(row => id(row) is not null).DistinctBy(id).ToDictionary(row => id(row)!, value) ?? [];
}
