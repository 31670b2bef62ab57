using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Pays a parcel once its window has gone.</summary>
public sealed class CollectMapGiftRewardRule(SignalBus signals, MapGiftService gifts, StatisticService statistics) : IGameRule, IInitializable, IDisposable
{
    private static readonly TimeSpan DelayBeforeApplyReward = TimeSpan.FromSeconds(0.5);

    private readonly SerialDisposable _payment = new();

    public void Initialize() => signals.Subscribe<MapGiftSignals.CollectMapGiftRequest>(request =>
        _payment.Disposable = Observable.Timer(DelayBeforeApplyReward).Subscribe(_ => Pay(request.RewardItem, request.Doubled)));

    public void Dispose() => _payment.Dispose();

    private void Pay(RewardItem reward, bool isDoubled)
    {
        if (!gifts.CollectReward())
        {
            return;
        }

        if (isDoubled)
        {
            statistics.IncreaseDoubleMapBoxTimes();
        }

        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.MapGift));
        signals.RunEffectWonCurrency(reward, null, FXLayer.Screen);
    }
}
