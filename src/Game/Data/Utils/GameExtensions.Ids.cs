using System.Globalization;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    private const string ConcertIdPrefix = "concert";

    public static TSettings? GetSettings<TSettings>(this IEnumerable<TSettings> records, string? id)
        where TSettings : class, IRegistryData =>
        string.IsNullOrEmpty(id) ? null : records.FirstOrDefault(record => record.Id == id);

    /// <summary>The number in a concert's id, or -1.</summary>
    public static int ParseConcertNumber(string? id)
    {
        var number = id?.Split(ConcertIdPrefix, StringSplitOptions.RemoveEmptyEntries).FirstOrDefault();
        if (id is not null && number is null)
        {
            return -1;
        }
        if (int.TryParse(number, CultureInfo.InvariantCulture, out var parsed))
        {
            return parsed;
        }

        new Log().Concert(id).Custom("failed to parse").PrintError(true);
        return -1;
    }

    public static string CreateComplexId(params string[] ids) => string.Join(LabelsContainer.IDS_SEPARATOR, ids);

    /// <summary>The settings that a quest's unique id was made from.</summary>
    public static QuestSettings? ParseSetting(string id, QuestSettings[] quests)
    {
        var found = FindByPart(id, quests);
        if (found is null)
        {
            new Log().Quest(id).Custom("failed to parse Quest Setting").PrintError(true);
        }
        return found;
    }

    /// <summary>The city that a quest's unique id was made for, or an empty text.</summary>
    public static string ParseContainerId(string id, RoadToGloryCitySettings[] cities)
    {
        var found = FindByPart(id, cities);
        if (found is null)
        {
            new Log().Quest(id).Custom("failed to parse ContainerId").PrintError(true);
        }
        return found?.Id ?? "";
    }

    /// <summary>The challenge that a leaderboard's name begins with.</summary>
    public static string? ParseSTEventSettingsId(string eventId, STEventChallengeSettings[] settings) =>
        settings.GetSettings(eventId.Split(LabelsContainer.IDS_SEPARATOR)[0])?.Id;

    /// <summary>What a winning bet pays for each unit: its share of all bets, less the fee.</summary>
    public static float CalculateBetCoefficient(double totalSumBets, double outcomeSumBets, float fee) =>
        Math.Abs((float)outcomeSumBets) <= float.Epsilon ? 1 : (float)(totalSumBets / outcomeSumBets * (1 - fee));

    /// <summary>Each mission completed today makes the next one longer, as the Fibonacci numbers grow.</summary>
    public static int CalculateDailyMissionTargetProgress(int baseTargetProgress, int completedDailyMissionTimes)
    {
        long previous = baseTargetProgress;
        long target = baseTargetProgress;
        for (var time = 0; time < completedDailyMissionTimes && target < int.MaxValue; time++)
        {
            (previous, target) = (target, previous + target);
        }
        return (int)Math.Min(target, int.MaxValue);
    }

    private static TSettings? FindByPart<TSettings>(string id, TSettings[] records)
        where TSettings : class, IRegistryData
    {
        var parts = id.Split(LabelsContainer.IDS_SEPARATOR, StringSplitOptions.RemoveEmptyEntries);
        return Array.Find(records, record => parts.Contains(record.Id));
    }
}
