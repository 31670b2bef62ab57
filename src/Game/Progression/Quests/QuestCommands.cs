/*
 * Pairs three quest requests with a string parameter, which the views bind: a quest id for
 * collecting and finishing, a city id for skipping.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Progression.Quests;

public sealed class CollectQuestRewardButtonCommand : SignalClassParamButtonCommand<QuestSignals.CollectQuestRewardRequest, string>;

public sealed class PurchaseQuestCompletionButtonCommand : SignalClassParamButtonCommand<QuestSignals.PurchaseQuestCompletionRequest, string>;

public sealed class PurchaseSkipContainerTimeoutButtonCommand
    : SignalClassParamButtonCommand<QuestSignals.PurchaseSkipContainerTimeoutRequest, string>;
