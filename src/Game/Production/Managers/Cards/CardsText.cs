using System.Globalization;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>Writes what the player gets when he gets cards.</summary>
public static class CardsText
{
    /// <param name="manager">None for one who has yet to join.</param>
    /// <param name="cards">How many there are.</param>
    public static string WriteCards(this ManagerModel? manager, double cards) => manager is { IsUpgradeExist: false }
        ? $"+{manager.TalentForCards} <sprite name={CurrencyType.Talent}>"
        : string.Create(CultureInfo.InvariantCulture, $"x{cards}");
}
