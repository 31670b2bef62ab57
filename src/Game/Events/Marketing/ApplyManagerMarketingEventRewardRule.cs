/*
 * Answers the request to pay out a manager's marketing event. The id is looked up in the stage,
 * and an unknown one is ignored. A currency reward gets effects, a grant and the cash sound; any
 * other type gets the gift sound and a plain grant.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Events.Marketing;

/// <summary>Gives what a manager's idea brought in.</summary>
public sealed class ApplyManagerMarketingEventRewardRule(MarketingEventStage stage, SongService songs, ViewConfig viewConfig) : IGameRule, IInitializable
{
    private const float TextSize = 80;

    // A text that begins further out would leave the screen.
    private const float MostAside = 1.5f;

    private SignalBus Signals => stage.Signals;

    public void Initialize() => Signals.Subscribe<ManagerMarketingEventSignals.ApplyRewardRequest>(request =>
    {
        if (stage.Find(request.MarketingEventId) is not { } settings)
        {
            return;
        }

        if (settings.RewardType == RewardTypes.Currency)
        {
            ApplyCurrency(settings.RewardId.ToEnum<CurrencyType>(), settings);
        }
        else
        {
            Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
            stage.Grant(settings, new Currency(settings.RewardValue));
        }
    });

    private void ApplyCurrency(CurrencyType currency, MarketingEventSettings settings)
    {
        // For cash the reward value is a factor on the last song's income: 1000 * 2 pays 2000. For
        // other currencies it is the amount itself.
        var amount = currency == CurrencyType.Cash ? songs.LastSongIncome * settings.RewardValue : new Currency(settings.RewardValue);
        // Null when there is no stage or the view isn't in it; the effects are then started
        // without a place, and the grant still follows.
        var bubble = Stage.Current?.Root.Find(nameof(ManagerMarketingEventView))?.WorldPosition;
        if (currency == CurrencyType.Cash)
        {
            Signals.RunEffectSomeCash(bubble);
        }

        // Only the text is pulled inwards, the cash effect keeps the true place: an X of 2.3
        // becomes 1.5, and -2 becomes -1.5.
        Signals.RunEffectCurrencyAmount(
            amount.ToAbbreviation(currency),
            viewConfig.GetCurrencyInfo(currency)!,
            bubble is { } place ? place with { X = Math.Clamp(place.X, -MostAside, MostAside) } : null,
            effectNumber: 0,
            FXLayer.Screen,
            TextSize);
        stage.Grant(settings, amount);
        Signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_CASH));
    }
}
