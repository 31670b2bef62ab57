/*
 * Answers the request to pay out a phone offer and counts it in the statistics. The reward type
 * decides the path: a boost replaces the running ad boosts, a currency is multiplied by bonuses
 * and shown on screen, and anything else is simply granted. The stage performs the grant on each
 * path, while effects and sounds are fired as signals.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Gives what the phone offered.</summary>
public sealed class ApplyPhoneMarketingEventRewardRule(
    MarketingEventStage stage,
    SongService songs,
    CommonBonusesService bonuses,
    TemporaryEffectInventory effects,
    StatisticService statistics,
    ViewConfig viewConfig,
    GameScreenManager screens) : IGameRule, IInitializable
{
    /// <summary>
    /// How many icons fly for cash; it has no influence on the amount paid.
    /// </summary>
    private const int CashCurrencyAmount = 3;
    private const int CurrencyAmount = 1;
    private const float TextSize = 80;

    private SignalBus Signals => stage.Signals;

    /// <summary>
    /// An id that the stage doesn't know gives no reward and doesn't raise the count of phone
    /// bonuses.
    /// </summary>
    public void Initialize() => Signals.Subscribe<PhoneMarketingEventSignals.ApplyRewardRequest>(request =>
    {
        if (stage.Find(request.MarketingEventId) is { } settings)
        {
            ApplyReward(settings);
            statistics.IncreasePhoneBonuses();
        }
    });

    private void ApplyReward(MarketingEventSettings settings)
    {
        switch (settings.RewardType)
        {
            case RewardTypes.TempEffect:
                ApplyBoost(settings);
                break;
            case RewardTypes.Currency:
                ApplyCurrency(settings.RewardId.ToEnum<CurrencyType>(), settings);
                break;
            default:
                stage.Grant(settings, new Currency(settings.RewardValue));
                break;
        }
    }

    /// <summary>A new boost takes the place of the running ones, and keeps their time.</summary>
    private void ApplyBoost(MarketingEventSettings settings)
    {
        // Adds up what is left of the running ad boosts: 40 and 20 give 60 for the new one.
        var remaining = 0L;
        foreach (var running in effects.Models.Where(effect => IsAdBonus(effect.Id)))
        {
            // Read before the boost is reported as completed, since its end may change the
            // remaining time.
            remaining += running.RemainTime.CurrentValue;
            Signals.Fire(new TemporaryEffectSignals.TemporaryEffectCompleted { Param = running.Id });
        }

        // The old boosts have to end before this grant. The new one may have the same id, and a
        // completion fired afterwards would hit it instead.
        stage.Grant(settings, new Currency(settings.RewardValue));
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
        // With nothing left over, the new boost keeps just what the grant gave it.
        if (remaining > 0)
        {
            Signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = settings.RewardId, CustomExtendDuration = remaining });
        }
    }

    /// <summary>
    /// An effect counts as an ad bonus when one of the listed ad events has it as its reward.
    /// Effects from elsewhere run on, and a listed id that the stage doesn't know matches nothing.
    /// </summary>
    private bool IsAdBonus(string effectId) => Array.Exists(stage.General.AdMarketingEventsIds, id => stage.Find(id)?.RewardId == effectId);

    private void ApplyCurrency(CurrencyType currency, MarketingEventSettings settings)
    {
        var multipliers = GetMultipliers(currency);
        var amount = currency == CurrencyType.Cash
            ? GameDataHelper.CalculateCashReward(songs.LastSongIncome, settings.RewardValue, multipliers)
            : GameDataHelper.CalculateCurrencyReward(settings.RewardValue, multipliers);
        // Effects need the studio screen and a phone to start from. Without them the grant and the
        // sound below still happen.
        if (screens.ActiveScreenType == ScreenType.Studio && Stage.Current?.Root.Find(nameof(PhoneMarketingEventView)) is { } phone)
        {
            var icons = Enumerable.Repeat(currency, currency == CurrencyType.Cash ? CashCurrencyAmount : CurrencyAmount);
            Signals.RunEffectManyIconCurrency(icons, phone.WorldPosition, FXLayer.Screen);
            Signals.RunEffectCurrencyAmount(
                amount.ToAbbreviation(currency), viewConfig.GetCurrencyInfo(currency)!, phone.WorldPosition, effectNumber: 0, FXLayer.Screen, TextSize);
        }

        stage.Grant(settings, amount);
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_CASH));
    }

    private IEnumerable<double> GetMultipliers(CurrencyType currency)
    {
        // Two groups are joined. The general income multipliers apply if the settings list the
        // currency; cash and prestige add their own kind. Cash that is listed gets both groups,
        // while a currency that is neither listed nor one of these two gets an empty list.
        var marketing = bonuses.GetBonuses(UpgradeCategories.MarketingEvent);
        return
        [
            .. stage.General.CurrencyTypesForMarketingIncomeMultiplier.Contains(currency) ? marketing.FilterBonuses(BonusTypes.IncomeMultiplier) : [],
            .. currency switch
            {
                CurrencyType.Cash => marketing.FilterBonuses(BonusTypes.IncomeCashMultiplier),
                CurrencyType.Prestige => marketing.FilterBonuses(BonusTypes.IncomePrestigeMultiplier),
                _ => [],
            },
        ];
    }
}
