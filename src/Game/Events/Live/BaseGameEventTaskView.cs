/*
 * Shows one task of an event and follows its state. After Construct, Initialize gives the view a
 * task: it finds the model, fills in the texts, spawns the rewards and calls UpdateView. That
 * method picks the layout and the subscription to go with it, the event's clock for a locked task,
 * or progress and the collection signal for an open one. OnDespawn ends the subscription and hands
 * the reward views back to the pool.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>A task of a live event: closed with a countdown, under way, ready to collect, or done.</summary>
public abstract partial class BaseGameEventTaskView<TInventory, TSettings, TModel> : BasePoolable
    where TInventory : class, IInventory<TModel>
    where TSettings : GameEventSettings
    where TModel : BaseGameEventModel<TInventory, TSettings, TModel>
{
    private const string UnlocksInLocKey = "unlocksIn";

    /// <summary>
    /// Holds the subscription for the present state. Assigning another disposes of the former, so a
    /// view never follows two states or two tasks.
    /// </summary>
    private readonly SerialDisposable _following = new();
    /// <summary>
    /// Views taken from _pool, which have to go back there before others are spawned and when the
    /// row itself despawns.
    /// </summary>
    private readonly List<IPoolable> _rewards = [];
    private TInventory _inventory = null!;
    private IGameEventService<TSettings> _service = null!;
    private GeneralPool _pool = null!;
    private SignalBus _signals = null!;
    private ManagerSettings[] _managers = null!;
    private AvatarService _avatar = null!;

    private Node _rewardsHolder = null!;
    private Node _lockedLayout = null!;
    private Node _unlockedLayout = null!;
    private LocalizationText _goalText = null!;
    private LocalizationText _labelText = null!;
    private Label _progressText = null!;
    private LocalizationText _unlocksIn = null!;
    private ProgressView _progressView = null!;
    private CollectGameEventTaskRewardButtonCommand _collectRewardButton = null!;
    private Node _rewardCollectedCheck = null!;
    private Node _progressGroup = null!;
    private Node _cheatCompleteButton = null!;

    /// <summary>Rewards that go without saying.</summary>
    protected virtual CurrencyType? ExcludedCurrency => null;

    protected TModel? EventModel { get; private set; }

    protected string TaskId { get; private set; } = "";

    protected string EventId { get; private set; } = "";

    /// <summary>Whether its reward can be taken now.</summary>
    protected virtual bool CanCollect => !EventModel!.IsTaskComplete(TaskId) && EventModel.CanCollectTaskReward(TaskId);

    [Inject]
    public void Construct(
        TInventory inventory,
        IGameEventService<TSettings> service,
        GeneralPool pool,
        SignalBus signals,
        ManagerSettings[] managers,
        AvatarService avatar,
        DebugSettings? debug = null)
    {
        (_inventory, _service, _pool, _signals, _managers, _avatar) = (inventory, service, pool, signals, managers, avatar);
        // Ties the holder to the component's life; a despawn only empties it, so it can be used
        // again for the next task.
        Life.Add(_following);

        // Lets developers take the reward at any time.
        _cheatCompleteButton.SetActive(debug is { IsDebugSettingsEnabled: true });
        // Only wakes the collect button. The next SwitchElementsVisibility puts it back to sleep
        // if the task can't be collected.
        _cheatCompleteButton.Need<Button>().Click.Add(() => _collectRewardButton.Node.SetActive(true));
    }

    public virtual void Initialize(string taskId, string eventId)
    {
        (TaskId, EventId, EventModel) = (taskId, eventId, _inventory.GetModelById(eventId));
        _collectRewardButton.Bind(taskId, eventId);
        _labelText.Id = $"{taskId}{LabelsContainer.NAME_KEY}";
        _goalText.SetFormat($"{taskId}{LabelsContainer.DESCRIPTION_KEY}", EventModel?.GetTaskSettings(taskId)?.GoalAmount ?? 0);
        _progressView.UpdateProgress(EventModel?.GetTaskPercent(taskId) ?? 0);
        // Needed when the view gets another task without a despawn in between, as the old rewards
        // are then still in the row.
        _pool.DespawnAll(_rewards);
        SpawnRewards();
        UpdateView();
    }

    public virtual void UpdateView()
    {
        // SwitchElementsVisibility and CanCollect read EventModel without a null check, so this
        // return has to stay ahead of them.
        if (EventModel is not { } model)
        {
            return;
        }

        var isLocked = model.IsTaskLocked(TaskId);
        _lockedLayout.SetActive(isLocked);
        _unlockedLayout.SetActive(!isLocked);
        SwitchElementsVisibility();
        // GameEventTimeLeft hands over its present value on subscribing, so the countdown text is
        // filled in at once. A task without a progress stream, such as a collected one, follows
        // only the signal.
        _following.Disposable = isLocked
            ? model.GameEventTimeLeft.Subscribe(_ => CountDown(model))
            : Disposable.Combine(
                model.GetTaskCurrentProgress(TaskId)?.Subscribe(_ => ShowProgress(model)) ?? Disposable.Empty,
                _signals.GetStream<GameEventsSignals.TaskRewardCollected>().Where(collected => collected.TaskId == TaskId).Subscribe(_ => UpdateView()));
        // Fills in the numbers for locked and collected tasks too, which have no progress stream
        // to do it.
        ShowProgress(model);
    }

    public override void OnDespawn(Node? parent)
    {
        _following.Disposable = null;
        _pool.DespawnAll(_rewards);
        base.OnDespawn(parent);
    }

    private void CountDown(TModel model)
    {
        // The stream's value is the time to the event's end and serves here only as a tick; the
        // time until this task opens comes from the model.
        var left = model.GetTimeLeftToUnlockTask(TaskId);
        if (left > 0)
        {
            _unlocksIn.SetCustom(texts => string.Format(
                System.Globalization.CultureInfo.InvariantCulture,
                texts.GetText(UnlocksInLocKey),
                TimeSpan.FromSeconds(left).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        }
        else
        {
            // The task has just opened. UpdateView swaps the layouts and replaces the clock
            // subscription, from which this call comes, with one to the progress.
            UpdateView();
        }
    }

    private void ShowProgress(TModel model)
    {
        // A change in progress can be the one that reaches the goal, so the bar may have to give
        // way to the button.
        SwitchElementsVisibility();
        var target = model.GetTaskTargetValue(TaskId);
        // A collected task has no count any more and shows its target. Otherwise the count is held
        // between zero and the target, so 130 of 100 reads as 100/100.
        var current = model.IsTaskComplete(TaskId)
            ? target
            : Currency.Clamp(model.GetTaskCurrentProgress(TaskId)?.CurrentValue ?? Currency.Zero, Currency.Zero, target);
        _progressText.Text = $"{current.ToAbbreviation(model.TargetCurrencyType)}/{target.ToAbbreviation(model.TargetCurrencyType)}";
        // The model doesn't limit the share: 130 of 100 gives 1.3, cut to 1 for the bar.
        _progressView.UpdatePercent(Math.Min(1, model.GetTaskPercent(TaskId)));
    }

    private void SwitchElementsVisibility()
    {
        // The button and the bar exclude each other. Once the reward is collected this is false
        // again, so the full bar returns together with the check.
        var canCollect = CanCollect;
        _collectRewardButton.Node.SetActive(canCollect);
        _rewardCollectedCheck.SetActive(EventModel!.IsTaskComplete(TaskId));
        _progressGroup.SetActive(!canCollect);
    }

    private void SpawnRewards()
    {
        foreach (var reward in _service.GetGameEventTaskRewards(EventId, TaskId))
        {
            // A reward for which SpawnReward has no view is left out of the row.
            if (SpawnReward(reward.RewardType, reward.RewardId ?? "", reward.RewardGain.ToDouble()) is { } view)
            {
                _rewards.Add(view);
            }
        }
    }

    private BasePoolable? SpawnReward(RewardTypes type, string id, double gain)
    {
        // A case whose condition fails ends in default: a manager without settings or the excluded
        // currency gives null.
        switch (type)
        {
            case RewardTypes.Manager when _managers.GetSettings(id) is { } manager:
                var card = _pool.Spawn<ManagerChestCardView>(_rewardsHolder);
                card.Initialize(manager.RarityType, gain);
                card.SetSimplifyView(true);
                return card;
            // With ExcludedCurrency null the comparison holds for any currency, so none is held
            // back.
            case RewardTypes.Currency when id.ToEnum(CurrencyType.Nope) is var currency && currency != ExcludedCurrency:
                var money = _pool.Spawn<CurrencyView>(_rewardsHolder);
                money.Initialize(currency, gain);
                // Asks the service anew, because rewards are built with the song income of the
                // moment and the gain set above can go out of date.
                money.Follow(() => _service.GetGameEventTaskRewards(EventId, TaskId));
                return money;
            case RewardTypes.AvatarItem:
                var cloth = _pool.Spawn<AvatarItemRewardView>(_rewardsHolder);
                // An item for which no rarity is found is shown as Common.
                cloth.InitializeSpecific(_avatar.GetRarityType(id) ?? RarityTypes.Common, type, id);
                return cloth;
            case RewardTypes.Lootbox:
                var chest = _pool.Spawn<ChestView>(_rewardsHolder);
                chest.Initialize(id);
                return chest;
            default:
                return null;
        }
    }
}
