/*
 * Ties a button to CollectDailyRewardRequest, which carries a string.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Progression.Rewards;

public sealed class CollectDailyRewardButtonCommand : SignalClassParamButtonCommand<RewardSignals.CollectDailyRewardRequest, string>;
