/*
 * Defines the button commands that carry a string id in the signals for collecting a milestone
 * reward and a ranking reward.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Events.ShortTerm;

public sealed class CollectSTEventMilestoneRewardButtonCommand : SignalClassParamButtonCommand<STEventSignals.CollectMilestoneReward, string>;

public sealed class CollectSTEventRankingRewardButtonCommand : SignalClassParamButtonCommand<STEventSignals.CollectRankingReward, string>;
