/*
 * Turns a list of rewards into a visible effect and a request to apply them. Pay picks one effect
 * for a single reward or runs ShowFx for the rest, then fires ApplyRewardRequest for the whole
 * list in either case. The effects themselves grant nothing.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Events.Live;

/// <summary>Hands out what tasks and weeks earn, and lets the player see it fly.</summary>
public sealed class GameEventPayout(SignalBus signals, ViewConfig viewConfig)
{
    private const float AmountSize = 80;

    /// <returns>Whether there was anything to pay.</returns>
    public bool Pay(RewardItem[] rewards)
    {
        if (rewards.Length == 0)
        {
            return false;
        }

        if (rewards.IsSingleRewardEffect())
        {
            signals.RunEffectSingleReward(rewards[0]);
        }
        else
        {
            ShowFx(rewards);
        }

        signals.Fire(new RewardSignals.ApplyRewardRequest(rewards, SourceType.GameEventTask));
        return true;
    }

    /// <summary>
    /// Rewards other than currencies are skipped here but still paid by Pay.
    /// </summary>
    private void ShowFx(RewardItem[] rewards)
    {
        var flying = new List<CurrencyType>();
        for (var i = 0; i < rewards.Length; i++)
        {
            if (rewards[i].RewardType != RewardTypes.Currency)
            {
                continue;
            }

            var currency = rewards[i].RewardId.ToEnum(CurrencyType.Nope);
            if (viewConfig.GetCurrencyInfo(currency) is { } info)
            {
                // The index passed is that in the full list, so skipped rewards leave gaps: a
                // currency after one other reward gets 1, not 0.
                signals.RunEffectCurrencyAmount(rewards[i].RewardGain.ToAbbreviation(currency), info, null, i, FXLayer.PopUp, AmountSize);
            }

            // Asked apart from the info above, so a currency without info shows no amount yet can
            // still send icons flying.
            if (currency.IsIngameCurrency())
            {
                flying.Add(currency);
            }
        }

        signals.RunEffectManyIconCurrency(flying, null, FXLayer.PopUp);
    }
}
