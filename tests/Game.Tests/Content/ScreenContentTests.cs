using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Content;

/// <summary>What the code itself asks for: in its templates, and by the keys that it names.</summary>
public sealed class ScreenContentTests
{
    private readonly HashSet<string> _texts = [.. ContentLint.ReadBalance().EnLocalizationSettings!.Select(text => text.Key)];

    [Fact]
    public void EveryTemplateFindsItsPicturesAndTexts()
    {
        var problems = new List<string>();
        var pictures = new WatchedSprites();
        using var stage = new Stage(new Vector2(1125, 2436)) { Sprites = pictures };
        var templates = new Templates().AddAllOf(typeof(MainInstaller).Assembly);
        foreach (var path in templates.Under("Prefabs"))
        {
            pictures.Missing.Clear();
            var node = templates.Instantiate(path);
            problems.AddRange(pictures.Missing.Select(picture => $"{path}: draw content/sprites/{picture}.svg, or name another picture"));
            problems.AddRange(KeysOf(node).Where(key => !string.IsNullOrEmpty(key) && !_texts.Contains(key)).Select(key => $"{path}: write {key} into a file in content/text/en"));
        }

        Assert.True(problems.Count == 0, string.Join(Environment.NewLine, problems));
    }

    [Fact]
    public void EveryKeyInTheCodeHasItsTextOrSound()
    {
        var sounds = Directory.EnumerateFiles(Path.Combine(Korvalith.Engine.Platform.ShippedContent.Folder, "audio"), "*.json", SearchOption.AllDirectories)
            .Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var hints = from hint in Enum.GetNames<TextHintType>().Except([nameof(TextHintType.None)])
                    from part in new[] { "Name", "Description" }
                    select (Name: hint, Value: hint + part);
        var missing = Constants(typeof(LocalizationConstants)).Concat(hints).Where(key => !_texts.Contains(key.Value)).Select(key => $"{key.Name}: write {key.Value} into a file in content/text/en")
            .Concat(Constants(typeof(GameConstants))
                .Where(key => key.Name.StartsWith("SOUND_", StringComparison.Ordinal) && !sounds.Any(sound => sound!.StartsWith(key.Value, StringComparison.Ordinal) || sound.EndsWith($"_{key.Value}", StringComparison.Ordinal)))
                .Select(key => $"{key.Name}: compose content/audio/Sound/{key.Value}.json"));
        var list = string.Join(Environment.NewLine, missing);
        Assert.True(list.Length == 0, list);
    }

    private static IEnumerable<string?> KeysOf(Node node) =>
    [
        .. node.AllInChildren<LocalizationText>(inactive: true).Select(text => text.Id),
        .. node.AllInChildren<TextHintButtonCommand>(inactive: true).SelectMany(hint => new[] { hint.TitleKey, hint.DescriptionKey }),
    ];

    private static IEnumerable<(string Name, string Value)> Constants(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.FieldType == typeof(string))
            .Select(field => (field.Name, (string)field.GetRawConstantValue()!))
            .Concat(type.GetNestedTypes().SelectMany(Constants));

    private sealed class WatchedSprites : ISpriteSource
    {
        public HashSet<string> Missing { get; } = [];

        public Sprite? Find(string path)
        {
            var sprite = SvgSprites.Shipped.Find(path);
            if (sprite is null)
            {
                Missing.Add(path);
            }

            return sprite;
        }

        public IReadOnlyList<Sprite> Folder(string path) => SvgSprites.Shipped.Folder(path);
    }
}
