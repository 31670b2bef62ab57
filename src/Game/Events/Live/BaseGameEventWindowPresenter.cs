/*
 * Runs the window of a live event from the moment it is shown until its hiding animation ends.
 * Show looks up the model, lets the subclass Spawn its tasks, binds the timer and the collect
 * button, and fills in the rewards. After that, progress changes and collected-reward signals lead
 * to UpdateMainEventReward, which switches between bar, collect button and check mark. Model is
 * the shared state that tells whether an event is on display: handlers do nothing while it is
 * null. Release undoes a Show through Reset and Despawn, and only then clears Model.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>A live event's window: the final reward, the way there and the time left. Each kind adds its tasks.</summary>
public abstract partial class BaseGameEventWindowPresenter<TInventory, TService, TModel, TSettings> : AnimatedPopUpWithInputView<GameEventWindowData>
    where TInventory : class, IInventory<TModel>
    where TService : class, IGameEventService<TSettings>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
{
    /// <summary>
    /// Holds the progress subscription of the event on display. Assigning a new one disposes the
    /// one before, and assigning null just ends it.
    /// </summary>
    private readonly SerialDisposable _currencyProgress = new();
    private SpriteResourcesService _sprites = null!;
    private AvatarService _avatar = null!;
    private ViewConfig _viewConfig = null!;
    /// <summary>
    /// Empty when the event pays no chest; the same goes for the manager id below.
    /// OnInfoButtonClick and the info button's visibility depend on these two.
    /// </summary>
    private string _mainRewardChestId = "";
    private string _mainRewardManagerId = "";
    private double _rewardAmount;

    private readonly List<CurrencyView> _currencyRewards = [];
    private Node _currencyRewardsHolder = null!;
    private EventDress _dress = null!;
    private Node _reward = null!;
    private Node _rewardIsCollectedCheck = null!;
    private Button _showRewardInfo = null!;
    private Image _eventRewardIcon = null!;
    private TextHintButtonCommand _hintButtonCommand = null!;
    private TimerView _timerView = null!;
    /// <summary>
    /// Null in a window that was built without Way, so each use checks it first.
    /// </summary>
    private ProgressParts? _progress;

    protected TModel? Model { get; private set; }

    protected TService Service { get; private set; } = null!;

    protected TInventory Inventory { get; private set; } = null!;

    protected IViewController ViewController { get; private set; } = null!;

    protected GeneralPool Pool { get; private set; } = null!;

    /// <summary>
    /// Expects the nodes from Scene to exist already, as it attaches click handlers to them. The
    /// subscriptions compare with Model when a signal arrives, not when they are made, so one set
    /// serves whichever event the window shows later.
    /// </summary>
    [Inject]
    public void Construct(
        IViewController views, TInventory inventory, TService service, SpriteResourcesService sprites, AvatarService avatar, ViewConfig viewConfig,
        GeneralPool pool, SignalBus signals)
    {
        (ViewController, Inventory, Service, Pool) = (views, inventory, service, pool);
        (_sprites, _avatar, _viewConfig) = (sprites, avatar, viewConfig);
        _showRewardInfo.Click.Add(OnInfoButtonClick);
        _eventRewardIcon.Node.Need<Button>().Click.Add(OnInfoButtonClick);
        Life.Add(_currencyProgress);
        Life.Add(signals.GetStream<GameEventsSignals.GameEventRewardCollected>()
            .Where(collected => collected.GameEventId == Model?.Id)
            .Subscribe(_ => UpdateMainEventReward()));

        // Its days may be over while it still has something to pay, so the clock doesn't decide.
        Life.Add(service.GameEventsUpdated
            .Where(_ => Model is not null && inventory.GetModelById(Model.Id) != Model)
            .Subscribe(_ => views.HideView(this)));
    }

    /// <summary>
    /// Ends with Model set and the subclass's tasks spawned, or with Model null and the window
    /// asked to hide. An override has to check Model after calling the base.
    /// </summary>
    public override void Show(GameEventWindowData data)
    {
        Release();
        Model = Inventory.GetModelById(data.EventId);
        if (Model is null)
        {
            new Log().Custom($"{GetType().Name} cant find EventModel!").PrintError(assert: true);
            ViewController.HideView(this);
            return;
        }

        // Model must be set by now, because subclasses read it in Spawn; UpdateMainEventReward
        // comes later and may count on the spawned tasks.
        Spawn();
        base.Show(data);
        SignalBus.Fire(new AudioSignals.PlayAudioRequest($"event_{_dress.Name}"));
        _progress?.Collect.Bind(Model.Id);
        _timerView.Initialize(Model.GetRealTimeTimer, LocalizationConstants.EVENT_ENDS_IN);
        _timerView.UpdateTimerText(Model.RemainSecondsToEndEvent);
        UpdateMainReward(Model.Id);
        UpdateMainEventReward();
        // A model without a progress stream gives null here, which leaves the window with no
        // subscription.
        _currencyProgress.Disposable = Model.ProgressStream?.Subscribe(_ => UpdateMainEventReward());
    }

    /// <summary>
    /// Called by Show once Model is set and before the base class shows the window.
    /// </summary>
    protected abstract void Spawn();

    /// <summary>
    /// Called by Release after Reset, with Model still set.
    /// </summary>
    protected abstract void Despawn();

    /// <summary>
    /// Takes back what Show has bound, so that the next event starts with empty ids, no running
    /// timer and no progress subscription. Overrides call the base and then unbind their own parts.
    /// </summary>
    protected virtual void Reset()
    {
        (_mainRewardChestId, _mainRewardManagerId, _rewardAmount) = ("", "", 0);
        _progress?.Collect.Unbind();
        _timerView.Dispose();
        _currencyProgress.Disposable = null;
        Pool.DespawnAll(_currencyRewards);
    }

    /// <summary>
    /// Three states come out of the two flags. Under way: the bar is shown. Ready: the collect
    /// button replaces it. Collected: the bar returns, full, with the check mark on the reward. A
    /// collected reward wins over canCollect, so it can't be offered twice.
    /// </summary>
    protected virtual void UpdateMainEventReward(bool rewardCollected, bool canCollect)
    {
        _rewardIsCollectedCheck.SetActive(rewardCollected);
        if (Model is not { } model || _progress is not { } progress)
        {
            return;
        }

        var isReady = canCollect && !rewardCollected;
        progress.Collect.Node.SetActive(isReady);
        progress.Bar.Node.SetActive(!isReady);
        // The icon goes along with the bar, but stays hidden if no currency sprite was found for
        // it.
        progress.Currency.Node.SetActive(!isReady && progress.Currency.Sprite is not null);
        progress.Text.Text = GetEventProgressLine(model, rewardCollected);
        // Capped at 1, as a player may have more than the goal: 30 of 120 gives 0.25, and 150 of
        // 120 gives 1. A collected reward fills the bar whatever the progress is now.
        progress.Bar.UpdatePercent(rewardCollected ? 1 : (float)Math.Min(1, model.CurrentProgress / model.TargetProgress));
    }

    /// <summary>
    /// Cleaning up waits for the end of the animation, so the contents stay in place while the
    /// window is still visible.
    /// </summary>
    protected override void OnEndAnimatingHide()
    {
        base.OnEndAnimatingHide();
        Release();
    }

    /// <summary>
    /// The first number never exceeds the second: 150 of 120 is shown as 120/120. Once collected,
    /// both are the target, even if progress reads lower by then.
    /// </summary>
    private static string GetEventProgressLine(TModel model, bool isCollected)
    {
        var target = model.TargetProgress;
        var shown = isCollected ? target : Currency.ClampMax(model.CurrentProgress, target);
        return $"{shown.ToAbbreviation(model.TargetCurrencyType)}/{target.ToAbbreviation(model.TargetCurrencyType)}";
    }

    /// <summary>
    /// Asks the service and the model for the current flags and passes them to the overload that
    /// subclasses extend.
    /// </summary>
    private void UpdateMainEventReward()
    {
        if (Model is { } model)
        {
            UpdateMainEventReward(Service.IsGameEventRewarded(model.Id), model.CanCollectMainReward);
        }
    }

    // The window may be shown again for another event before it has gone.
    private void Release()
    {
        // A null Model means there is nothing to undo, so a second call is harmless, for example
        // when the window hides after Show found no event.
        if (Model is not null)
        {
            Reset();
            Despawn();
            // Cleared last, since Reset and Despawn in subclasses may still need it.
            Model = null;
        }
    }

    /// <summary>
    /// Sorts the event's rewards: currencies become small views in the row, and the first chest,
    /// manager or avatar item becomes the big icon. An event with none of these three hides the big
    /// reward altogether.
    /// </summary>
    private void UpdateMainReward(string eventId)
    {
        var rewards = Service.GetGameEventRewards(eventId);
        _mainRewardChestId = IdOf(RewardTypes.Lootbox);
        _mainRewardManagerId = IdOf(RewardTypes.Manager);
        if (_progress is { } progress)
        {
            progress.Currency.Sprite = _viewConfig.GetCurrencyInfo(Model!.TargetCurrencyType)?.CurrencyIcon;
        }

        foreach (var money in rewards.Where(reward => reward.RewardType == RewardTypes.Currency))
        {
            var view = Pool.Spawn<CurrencyView>(_currencyRewardsHolder);
            view.Initialize(money.RewardId.ToEnum(CurrencyType.Nope), money.RewardGain.ToDouble());
            // The callback keeps eventId and not Model, so it doesn't depend on a field that
            // Release sets to null.
            view.Follow(() => Service.GetGameEventRewards(eventId));
            _currencyRewards.Add(view);
        }

        // One id of either kind is enough to show the button; an avatar item or plain currency
        // leaves it hidden.
        _showRewardInfo.Node.SetActive(_mainRewardChestId.Length + _mainRewardManagerId.Length > 0);
        // The order of the reward rows decides: with currency, manager and chest in that order,
        // the manager gets the icon.
        var main = Array.Find(rewards, reward => reward.RewardType is RewardTypes.Lootbox or RewardTypes.Manager or RewardTypes.AvatarItem);
        _reward.SetActive(main is not null);
        if (main is not { RewardId: { } id })
        {
            return;
        }

        // Kept for the manager's info window, which is given the amount along with the id.
        _rewardAmount = main.RewardGain.ToDouble();
        _eventRewardIcon.Sprite = _sprites.GetRewardSprite(main.RewardType, id);

        // Chests and managers have a window of their own.
        _hintButtonCommand.SetLockingState(main.RewardType != RewardTypes.AvatarItem);
        if (main.RewardType == RewardTypes.AvatarItem && _avatar.GetItemSettings(id) is { } item)
        {
            _hintButtonCommand.InitializeAvatarItem(item, _avatar.GetRespectPoints(item));
        }

        // The first reward of the type, or an empty string if there is none or it has no id.
        string IdOf(RewardTypes type) => Array.Find(rewards, reward => reward.RewardType == type)?.RewardId ?? "";
    }

    /// <summary>
    /// Opens the chest's window if there is a chest and otherwise the manager's. With neither, a
    /// click on the icon opens nothing here, and once the reward has been taken the info is no
    /// longer offered.
    /// </summary>
    private void OnInfoButtonClick()
    {
        if (Model is null || Service.IsGameEventRewarded(Model.Id))
        {
            return;
        }

        if (_mainRewardChestId.Length > 0)
        {
            ViewController.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(
                new ChestInfoWindowPresenter.Data(_mainRewardChestId, $"{_mainRewardChestId}{LabelsContainer.NAME_KEY}"));
        }
        else if (_mainRewardManagerId.Length > 0)
        {
            ViewController.ShowView<ManagerPurchaseInfoWindowPresenter, ManagerPurchaseInfoWindowPresenter.Data>(
                new ManagerPurchaseInfoWindowPresenter.Data(_mainRewardManagerId, _rewardAmount));
        }
    }

    /// <summary>
    /// The parts of Way that change while the window is open, kept together so that one null check
    /// covers them all.
    /// </summary>
    private sealed record ProgressParts(CollectGameEventRewardButtonCommand Collect, Label Text, ProgressView Bar, Image Currency);
}
