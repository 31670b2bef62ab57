using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Prestige;

public sealed class PrestigeBonusSource(SignalBus signals, PrestigeItemInventory items) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.PrestigeItems;

    public Observable<Unit> BonusesChanged { get; } = signals.GetStream<PrestigeSignals.ItemPurchased>().AsUnitObservable()
        .Merge(signals.GetStream<PrestigeSignals.LevelUpdated>().AsUnitObservable());

    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() =>
        from item in items.Models
        from bonus in item.UnlockedBonuses
        select (item.UpgradeCategory, bonus);
}
