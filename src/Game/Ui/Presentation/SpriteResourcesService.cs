/*
 * Turns ids, reward kinds, currencies and rarities into sprites. Paths made of a folder and an id
 * go through GetSprite to the stage's sprites, while currencies and rarities are looked up in
 * ViewConfig. Callers must accept null from both: GetSprite logs a warning for a path without a
 * sprite, a missing ViewConfig entry passes silently.
 */
using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>Finds the pictures of things that balance data names.</summary>
public sealed class SpriteResourcesService(Stage stage, ViewConfig viewConfig, ChestSettingsRegistry chests)
{
    public const string Managers = PathContainer.RESOURCES_FOLDER_MANAGER_SPRITES;
    public const string AvatarItemsIcons = PathContainer.RESOURCES_FOLDER_AVATAR_ITEMS_ICONS_SPRITES;
    public const string Chests = PathContainer.RESOURCES_FOLDER_CHESTS_SPRITES;
    public const string Buildings = PathContainer.RESOURCES_FOLDER_BUILDING_SPRITES;
    public const string Achievements = PathContainer.RESOURCES_FOLDER_ACHIEVEMENTS_SPRITES;
    public const string Abilities = PathContainer.RESOURCES_FOLDER_ABILITIES_SPRITES;
    public const string MarketingEvents = PathContainer.RESOURCES_FOLDER_MARKETING_EVENTS_SPRITES;

    /// <summary>
    /// Filled on the first request for a folder and kept as long as the service, so the folder is
    /// listed once.
    /// </summary>
    private readonly Dictionary<string, IReadOnlyList<Sprite>> _spriteCacheByFolder = [];

    /// <param name="fullPath">One of the folders and the id of the thing.</param>
    public Sprite? GetSprite(string fullPath)
    {
        var sprite = stage.Sprites.Find(fullPath);
        if (sprite is null)
        {
            PlatformLog.Warning($"Sprite on path {fullPath} does not exist!");
        }

        return sprite;
    }

    /// <summary>The picture with the largest number that isn't above the value, of those whose names begin alike.</summary>
    public Sprite? GetSpriteByLowerValue(string folderPath, string firstPartOfFileName, int value)
    {
        if (!_spriteCacheByFolder.TryGetValue(folderPath, out var sprites))
        {
            _spriteCacheByFolder[folderPath] = sprites = stage.Sprites.Folder(folderPath);
        }

        // With the numbers 1, 5 and 10 and a value of 7, this gives 5. Names that don't fit have a
        // null number, which fails the comparison and drops out. If nothing is left, 0 is used,
        // and GetSprite warns if there is no such picture.
        var number = sprites.Select(sprite => NumberOf(sprite.Path[folderPath.Length..], firstPartOfFileName))
            .Where(number => number <= value).DefaultIfEmpty(0).Max();
        return GetSprite(string.Create(CultureInfo.InvariantCulture, $"{folderPath}{firstPartOfFileName}{number}"));
    }

    /// <summary>
    /// The meaning of source depends on the kind: an id, the name of a currency, or a chest's id,
    /// whose SkinName then names the picture. An unknown chest and other kinds give null.
    /// </summary>
    public Sprite? GetRewardSprite(RewardTypes rewardType, string source) => rewardType switch
    {
        RewardTypes.Manager => GetSprite(Managers + source),
        RewardTypes.Currency => GetCurrencySprite(source.ToEnum<CurrencyType>()),
        RewardTypes.AvatarItem => GetSprite(AvatarItemsIcons + source),
        RewardTypes.Lootbox => chests.GetById(source) is { } chest ? GetSprite(Chests + chest.SkinName) : null,
        _ => null,
    };

    public Sprite? GetRarityManagerCardSprite(RarityTypes rarityType) => viewConfig.ManagerRarityBackgrounds.Of(rarityType);

    public Sprite? GetRaritySmallSlotSprite(RarityTypes rarityType) => viewConfig.RaritySmallIcons.Of(rarityType);

    public Sprite? GetCurrencySprite(CurrencyType currencyType) => viewConfig.GetImageForCurrency(currencyType);

    /// <summary>
    /// Null unless the rest of the name is digits only: after "hat_", "hat_12" gives 12, but
    /// "hat_12b" and "hat_-1" give null.
    /// </summary>
    private static int? NumberOf(string name, string firstPart) =>
        name.StartsWith(firstPart, StringComparison.Ordinal)
        && int.TryParse(name.AsSpan(firstPart.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
