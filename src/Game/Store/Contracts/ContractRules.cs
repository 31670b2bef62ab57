/*
 * Pays out claimed contract rewards and marks contracts that have one waiting. The first rule
 * turns a CollectRewardRequest into a claim on the model and then into sound, effect and reward
 * signals. The claim makes the model's HasReward fire, which the second rule gives to the badge
 * system as the badge's trigger.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Store.Contracts;

/// <summary>Pays the reward of a contract's present period, once.</summary>
public sealed class CollectContractRewardRule(SignalBus signals, ContractInventory contracts) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ContractSignals.CollectRewardRequest>(request =>
    {
        // SetRewardCollected checks and marks in one step, before anything is paid, so a second
        // request in the same period stops here, as does one for an unknown id.
        if (contracts.GetModelById(request.ContractId) is { } contract && contract.SetRewardCollected())
        {
            signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_GIFT));
            signals.Fire(new ContractSignals.RewardCollected { Param = contract.Id });
            var reward = new RewardItem(contract.CurrencyType.ToString(), RewardTypes.Currency, contract.RewardValue);
            signals.RunEffectWonCurrency(reward, null, FXLayer.PopUp);
            signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Contract));
        }
    });
}

/// <summary>Calls the player to contracts with a reward to claim.</summary>
public sealed class ContractsNotificationRule(IngameNotificationSystem badges, SignalBus signals, ContractInventory contracts)
    : BaseNotificationRule(badges, signals, IngameNotificationType.HasContractReward)
{
    protected override Observable<Unit> Replaced => contracts.InventoryChanged;

    /// <summary>
    /// An id "gold" gives "goldHasContractReward". ContractButtonView asks for its badge by the
    /// same name.
    /// </summary>
    public static string BadgeOf(string contractId) => contractId + nameof(IngameNotificationType.HasContractReward);

    protected override void RegisterIngameNotifications()
    {
        foreach (var contract in contracts.Models)
        {
            // The condition holds on to this very model, so a contract signed anew has to be
            // registered again; that is why Replaced follows the inventory.
            Register(BadgeOf(contract.Id), immortal: true, () => contract.HasUnclaimedReward, contract.HasReward.AsUnitObservable());
        }
    }
}
