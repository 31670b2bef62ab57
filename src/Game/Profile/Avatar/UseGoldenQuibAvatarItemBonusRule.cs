/*
 * Claims the reward of a currency phone event by itself while the player wears a piece whose
 * active bonuses automate its collection. TryCollect runs on two occasions, a change of clothes
 * and the start of an event, so it doesn't matter which comes first.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Events.Marketing;
using R3;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Whoever wears the golden amulet needn't answer the phone: money that it promises is taken at once.</summary>
public sealed class UseGoldenQuibAvatarItemBonusRule(
    SignalBus signals, AvatarService avatar, AvatarItemInventory items, PhoneMarketingEventService phone) : IGameRule, IInitializable, IDisposable
{
    private const float SecondsToHearItRing = 0.5f;

    private IDisposable? _clothes;

    public void Initialize()
    {
        _clothes = avatar.EquippedAvatarItemsChanged.Subscribe(_ => TryCollect(phone.ActiveMarketingEventId));
        // The conditions are checked after the half second, not at the start, so clothes and event
        // count as they are then.
        signals.Subscribe<PhoneMarketingEventSignals.Started>(started => Tweens.Delayed(SecondsToHearItRing, () => TryCollect(started.MarketingEventId)));
    }

    public void Dispose() => _clothes?.Dispose();

    private void TryCollect(string? eventId)
    {
        if (!string.IsNullOrEmpty(eventId) && phone.IsCurrencyEventActive() && Array.Exists(items.Models, Answers))
        {
            signals.Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = eventId });
        }
    }

    /// <summary>
    /// Goes by the bonus and not by the amulet's id: any worn piece with AutomateCollection for
    /// marketing events will do.
    /// </summary>
    private bool Answers(AvatarItemModel item) => avatar.IsAvatarItemEquipped(item.Id)
        && item.ActiveBonuses.TryGetValue(UpgradeCategories.MarketingEvent, out var bonuses)
        && bonuses.Exists(bonus => bonus.BonusType == BonusTypes.AutomateCollection);
}
