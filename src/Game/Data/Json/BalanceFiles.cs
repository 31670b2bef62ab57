using System.Text.Json;

namespace Korvalith.Game.Data.Json;

/// <summary>
/// The balance that the game ships: <c>balance/TABLE.json</c> holds the table that <see cref="GameData"/> calls TABLE, and
/// the folder <c>text/LANGUAGE</c> a language's texts, a file for each feature, as objects of keys and texts.
/// </summary>
public static class BalanceFiles
{
    private const string TextTableEnding = "LocalizationSettings";

    /// <param name="contentFolder">What the game ships.</param>
    /// <param name="presentYear">Of whatever comes round every year, those near this one are read.</param>
    /// <exception cref="InvalidDataException">A file is no such table; the message names the file and the place in it.</exception>
    public static GameData Read(string contentFolder, int presentYear)
    {
        var data = new GameData();
        foreach (var table in typeof(GameData).GetProperties())
        {
            if (table.PropertyType == typeof(LocalizationSettings[]))
            {
                table.SetValue(data, ReadTexts(Path.Combine(contentFolder, "text", table.Name[..^TextTableEnding.Length].ToLowerInvariant()), presentYear));
            }
            else if (Path.Combine(contentFolder, "balance", table.Name + ".json") is var file && File.Exists(file))
            {
                table.SetValue(data, ReadFile(file, table.PropertyType, presentYear));
            }
        }

        return data;
    }

    /// <summary>A single text before there is a game, in English where the language has no texts.</summary>
    public static string ReadText(string contentFolder, string language, string key)
    {
        var year = DateTime.UtcNow.Year;
        var texts = Path.Combine(contentFolder, "text");
        var table = ReadTexts(Path.Combine(texts, language), year) ?? ReadTexts(Path.Combine(texts, "en"), year);
        return table?.FirstOrDefault(text => text.Key == key)?.Value ?? key;
    }

    private static LocalizationSettings[]? ReadTexts(string folder, int presentYear)
    {
        if (!Directory.Exists(folder))
        {
            return null;
        }

        var texts = new Dictionary<string, LocalizationSettings>();
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            foreach (var (key, text) in (Dictionary<string, string>)ReadFile(file, typeof(Dictionary<string, string>), presentYear))
            {
                if (!texts.TryAdd(key, new LocalizationSettings { Key = key, Value = text }))
                {
                    throw new InvalidDataException($"{file}: {key} has a text in another file already.");
                }
            }
        }

        return [.. texts.Values];
    }

    private static object ReadFile(string file, Type type, int presentYear)
    {
        var content = File.ReadAllBytes(file);
        try
        {
            using var stream = new MemoryStream(YearlyContent.IsIn(content) ? YearlyContent.Spread(content, presentYear) : content);
            return GameJson.ReadStrictly(stream, type) ?? throw new JsonException("The file holds nothing.");
        }
        catch (JsonException problem)
        {
            throw new InvalidDataException($"{file}: {problem.Message}", problem);
        }
    }
}
