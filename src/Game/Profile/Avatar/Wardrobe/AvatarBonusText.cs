/*
 * Turns an item's bonuses into localized lines for the hint, one for each bonus reached at the
 * given level.
 */
using System.Globalization;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Profile.Avatar.Wardrobe;

/// <summary>Says what a piece of clothing does for its wearer.</summary>
public sealed class AvatarBonusText(AvatarItemBonusSettingsRegistry bonuses, ViewConfig viewConfig)
{
    /// <summary>One line for each bonus; takes the value.</summary>
    public static string KeyOf(UpgradeCategories category, BonusTypes type) => $"wear{category}{type}";

    /// <summary>
    /// Ids without a row are skipped, and with no bonus left the text is empty. A MarketingEvent
    /// row with AutomateCollection takes its text from the key
    /// wearMarketingEventAutomateCollection.
    /// </summary>
    public string Write(AvatarItemSettings item, int level, LocalizationService texts) => string.Join('\n',
        from id in item.BonusIds
        let row = bonuses.GetById(id)
        where row is not null
        from bonus in row.Bonuses.FilterBonusesUntillLevel(level)
        select string.Format(
            CultureInfo.InvariantCulture, texts.GetText(KeyOf(row.UpgradeCategory, bonus.BonusType)), bonus.GetBonusPercent(viewConfig.DisplayBonusDatas)));
}
