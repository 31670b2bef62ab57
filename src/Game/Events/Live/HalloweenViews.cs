/*
 * Draws the Halloween event: a window with week tabs, the task rows and week cards inside it, a
 * pop-up that sells the pass, and the button that belongs to the window. Static Template methods
 * build the nodes and fill the view's fields through out arguments, so they must run before
 * Construct or any method that touches those fields. The window's Spawn takes rows and cards from
 * the pool and hands them ids; after that they look up their model and refresh themselves from
 * signals. The window's pass button opens the pop-up, and a purchase signal makes the unpaid rows
 * update. Pooled views must drop their subscriptions and bindings in OnDespawn, since the same
 * objects are used again.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>A tab for each week, with its tasks below its own reward.</summary>
public sealed class GameEventHalloweenWindowPresenter
    : BaseGameEventWindowPresenter<GameEventHalloweenInventory, GameEventHalloweenService, GameEventHalloweenModel, GameEventHalloweenSettings>
{
    /// <summary>
    /// Sets the number of tabs, panels, containers and labels that Template builds. Spawn cuts the
    /// week ids to the same number, so that its index stays within the arrays; a fourth week would
    /// get no tab.
    /// </summary>
    private const int WeeksAtMost = 3;
    private const float RulesHeight = 46;
    private const float TabHeight = 116;
    private const float WeekHeight = 190;

    /// <summary>
    /// Holds one subscription at a time: a new one disposes the one before, so showing the window
    /// again doesn't leave two countdowns running.
    /// </summary>
    private readonly SerialDisposable _countdown = new();
    private readonly List<HalloweenGameEventTaskView> _rows = [];
    private readonly List<HalloweenWeekView> _weekViews = [];
    /// <summary>
    /// Filled by Week while the template is built and read by Spawn. Index i stands for the same
    /// week here, in _weeksContainers and in _weeksLabels.
    /// </summary>
    private readonly Node[] _tasksListContainers = new Node[WeeksAtMost];
    private readonly Node[] _weeksContainers = new Node[WeeksAtMost];
    private readonly LocalizationText[] _weeksLabels = new LocalizationText[WeeksAtMost];
    private ToggleGroupHandler _toggleGroup = null!;
    private LocalizationText _timerNextUnlock = null!;
    private Button _buttonShowPurchase = null!;

    /// <summary>
    /// Needs the button from Template. The handler is added once and reads Model at the click, so
    /// it serves whichever event the window shows then.
    /// </summary>
    [Inject]
    public void Construct(StoreItemSettingsRegistry shop)
    {
        Life.Add(_countdown);
        _buttonShowPurchase.Click.Add(() =>
        {
            // The pass is the shop item whose ItemId equals the event's id. Without a model or
            // such an item the click does nothing.
            if (Model is { } model && Array.Find(shop.GetItems(), item => item.ItemId == model.Id) is { } pass)
            {
                // Whether the pass is bought is asked at the click, and the pop-up works with that
                // answer until it is shown again.
                ViewController.ShowView<HalloweenEventPassWindowPresenter, HalloweenEventPassWindowPresenter.Data>(
                    new HalloweenEventPassWindowPresenter.Data(pass, Service.IsPassPurchased(model.Id), model));
            }
        });
    }

    public override void Show(GameEventWindowData data)
    {
        base.Show(data);
        if (Model is not { } model)
        {
            return;
        }

        // Labels every tab, also one whose week Spawn leaves empty. Index 0 becomes week 1.
        for (var i = 0; i < WeeksAtMost; i++)
        {
            _weeksLabels[i].SetFormat("eventWeek", i + 1);
        }

        // The event's own countdown only serves as a clock here: its value is ignored, and each
        // tick works out the time to the next task anew.
        _countdown.Disposable = model.GameEventTimeLeft.Subscribe(_ => ShowNextUnlock(model));
        _toggleGroup.SelectIndex(0);
    }

    protected override void Reset()
    {
        base.Reset();
        // Assigning null ends the running subscription but keeps the holder usable for the next
        // Show; disposing the holder itself would not.
        _countdown.Disposable = null;
    }

    /// <summary>
    /// Fills the containers that Template made. Needs a model, as Model is read without a check.
    /// </summary>
    protected override void Spawn()
    {
        var model = Model!;
        // The index is given before the settings are looked up. If the second of three weeks has
        // no settings, its tab stays empty and the third still lands in the third tab, below the
        // right label.
        foreach (var (weekId, i) in model.GetWeeksIds().Take(WeeksAtMost).Select((id, i) => (id, i)))
        {
            if (Service.GetWeekSettings(weekId) is not { } week)
            {
                continue;
            }

            // The rows appear in the order that Interleave returns, since each one is spawned into
            // the same column in turn.
            foreach (var taskId in GameEventHalloweenService.Interleave(week))
            {
                var row = Pool.Spawn<HalloweenGameEventTaskView>(_tasksListContainers[i]);
                row.Initialize(taskId, model.Id);
                _rows.Add(row);
            }

            var view = Pool.Spawn<HalloweenWeekView>(_weeksContainers[i]);
            view.Initialize(weekId, model.Id);
            _weekViews.Add(view);
        }
    }

    protected override void Despawn()
    {
        Pool.DespawnAll(_rows);
        Pool.DespawnAll(_weekViews);
    }

    /// <summary>
    /// Shows the time until the next task opens. An empty id means that no locked task is left; it
    /// counts as 0 seconds, which hides the text.
    /// </summary>
    private void ShowNextUnlock(GameEventHalloweenModel model)
    {
        var next = model.GetNextLockedTaskId();
        var left = next.Length > 0 ? model.GetTimeLeftToUnlockTask(next) : 0;
        _timerNextUnlock.Node.SetActive(left > 0);
        if (left > 0)
        {
            // Formats twice: the seconds become a short time in the localized time format, and
            // that goes into the "nextTaskIn" text. With 5400 left, the time put in is one hour
            // and a half.
            _timerNextUnlock.SetCustom(texts => string.Format(
                CultureInfo.InvariantCulture, texts.GetText("nextTaskIn"), TimeSpan.FromSeconds(left).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        }
    }

    [Template]
    private static Node Template()
    {
        var (view, dress) = (new GameEventHalloweenWindowPresenter(), EventDress.Halloween);
        var tabs = Kit.Row(16).Named("Tabs");
        var weeks = new Node("Weeks");
        // Parallel arrays: toggle i opens panel i, so both must be filled in the same turn of the
        // loop.
        var (toggles, panels) = (new Toggle[WeeksAtMost], new PanelBase?[WeeksAtMost]);
        for (var i = 0; i < WeeksAtMost; i++)
        {
            tabs.Holding(Tab(out toggles[i], out view._weeksLabels[i]));
            weeks.Holding(view.Week(i, out panels[i]));
        }

        // Everything below the scene and the way is placed from here. The rules take 46, the tabs
        // start at top + 54 and end at top + 170, and the weeks start at top + 180, which leaves a
        // gap of 10. A changed height constant moves what lies below it.
        const float top = SceneHeight + WayHeight + 24;
        return Kit.PopUp(dress.Frame(
            1940,
            view.Scene(dress).AcrossTop(SceneHeight),
            view.Way(dress, out _).AcrossTop(WayHeight, SceneHeight + 16).Holding(
                Kit.Text(TextLook.Note.Left).Fill(100, 100, 400, 16).Out(out view._timerNextUnlock),
                Kit.Button(ButtonLook.Gold, "eventPass", "Events/Halloween/pass").Sized(370, 100).TopRight(0, -6).Named("ShowPass").Out(out view._buttonShowPurchase)),
            Kit.Text(TextLook.Body, dress.Text("Rules")).AcrossTop(RulesHeight, top),
            tabs.AcrossTop(TabHeight, top + RulesHeight + 8),
            weeks.Fill(0, 0, 0, top + RulesHeight + TabHeight + 18)))
            .With(view, view._toggleGroup = new ToggleGroupHandler(toggles, panels));
    }

    /// <summary>
    /// The gold picture lies over the plum one and starts asleep. As the toggle's Mark it is what
    /// tells the chosen tab from the others.
    /// </summary>
    private static Node Tab(out Toggle toggle, out LocalizationText label)
    {
        var light = Kit.Picture("ui/button_gold").Fill().Asleep();
        return Kit.Picture("ui/button_plum").Named("Tab").Sized(300, 112).With(new TouchArea(), toggle = new Toggle { Mark = light })
            .Holding(light, Kit.Text(TextLook.Button.Sized(40)).Fill(20, 24, 20, 12).Out(out label));
    }

    /// <summary>
    /// Builds one week: its card on top and a scrolled task list from 200 down, which is the card's
    /// 190 and a gap of 10. It is an instance method because it stores both containers for Spawn.
    /// </summary>
    private Node Week(int index, out PanelBase? panel)
    {
        var tasks = _tasksListContainers[index] = Kit.Column(12, 4);
        tasks.Need<ColumnLayout>().Stretch = true;
        var card = _weeksContainers[index] = Kit.Column().Named("Week");
        card.Need<ColumnLayout>().Stretch = true;
        // Starts asleep, so that a week stays hidden until its panel is shown. The panel sits on
        // the outer node and switches this inner one.
        var week = new Node($"Week{index + 1}").Fill().Asleep().Holding(card.AcrossTop(WeekHeight), new Node("List").Fill(0, 0, 0, WeekHeight + 10).Holding(Kit.Scroll(tasks)));
        panel = new WeekPanel(week);
        return new Node("Panel").Fill().With(panel).Holding(week);
    }
}

/// <summary>Shows and hides a week.</summary>
public sealed class WeekPanel(Node week) : PanelBase
{
    public override void Show()
    {
        base.Show();
        week.SetActive(true);
    }

    public override void Hide()
    {
        base.Hide();
        week.SetActive(false);
    }
}

/// <summary>Tells tasks of the pass apart, and what is missing for them.</summary>
public sealed class HalloweenGameEventTaskView : BaseGameEventTaskView<GameEventHalloweenInventory, GameEventHalloweenSettings, GameEventHalloweenModel>
{
    /// <summary>
    /// Filled only while the task is unpaid. UpdateView can run many times, and each run replaces
    /// the subscription instead of adding another.
    /// </summary>
    private readonly SerialDisposable _passPurchase = new();
    private SignalBus _signals = null!;
    private Image _background = null!;
    private Node _additional = null!;
    private Node _unpaid = null!;

    protected override CurrencyType? ExcludedCurrency => CurrencyType.Ticket;

    /// <summary>
    /// An unpaid task can't be collected even when the base class would allow it. The model is read
    /// only after the base has agreed.
    /// </summary>
    protected override bool CanCollect => base.CanCollect && !EventModel!.IsTaskUnpaid(TaskId);

    [Inject]
    public void Construct(SignalBus signals)
    {
        _signals = signals;
        Life.Add(_passPurchase);
    }

    /// <summary>
    /// Sets the row from two separate answers. Being additional chooses the background and the pass
    /// icon; being unpaid decides about the cover and the wait for a purchase. A row can so keep
    /// the look of the pass after the pass is bought.
    /// </summary>
    public override void UpdateView()
    {
        base.UpdateView();
        if (EventModel is not { } model)
        {
            return;
        }

        var isAdditional = model.IsTaskAdditional(TaskId);
        var isUnpaid = model.IsTaskUnpaid(TaskId);
        _background.Sprite = EventDress.Halloween.Picture(isAdditional ? "row_pass" : "row");
        _additional.SetActive(isAdditional);
        // A task that is both unpaid and locked doesn't get the cover; it appears once the task is
        // open and the row updates.
        _unpaid.SetActive(isUnpaid && !model.IsTaskLocked(TaskId));
        // Waits for an event pass bought under this event's id and then runs UpdateView again. If
        // the task is paid by then, that run sets null here and the waiting ends.
        _passPurchase.Disposable = isUnpaid
            ? _signals.GetStream<GameSignals.ShopItemPurchased>()
                .Where(bought => bought.StoreType == StoreTypes.EventPass && bought.Id == EventId)
                .Subscribe(_ => UpdateView())
            : null;
    }

    public override void OnDespawn(Node? parent)
    {
        // Without this a row lying in the pool would go on reacting to purchases for its former
        // task.
        _passPurchase.Disposable = null;
        base.OnDespawn(parent);
    }

    /// <summary>
    /// The pass icon and the cover both start asleep; UpdateView decides which of them to wake.
    /// </summary>
    [Template]
    private static Node Template()
    {
        var view = new HalloweenGameEventTaskView();
        return view.Row(EventDress.Halloween.Bar, out view._background).Holding(
            EventDress.Halloween.Icon("pass", 84).BottomRight(-4, -2).Asleep().Out(out view._additional),
            Kit.Picture("ui/rounded", Palette.Night).Named("Unpaid").Sized(640, 96).BottomLeft(28, 14).Asleep().Out(out view._unpaid).Holding(
                EventDress.Halloween.Icon("pass", 92).Left(20),
                Kit.Text(TextLook.Number, "needsPass").Fill(128, 10, 24, 10)));
    }
}

/// <summary>How much of a week is done, and what all of it earns.</summary>
public sealed class HalloweenWeekView : BasePoolable
{
    private readonly SerialDisposable _following = new();
    private readonly List<CurrencyView> _rewards = [];
    private SignalBus _signals = null!;
    private GameEventHalloweenInventory _inventory = null!;
    private GameEventHalloweenService _service = null!;
    private SpriteResourcesService _sprites = null!;
    private AvatarService _avatar = null!;
    private GeneralPool _pool = null!;
    private Label _count = null!;
    private ProgressView _progress = null!;
    private CollectGameEventWeekRewardButtonCommand _collect = null!;
    private Node _collected = null!;
    private Image _avatarIcon = null!;
    private TextHintButtonCommand _avatarHint = null!;
    private Node _rewardsHolder = null!;
    /// <summary>
    /// Set by Initialize and read later by Refresh and by the callback given to the currency views,
    /// so both follow the week that the card shows now.
    /// </summary>
    private string _weekId = "";

    [Inject]
    public void Construct(
        SignalBus signals, GameEventHalloweenInventory inventory, GameEventHalloweenService service, SpriteResourcesService sprites, AvatarService avatar, GeneralPool pool)
    {
        (_signals, _inventory, _service, _sprites, _avatar, _pool) = (signals, inventory, service, sprites, avatar, pool);
        Life.Add(_following);
    }

    /// <summary>
    /// Ties the card to a week. The id is stored first because ShowRewards and Refresh read it from
    /// the field. For an unknown event it stops there, with nothing bound or followed.
    /// </summary>
    public void Initialize(string weekId, string eventId)
    {
        _weekId = weekId;
        if (_inventory.GetModelById(eventId) is not { } model)
        {
            return;
        }

        _collect.Bind(weekId, eventId);
        ShowRewards();
        // Any of the three signals leads to a full refresh, whichever task or week it was about,
        // so the contents of the signals are dropped. The prepended value makes the first Refresh
        // run at once, without waiting for a signal.
        _following.Disposable = Observable.Merge(
                _signals.GetStream<GameEventsSignals.TaskRewardCollected>().AsUnitObservable(),
                _signals.GetStream<GameEventsSignals.TaskProgressCompleted>().AsUnitObservable(),
                _signals.GetStream<GameEventsSignals.WeekRewardCollected>().AsUnitObservable())
            .Prepend(Unit.Default)
            .Subscribe(_ => Refresh(model));
    }

    /// <summary>
    /// Takes back what Initialize did. The currency views came from the pool on their own, so they
    /// are returned on their own before the card goes.
    /// </summary>
    public override void OnDespawn(Node? parent)
    {
        _following.Disposable = null;
        _collect.Unbind();
        _pool.DespawnAll(_rewards);
        base.OnDespawn(parent);
    }

    /// <summary>
    /// Picks one of three looks. A complete week shows the bar and the check mark, a week that can
    /// be collected shows the button in place of the bar, and any other shows only the bar. With 4
    /// of 10 tasks done the count reads "4/10".
    /// </summary>
    private void Refresh(GameEventHalloweenModel model)
    {
        var isComplete = model.IsWeekComplete(_weekId);
        _count.Text = $"{model.GetWeekCompletedTasksCount(_weekId)}/{model.GetWeekTasksTotalCount(_weekId)}";
        _progress.UpdatePercent(model.WeekProgress(_weekId));
        var isReady = !isComplete && model.CanCollectWeekReward(_weekId);
        _collect.Node.SetActive(isReady);
        _progress.Node.SetActive(!isReady);
        _collected.SetActive(isComplete);
    }

    /// <summary>
    /// Shows either one avatar item or a row of currencies, never both. Views from an earlier call
    /// go back to the pool first, so that a second Initialize doesn't double them.
    /// </summary>
    private void ShowRewards()
    {
        _pool.DespawnAll(_rewards);
        var rewards = _service.GetWeekRewards(_weekId);
        var cloth = Array.Find(rewards, reward => reward.RewardType == RewardTypes.AvatarItem)?.RewardId;
        _avatarIcon.Node.SetActive(cloth is not null);
        _rewardsHolder.SetActive(cloth is null);
        if (cloth is not null)
        {
            _avatarIcon.Sprite = _sprites.GetRewardSprite(RewardTypes.AvatarItem, cloth);
            // Without settings for the item its picture is still shown, but the hint isn't filled.
            if (_avatar.GetItemSettings(cloth) is { } item)
            {
                _avatarHint.InitializeAvatarItem(item, _avatar.GetRespectPoints(item));
            }

            // An avatar item takes the whole place: currencies in the same week reward aren't
            // listed on the card.
            return;
        }

        // Rewards that are neither an avatar item nor a currency get no view here.
        foreach (var reward in rewards.Where(reward => reward.RewardType == RewardTypes.Currency))
        {
            var view = _pool.Spawn<CurrencyView>(_rewardsHolder);
            view.Initialize(reward.RewardId.ToEnum(CurrencyType.Nope), reward.RewardGain.ToDouble());
            view.Follow(() => _service.GetWeekRewards(_weekId));
            _rewards.Add(view);
        }
    }

    [Template]
    private static Node Template()
    {
        // The commands are created together with the view because the nodes below attach them;
        // Initialize and ShowRewards fill them later.
        var view = new HalloweenWeekView { _collect = new CollectGameEventWeekRewardButtonCommand(), _avatarHint = new TextHintButtonCommand() };
        var row = Kit.ListRow(180, Surface.CardDark).With(view).Holding(
            Kit.Text(TextLook.Heading.Left.Sized(42), "wholeWeek").Fill(36, 108, 260, 12),
            Kit.PercentBar(EventDress.Halloween.Bar, out view._progress).Fill(36, 36, 260, 90).Holding(Kit.Value(TextLook.SmallNumber).Fill(20, 2, 20, 2).Out(out view._count)),
            Kit.Button(ButtonLook.Lime, "collect").Sized(330, 96).BottomLeft(30, 10).Named("CollectWeek").With(view._collect).Asleep(),
            Kit.Icon(size: 150).Right(40, 4).Out(out view._avatarIcon),
            Kit.Row(8).Named("Rewards").Sized(230, 220).Right(10, 4).Out(out view._rewardsHolder),
            Kit.Icon("ui/check", 92).BottomRight(16, 14).With(new IconCheckView()).Asleep().Out(out view._collected));
        // The holder is laid out at 230 by 220 and drawn at 161 by 154.
        view._rewardsHolder.LocalScale = new(0.7f);
        // The icon must take touches, as the button with the hint is put on it in the next step.
        view._avatarIcon.Raycast = true;
        view._avatarIcon.Node.With(new Button(), view._avatarHint);
        return row;
    }
}

/// <summary>Sells the pass that opens the additional tasks.</summary>
public sealed class HalloweenEventPassWindowPresenter : AnimatedPopUpWithInputView<HalloweenEventPassWindowPresenter.Data>
{
    private ButtonWithPriceView _price = null!;
    private PurchaseItemButtonCommand _purchase = null!;
    private Node _purchased = null!;
    /// <summary>
    /// The shop id of the pass on offer. Null while nothing is being sold, which includes a pop-up
    /// opened for a pass already bought.
    /// </summary>
    private string? _soldId;

    [Inject]
    public void Construct(GameEventHalloweenService service, IViewController views, StoreItemSettingsRegistry shop)
    {
        // Closes the pop-up when an update leaves no event active, so that it doesn't outlive the
        // event it sells for.
        Life.Add(service.GameEventsUpdated.Where(_ => !service.IsAnyEventActive()).Subscribe(_ => views.HideView(this)));
        // Reloaded game data can bring new settings for the pass. It is looked up again by its id
        // and bound anew; when the shop finds none, the old binding stays.
        Life.Add(SignalBus.GetStream<ProgressSignals.GameDataLoaded>().Select(_ => shop.GetById(_soldId)).Where(pass => pass is not null).Subscribe(pass => Sell(pass!)));
    }

    /// <summary>
    /// Shows either the price button or the "purchased" text. A bought pass is never bound, so the
    /// button has nothing to sell. The base is called last, when the content is already set.
    /// </summary>
    public override void Show(Data data)
    {
        _price.Node.SetActive(!data.Purchased);
        _purchased.SetActive(data.Purchased);
        if (!data.Purchased)
        {
            Sell(data.StoreSettings);
        }

        base.Show(data);
    }

    /// <summary>
    /// Waits for the end of the closing animation, so that the price stays readable while the
    /// window leaves.
    /// </summary>
    protected override void OnEndAnimatingHide()
    {
        _soldId = null;
        _price.Unbind();
        _purchase.Unbind();
        base.OnEndAnimatingHide();
    }

    /// <summary>
    /// Called by Show and again after a data reload. The price and the purchase must get the same
    /// pass, or the player would see one price and buy another item.
    /// </summary>
    private void Sell(StoreItemSettings pass)
    {
        _soldId = pass.Id;
        _price.BindToPrice(pass);
        _purchase.Bind(StoreTypes.EventPass, pass.Id);
    }

    [Template]
    private static Node Template()
    {
        var (view, dress) = (new HalloweenEventPassWindowPresenter { _purchase = new PurchaseItemButtonCommand() }, EventDress.Halloween);
        var frame = Kit.WindowFrame(
            "eventPassTitle",
            Kit.Icon("ui/rays", 620).Top(-80).With(new TurningView()),
            dress.Icon("pass", 380).Top(30),
            Kit.Paragraph(TextLook.Body.Sized(42), "eventPassDescription").Sized(800, 60).Top(460),
            Kit.PriceButton(ButtonLook.Gold, "buyPass", out view._price, view._purchase).Sized(560, 180).Bottom(20),
            Kit.Text(TextLook.Heading.In(Palette.Lime), "purchased").AcrossBottom(90, 60).Asleep().Out(out view._purchased)).Sized(960, 1180).Center();
        // Replaces the picture of the common window frame with the event's own.
        frame.Need<Image>().Sprite = dress.Picture("window");
        return Kit.PopUp(frame).With(view);
    }

    /// <param name="StoreSettings">What the shop sells.</param>
    /// <param name="Purchased">There is nothing left to buy.</param>
    /// <param name="Model">Whose tasks it opens.</param>
    public sealed record Data(StoreItemSettings StoreSettings, bool Purchased, GameEventHalloweenModel Model);
}

/// <summary>
/// Adds no behaviour of its own: it fixes the base button's types, which include the window, and
/// its template passes the Halloween look and the three notification types to Build.
/// </summary>
public sealed class HalloweenGameEventButtonView
    : BaseGameEventButtonView<GameEventHalloweenInventory, GameEventHalloweenService, GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenWindowPresenter>
{
    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new HalloweenGameEventButtonView().Build(EventDress.Halloween, ButtonLook.Plum, IngameNotificationType.HalloweenTaskCompleted, IngameNotificationType.HalloweenGameEventCompleted, IngameNotificationType.GameEventSequenceTaskUnlocked);
}
