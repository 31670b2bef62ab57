/*
 * Holds constants only, which other code joins with ids into sprite paths. SpriteResourcesService
 * offers seven of the folders again under shorter names. The key of the stored events must stay as
 * it is, or events saved under the old key are no longer found.
 */
namespace Korvalith.Game.Ui.Presentation;

/// <summary>The folders of the pictures that ids name, and keys of the stored settings.</summary>
public static class PathContainer
{
    /// <summary>
    /// Each folder ends with a slash, so an id can follow directly: "Managers/" and "anna" give
    /// "Managers/anna".
    /// </summary>
    public const string RESOURCES_FOLDER_MANAGER_SPRITES = "Managers/";
    public const string RESOURCES_FOLDER_BUILDING_SPRITES = "Buildings/";
    public const string RESOURCES_FOLDER_MANAGER_STUDIO_SPRITES = "ManagersStudio/";
    public const string RESOURCES_FOLDER_ACHIEVEMENTS_SPRITES = "Achievements/";
    public const string RESOURCES_FOLDER_TROPHIES_SPRITES = "Trophies/";
    public const string RESOURCES_FOLDER_CHESTS_SPRITES = "Chests/";
    public const string RESOURCES_FOLDER_AVATAR_ITEMS_ICONS_SPRITES = "AvatarItemsIcons/";
    public const string RESOURCES_FOLDER_INSTRUMENTS_SPRITES = "Instruments/";
    public const string RESOURCES_FOLDER_STORE_SPRITES = "Store/";
    public const string RESOURCES_FOLDER_ABILITIES_SPRITES = "Abilities/";
    public const string RESOURCES_FOLDER_ABILITIES_ALT_SPRITES = "AbilitiesAlt/";
    public const string RESOURCES_FOLDER_MARKETING_EVENTS_SPRITES = "MarketingEvents/";

    /// <summary>Analytics events that the backend hasn't taken yet.</summary>
    public const string EVENTS_PREFS_KEY = "NetworkEvents";
}
