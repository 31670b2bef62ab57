/*
 * Ties a button to CollectRewardRequest, with a contract's id as parameter.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Store.Contracts;

public sealed class CollectContractRewardButtonCommand : SignalClassParamButtonCommand<ContractSignals.CollectRewardRequest, string>;
