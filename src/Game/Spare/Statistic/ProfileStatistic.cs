/*
 * Holds the finished figures that ProfileStatisticAlgorythm works out, with currency amounts kept
 * as text so that their size has no limit. Record equality compares the maps by reference, so two
 * statistics with equal content but separate maps are not equal.
 */
namespace Korvalith.Game.Profile.Statistic;

/// <summary>A player's career at a glance. Maps go by id.</summary>
public sealed record ProfileStatistic(
    long ProfileVersion,
    string PrestigeCurrencyObtained,
    int ConcertLevel,
    int SongLevel,
    int OpenedFreeLootBoxes,
    IReadOnlyDictionary<string, int> AchievementLevel,
    IReadOnlyDictionary<string, int> StudioBonuses,
    IReadOnlyDictionary<string, bool> IsStudioUnlocked,
    IReadOnlyDictionary<string, int> ManagerAmount,
    IReadOnlyDictionary<string, int> ManagerLevel,
    IReadOnlyDictionary<string, int> BuildingsLevel,
    IReadOnlyDictionary<string, float> QuestProgress,
    IReadOnlyDictionary<string, string> Balance,
    IReadOnlyDictionary<string, IReadOnlyDictionary<string, int>> StudioInstrumentLevel)
{
    /// <summary>
    /// Starts from zeros and new empty maps instead of nulls, so a blank career can be read and
    /// enumerated like a filled one.
    /// </summary>
    public ProfileStatistic()
        : this(
            0, "", 0, 0, 0, new Dictionary<string, int>(), new Dictionary<string, int>(), new Dictionary<string, bool>(), new Dictionary<string, int>(),
            new Dictionary<string, int>(), new Dictionary<string, int>(), new Dictionary<string, float>(), new Dictionary<string, string>(),
            new Dictionary<string, IReadOnlyDictionary<string, int>>())
    {
    }
}
