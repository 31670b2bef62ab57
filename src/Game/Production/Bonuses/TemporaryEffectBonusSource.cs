/*
 * Offers the bonus of each effect in the inventory as a common one, read anew at each enumeration,
 * which CommonBonusesService does when the inventory reports a change.
 */
using Korvalith.Game.Production.Effects;
using R3;

namespace Korvalith.Game.Production.Bonuses;

public sealed class TemporaryEffectBonusSource(TemporaryEffectInventory effects) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.TemporaryEffects;

    public Observable<Unit> BonusesChanged => effects.InventoryChanged;

    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        effects.Models.Select(effect => (effect.UpgradeCategory, effect.Bonus));
}
