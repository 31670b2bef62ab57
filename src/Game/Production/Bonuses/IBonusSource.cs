using R3;

namespace Korvalith.Game.Production.Bonuses;

/// <summary>Where common bonuses come from, in the order in which they are listed.</summary>
public enum BonusOrigin
{
    Managers,
    PrestigeItems,
    TemporaryEffects,
    Instruments,
    AvatarItems,
    GameEvents,
}

/// <summary>A feature that grants bonuses to everything in their category. <see cref="CommonBonusesService"/> finds every bound one.</summary>
public interface IBonusSource
{
    BonusOrigin Origin { get; }

    /// <summary>Emits when <see cref="GetBonuses"/> may have other bonuses than before.</summary>
    Observable<Unit> BonusesChanged { get; }

    IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses();
}
