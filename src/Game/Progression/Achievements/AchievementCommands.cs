/*
 * Ties a button to the collect request, with a string as parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Progression.Achievements;

public sealed class CollectAchievementRewardButtonCommand
    : SignalClassParamButtonCommand<AchievementSignals.CollectAchievementRewardRequest, string>;
