/*
 * Answers a claim on a parcel: the service decides whether one is there and starts the wait for
 * the next, and only then are the sound, the reward and the currency effect fired.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Pays a parcel as soon as it is taken, and sends the others away.</summary>
public sealed class CollectMapGiftRewardRule(SignalBus signals, MapGiftService gifts, StatisticService statistics) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<MapGiftSignals.CollectMapGiftRequest>(request =>
    {
        // This both checks and closes the offer, so a second request while the parcels are away
        // pays nothing.
        if (!gifts.CollectReward())
        {
            return;
        }

        // The popup has already doubled the amount in the reward; here it is only counted.
        if (request.Doubled)
        {
            statistics.IncreaseDoubleMapBoxTimes();
        }

        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
        signals.Fire(new RewardSignals.ApplyRewardRequest([request.RewardItem], SourceType.MapGift));
        signals.RunEffectWonCurrency(request.RewardItem, null, FXLayer.PopUp);
    });
}
