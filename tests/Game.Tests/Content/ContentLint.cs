using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Tests.Content;

/// <summary>The content that the game ships, with what checks of it have in common. Problems are texts that name the row.</summary>
internal static class ContentLint
{
    /// <summary>In which every test begins.</summary>
    public const int PresentYear = 2026;

    /// <summary>A new copy each time, for tests to alter.</summary>
    public static GameData ReadBalance() => BalanceFiles.Read(ShippedContent.Folder, PresentYear);

    public static IEnumerable<string> MissingFiles(IEnumerable<string> paths) =>
        paths.Distinct().Where(path => !File.Exists(Path.Combine(ShippedContent.Folder, path))).Select(path => $"{path} is missing");

    public static IEnumerable<string> MissingTexts(GameData balance, IEnumerable<string> keys)
    {
        var known = balance.EnLocalizationSettings!.Select(text => text.Key).ToHashSet();
        return keys.Distinct().Where(key => !known.Contains(key)).Select(key => $"text {key} is missing");
    }

    public static IEnumerable<string> Strangers(string owner, IEnumerable<string> ids, IEnumerable<IRegistryData> table) =>
        ids.Except(table.Select(row => row.Id)).Select(id => $"{owner} names {id}, which does not exist");

    public static IEnumerable<string> Twins(IEnumerable<IRegistryData> table) =>
        table.GroupBy(row => row.Id).Where(rows => rows.Key.Length == 0 || rows.Count() > 1).Select(rows => $"id '{rows.Key}' is empty or taken twice");
}
