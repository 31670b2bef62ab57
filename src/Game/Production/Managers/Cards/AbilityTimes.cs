using System.Globalization;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Production.Managers.Cards;

internal static class AbilityTimes
{
    /// <summary>Fills a sentence with a time in the player's own units.</summary>
    public static void SetDuration(this LocalizationText text, string key, double seconds) => text.SetCustom(texts => string.Format(
        CultureInfo.InvariantCulture, texts.GetText(key), TimeSpan.FromSeconds(seconds).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
}
