using System.Text.Json;

namespace Korvalith.Game.Data.Json;

/// <summary>
/// The balance that the game ships: <c>balance/TABLE.json</c> holds the table that <see cref="GameData"/> calls TABLE, and
/// <c>text/LANGUAGE.json</c> a language's texts as one object of keys and texts.
/// </summary>
public static class BalanceFiles
{
    private const string TextTableEnding = "LocalizationSettings";

    /// <exception cref="InvalidDataException">A file is no such table; the message names the file and the place in it.</exception>
    public static GameData Read(string contentFolder)
    {
        var data = new GameData();
        foreach (var table in typeof(GameData).GetProperties())
        {
            var isText = table.PropertyType == typeof(LocalizationSettings[]);
            var file = isText
                ? Path.Combine(contentFolder, "text", table.Name[..^TextTableEnding.Length].ToLowerInvariant() + ".json")
                : Path.Combine(contentFolder, "balance", table.Name + ".json");
            if (File.Exists(file))
            {
                table.SetValue(data, isText ? ReadTexts(file) : ReadFile(file, table.PropertyType));
            }
        }

        return data;
    }

    private static LocalizationSettings[] ReadTexts(string file) =>
        [.. ((Dictionary<string, string>)ReadFile(file, typeof(Dictionary<string, string>)))
            .Select(text => new LocalizationSettings { Key = text.Key, Value = text.Value })];

    private static object ReadFile(string file, Type type)
    {
        using var stream = File.OpenRead(file);
        try
        {
            return GameJson.ReadStrictly(stream, type) ?? throw new JsonException("The file holds nothing.");
        }
        catch (JsonException problem)
        {
            throw new InvalidDataException($"{file}: {problem.Message}", problem);
        }
    }
}
