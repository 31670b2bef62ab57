using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Tests.Content;

/// <summary>The content that the game ships, and what checks of its files and texts have in common. Tables are <see cref="BalanceLint"/>'s.</summary>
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

    /// <summary>Names every problem whole, where comparing lists would cut their texts short.</summary>
    public static void AssertNone(IEnumerable<string> problems)
    {
        var list = string.Join(Environment.NewLine, problems);
        Assert.True(list.Length == 0, list);
    }
}
