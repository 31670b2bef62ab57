/*
 * Shows an event's button while a model of its kind is in the inventory and the stage reports the
 * player as settled. Build creates the timer and the icon and has to run before Construct, which
 * already uses both. Later updates from the service lead to HandleModelUpdate, which takes the
 * first model, refreshes time and picture and then calls OnModelChanged.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>Leads to an event's window for as long as the event runs, once the player has learnt the game itself.</summary>
public abstract class BaseGameEventButtonView<TInventory, TService, TModel, TSettings, TWindow> : Component
    where TInventory : class, IInventory<TModel>
    where TService : class, IGameEventService<TSettings>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TWindow : IViewWithInput<GameEventWindowData>
{
    private TInventory _inventory = null!;
    private SpriteResourcesService _sprites = null!;
    private LootboxService _lootboxes = null!;
    private TimerView _timeView = null!;
    private Image _eventButtonIcon = null!;
    private bool _isPlayerSettled;

    protected TService Service { get; private set; } = null!;

    protected TModel? Model { get; private set; }

    /// <summary>Tells the season.</summary>
    protected Image Badge { get; private set; } = null!;

    [Inject]
    public void Construct(
        IViewController views, TInventory inventory, TService service, SpriteResourcesService sprites, LootboxService lootboxes, GameEventStage stage)
    {
        (_inventory, Service, _sprites, _lootboxes) = (inventory, service, sprites, lootboxes);
        // The model is read at the click, so the window opens for the event that runs then;
        // without one the click does nothing.
        Node.Need<Button>().Click.Add(() =>
        {
            if (Model is { } model)
            {
                views.ShowView(WindowOf(model), new GameEventWindowData(model.Id));
            }
        });
        Life.Add(service.GameEventsUpdated.Merge(service.GameDataUpdated).Subscribe(_ => HandleModelUpdate()));
        Life.Add(Disposable.Create(Unsubscribe));
        // The service's streams tell of changes only, so an event that is already running has to
        // be picked up here.
        HandleModelUpdate();
        Life.Add(stage.PlayerSettled.Subscribe(isSettled =>
        {
            _isPlayerSettled = isSettled;
            UpdateActivity();
        }));
    }

    /// <summary>What the picture on the button promises; nothing leaves the season's own.</summary>
    protected virtual RewardItem[] GetGameEventRewards() => Model is { } model ? Service.GetGameEventRewards(model.Id) : [];

    /// <summary>
    /// The type is shown with a GameEventWindowData, so a window named by an override has to take
    /// that input.
    /// </summary>
    protected virtual Type WindowOf(TModel model) => typeof(TWindow);

    /// <summary>Another event of the kind runs, or none.</summary>
    protected virtual void OnModelChanged()
    {
    }

    /// <summary>A round button with the time left below it.</summary>
    /// <param name="dress">Gives it a picture.</param>
    /// <param name="look">The slab.</param>
    /// <param name="calls">The badges of the event.</param>
    protected Node Build(EventDress dress, ButtonLook look, params IngameNotificationType[] calls)
    {
        _timeView = new TimerView();
        _timeView.Frame = Kit.TimeTag(_timeView);
        var button = Kit.RoundButton(look, $"Events/{dress.Name}/icon", 126).Holding(
            dress.Icon("icon", 66).TopLeft(-12, -12).Out(out Image badge),
            _timeView.Frame);
        // Relies on Kit.RoundButton naming its picture Icon. HandleModelUpdate later changes the
        // sprite of this same image.
        _eventButtonIcon = button.Find("Icon")!.Need<Image>();
        _eventButtonIcon.Node.Sized(88, 88);
        Badge = badge;
        var mark = Kit.Badge().Sized(54, 54).TopRight(-8, -6);
        // Adding this component to the button makes the button its Node, on which Construct looks
        // for the Button.
        return button.Holding(mark).With(new IngameNotificationGroupView(calls) { Icon = mark }, this, new FXCurrencyHolder(CurrencyType.Ticket));
    }

    private void HandleModelUpdate()
    {
        // Ends the binding to the former timer before the view gets another. The same TimerView is
        // disposed and initialised again at each update.
        Unsubscribe();
        // Only the first model counts. With an empty inventory Model becomes null, which hides the
        // button below.
        Model = _inventory.Models is [var first, ..] ? first : null;
        if (Model is { } model)
        {
            _timeView.Initialize(model.GetRealTimeTimer);
            _timeView.UpdateTimerText(model.RemainSecondsToEndEvent);
            // If no picture is found the present one stays, at first the one set in Build.
            _eventButtonIcon.Sprite = FindIcon() ?? _eventButtonIcon.Sprite;
        }

        UpdateActivity();
        OnModelChanged();
    }

    private void UpdateActivity() => Node.SetActive(Model is not null && _isPlayerSettled);

    /// <summary>Clothes are what a chest is opened for.</summary>
    private Sprite? FindIcon()
    {
        var rewards = GetGameEventRewards();
        // A chest goes before its place in the list: for a currency followed by a chest, the icon
        // is the chest's first avatar item, or the chest itself if it lists none. Without a chest,
        // or if the first one has no id, the first reward decides.
        if (Array.Find(rewards, reward => reward.RewardType == RewardTypes.Lootbox) is { RewardId: { } chest })
        {
            return _lootboxes.GetAllItemIdsOrDefault(RewardTypes.AvatarItem, chest).FirstOrDefault() is { } cloth
                ? _sprites.GetSprite(SpriteResourcesService.AvatarItemsIcons + cloth)
                : _sprites.GetRewardSprite(RewardTypes.Lootbox, chest);
        }

        return rewards is [{ RewardId: { } id } reward, ..] ? _sprites.GetRewardSprite(reward.RewardType, id) : null;
    }

    private void Unsubscribe() => _timeView.Dispose();
}
