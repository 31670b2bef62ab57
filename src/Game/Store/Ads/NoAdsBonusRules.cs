/*
 * Pays out currency in two cases: the daily bonus of a player with the no-ads status, and a price
 * returned after an ad. For the bonus, the button command fires a request when it is due, and
 * ApplyCurrencyNoAdsBonusRule tests it again, restarts the cooldown and pays.
 * ApplyDoubleRewardForAdsRule works apart from them on a signal of its own.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Store.Ads;

public static class NoAdsSignals
{
    public sealed class ApplyCurrencyNoAdsBonusRequest;
}

/// <summary>Takes the daily currency of players without ads, once it is due.</summary>
public sealed class ApplyCurrencyNoAdsBonusButtonCommand : AbstractButtonCommand
{
    private SignalBus _signals = null!;
    private NoAdsService _noAds = null!;

    [Inject]
    public void Construct(SignalBus signals, NoAdsService noAds) => (_signals, _noAds) = (signals, noAds);

    public override void Activate()
    {
        if (_noAds.IsEligibleNoAdsCurrencyBonus())
        {
            _signals.Fire<NoAdsSignals.ApplyCurrencyNoAdsBonusRequest>();
            // Hides the button at once; on the shelf, NoAdsOfferItemView.UpdateView brings it back
            // when the bonus is due.
            Node.SetActive(false);
        }
    }
}

public sealed class ApplyCurrencyNoAdsBonusRule(SignalBus signals, NoAdsService noAds, CurrencyService currencies) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<NoAdsSignals.ApplyCurrencyNoAdsBonusRequest>(Apply);

    private void Apply()
    {
        // The request carries no data about its sender, so status and cooldown are tested here
        // too. A missing status is logged as an error, while a bonus not yet due is passed over in
        // silence.
        if (noAds.CurrentAdsBehaviour != AdsBehaviourType.NoAds)
        {
            PlatformLog.Error("Didn't purchased NO ADS offer!");
        }
        else if (noAds.IsEligibleNoAdsCurrencyBonus())
        {
            // Restarted before paying, so a request that comes in during the steps below finds
            // nothing due.
            noAds.RestartCurrencyAdsBonusCooldown();
            currencies.AddBufferCurrency(noAds.NoAdsCurrencyBonusType, noAds.NoAdsCurrencyBonusAmount);
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
            signals.RunEffectWonCurrency(
                new RewardItem(noAds.NoAdsCurrencyBonusType.ToString(), RewardTypes.Currency, noAds.NoAdsCurrencyBonusAmount), null, FXLayer.PopUp);
            // Fired after the cooldown and the payment, so that the save covers both.
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
            PlatformLog.Info($"{noAds.NoAdsCurrencyBonusAmount} of {noAds.NoAdsCurrencyBonusType} currency applied as NO ADS bonus.");
        }
    }
}

/// <summary>Pays a price back after an ad.</summary>
public sealed class ApplyDoubleRewardForAdsRule(SignalBus signals, CurrencyService currencies) : IGameRule, IInitializable
{
    /// <summary>
    /// Adds just the amount in the request; nothing is multiplied here.
    /// </summary>
    public void Initialize() =>
        signals.Subscribe<GameSignals.ApplyAdsRewardRequest>(request => currencies.AddBufferCurrency(request.PricePair.Currency, request.PricePair.Amount));
}
