/*
 * Sends an icon of each rewarded currency flying after a win, and lets the base class hide the
 * level panel while the screen is dark. It only shows the rewards and grants nothing itself.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Production.Concerts.Animation;

/// <summary>After a win the rewards fly to their counters.</summary>
public sealed class ConcertAnimationHandler(SignalBus signals, GameScreenManager screens, GeneralConcertSettings settings, ConcertService concerts)
    : BaseConcertAnimationHandler(signals, screens, settings)
{
    protected override bool KeepsLevelPanelAfterVictory => false;

    /// <summary>
    /// The filter has to come first, since the id of a reward is read as a CurrencyType.
    /// </summary>
    protected override void ShowRewards() => Signals.RunEffectManyIconCurrency(
        concerts.ConcertRewards.Where(reward => reward.RewardType == RewardTypes.Currency).Select(reward => reward.RewardId.ToEnum<CurrencyType>()),
        startPosition: null,
        FXLayer.Screen);
}
