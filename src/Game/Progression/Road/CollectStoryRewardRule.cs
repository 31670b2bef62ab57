/*
 * Answers a CollectStoryRewardRequest: an unknown story, or one already collected, is passed over,
 * and any other is marked and paid. Pay hands the reward to ApplyRewardRequest, and adds the
 * effects, sound and window that suit its type.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road;

/// <summary>Pays a story of the road when the player has seen it for the first time.</summary>
public sealed class CollectStoryRewardRule(SignalBus signals, RoadToGloryService road, StorySettingsRegistry stories, IViewController views) : IGameRule, IInitializable
{
    private const int Icons = 8;

    public void Initialize() => signals.Subscribe<RoadToGlorySignals.CollectStoryRewardRequest>(request =>
    {
        if (stories.GetById(request.ItemId) is { } story && !road.IsStoryRewardCollected(story.Id))
        {
            // Marked before Pay, so that a second request for the same story stops at the check
            // above.
            road.CollectStoryReward(story.Id);
            Pay(new RewardItem(story.ItemId, story.RewardType, new Currency(story.Income)));
        }
    });

    private void Pay(RewardItem reward)
    {
        // Currency gets a shower of icons and a window further down instead, and a lootbox gets no
        // effect from here.
        if (reward.RewardType is not (RewardTypes.Currency or RewardTypes.Lootbox))
        {
            signals.RunEffectSingleReward(reward);
        }

        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Story));
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_INSTRUMENT_UPGRADE));
        if (reward.RewardType == RewardTypes.Currency)
        {
            // Used only for the icons and the window, with Hard as the fallback; the request above
            // carries the id unchanged.
            var currency = reward.RewardId.ToEnum(CurrencyType.Hard);
            signals.RunEffectManyIconCurrency(Enumerable.Repeat(currency, Icons), null, FXLayer.Screen);
            views.ShowView<AfterPurchaseWindowPresenter, AfterPurchaseWindowPresenter.Data>(new(currency, reward.RewardGain, SourceType.Story));
        }
    }
}
