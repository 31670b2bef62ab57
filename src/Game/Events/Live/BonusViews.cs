/*
 * Shows events with bonuses: one window base with three dresses, the step marks on the bar, and
 * the button that opens the window. BaseBonusEventWindowPresenter spawns a mark per step and, on
 * each update from its base class, shows either the countdown to the next step or the price of
 * reaching it now. Collected steps refresh the marks, and the clock refreshes the countdown.
 * BonusFaces links a model's Face to its dress and window, and the button uses the same table, so
 * that its icon and window match.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>The window of an event with bonuses: the steps on the way, the bonus in force, and what the next one costs.</summary>
public abstract class BaseBonusEventWindowPresenter
    : BaseGameEventWindowPresenter<GameEventBonusInventory, GameEventBonusService, GameEventBonusModel, GameEventBonusSettings>
{
    /// <summary>
    /// GetPosition adds this to a mark's X, which moves the mark 5 units back along the bar.
    /// </summary>
    private const float MilestoneItemVerticalOffset = -5;

    private readonly List<BonusGameEventTaskView> _steps = [];
    private LocalizationText _getNextBonus = null!;
    private LocalizationText _currentBonus = null!;
    private LocalizationText _rules = null!;
    private LocalizationText _opensIn = null!;
    private GamePriceButton _nextBonusPrice = null!;
    private PurchaseBonusGameEventSkipButtonCommand _purchase = null!;
    private Node _tasksHolder = null!;
    private Node _nextBonusHolder = null!;

    /// <summary>
    /// A collected step changes the bonus in force, the next price and the marks, so all of them
    /// are refreshed, but only for the event on display.
    /// </summary>
    [Inject]
    public void FollowSteps(SignalBus signals) => Life.Add(signals.GetStream<GameEventsSignals.TaskRewardCollected>()
        .Where(collected => Model is not null && collected.GameEventId == Model.Id)
        .Subscribe(_ =>
        {
            // The flags are passed by hand because the overload without arguments is private to
            // the base class.
            UpdateMainEventReward(Service.IsGameEventRewarded(Model!.Id), Model.CanCollectMainReward);
            _steps.ForEach(step => step.UpdateStatus());
        }));

    /// <summary>
    /// Ticks matter only while the countdown is visible. When the step opens, UpdateNextBonus hides
    /// the countdown, and that also ends the updates from here.
    /// </summary>
    [Inject]
    public void FollowTheClock(SignalBus signals) => Life.Add(signals.GetStream<GameSignals.SecondPassed>()
        .Where(_ => Model is not null && _opensIn.Node.ActiveSelf)
        .Subscribe(_ => UpdateNextBonus(Model!)));

    public override void Show(GameEventWindowData data)
    {
        base.Show(data);
        // The base leaves Model null when the event isn't found, and then there are no rules to
        // show.
        if (Model is { } model)
        {
            _rules.SetFormat(
                $"{model.Id}{LabelsContainer.DESCRIPTION_KEY}",
                $"<sprite name={model.TargetCurrencyType}>{model.TargetProgress.ToAbbreviation(model.TargetCurrencyType)}");
        }
    }

    protected override void Spawn()
    {
        // Runs from the base class's Show, after Model is set, so Model can't be null here.
        foreach (var task in Model!.TasksSettings)
        {
            var step = Pool.Spawn<BonusGameEventTaskView>(_tasksHolder);
            step.Initialize(Model.Id, task.Id, GetPosition(task.GoalAmount / Model.TargetProgress.ToDouble(), _tasksHolder.Rect.Width));
            _steps.Add(step);
        }
    }

    protected override void Despawn() => Pool.DespawnAll(_steps);

    protected override void Reset()
    {
        base.Reset();
        _nextBonusPrice.Unbind();
        _purchase.Unbind();
    }

    /// <summary>
    /// The steps and the offer are there only while the goal is still ahead. If the whole way is
    /// paid but a step is still locked, canCollect is false, so they stay and the countdown is
    /// shown.
    /// </summary>
    protected override void UpdateMainEventReward(bool rewardCollected, bool canCollect)
    {
        base.UpdateMainEventReward(rewardCollected, canCollect);
        var isUnderWay = !rewardCollected && !canCollect;
        _tasksHolder.SetActive(isUnderWay);
        _nextBonusHolder.SetActive(isUnderWay);
        if (Model is { } model)
        {
            UpdateNextBonus(model);
            UpdateCurrentBonus(model);
        }
    }

    /// <summary>
    /// Each template calls this on a new instance before any injection, and it fills the fields
    /// that the other methods use. Tops are added up from the shared heights: rules at 386, the way
    /// at 540, the current bonus at 750. Changing SceneHeight moves all three.
    /// </summary>
    protected Node Build(EventDress dress)
    {
        // Has to exist before the price button below is built around it.
        _purchase = new PurchaseBonusGameEventSkipButtonCommand();
        return Kit.PopUp(dress.Frame(
            1420,
            Scene(dress).AcrossTop(SceneHeight),
            Kit.Text(TextLook.Body, wrap: true).AcrossTop(150, SceneHeight + 6, 20).Out(out _rules),
            Way(dress, out _tasksHolder).AcrossTop(WayHeight, SceneHeight + 160),
            Kit.Picture("ui/rounded", Palette.Violet).Named("CurrentBonus").Sized(560, 92).Top(SceneHeight + WayHeight + 180).Holding(
                Kit.Text(TextLook.Heading.In(Palette.Gold)).Fill(20, 4, 20, 4).Out(out _currentBonus)),
            new Node("NextBonus").AcrossBottom(300).Out(out _nextBonusHolder).Holding(
                Kit.Text(TextLook.Name).AcrossTop(64, 10).Out(out _getNextBonus),
                Kit.Text(TextLook.Heading).Sized(900, 120).Center().Asleep().Out(out _opensIn),
                Kit.PriceButton(ButtonLook.Gold, "skipToBonus", out _nextBonusPrice, _purchase).Sized(560, 180).Bottom(20)))).With(this);
    }

    /// <summary>
    /// A step's share of the goal becomes the same share of the bar's width: a goal of 300 out of
    /// 1200 on a bar 800 wide gives 200, less the offset, so 195.
    /// </summary>
    private static float GetPosition(double ratio, float width) => (float)(ratio * width) + MilestoneItemVerticalOffset;

    /// <summary>
    /// Sets the title, the price and the countdown together, so that they speak of the same step.
    /// Once all steps are done, next is null, the title announces the final bonus and the price
    /// goes by the whole target.
    /// </summary>
    private void UpdateNextBonus(GameEventBonusModel model)
    {
        var next = model.GetNextTaskSettings();
        if (next is null)
        {
            _getNextBonus.Id = LocalizationConstants.FINAL_BONUS_VALUE;
        }
        else
        {
            _getNextBonus.SetFormat(LocalizationConstants.NEXT_BONUS_VALUE_FORMAT, model.GetTaskBonusValue(next));
        }

        // Only what is missing is charged: a goal of 500 with 320 reached costs 180. With 600
        // reached it is held at zero and can't turn negative.
        var price = new PricePair(
            model.TargetCurrencyType, Currency.ClampMin((next is null ? model.TargetProgress : new Currency(next.GoalAmount)) - model.CurrentProgress, Currency.Zero));
        _nextBonusPrice.Bind(price, next?.Id);
        _purchase.Bind(model.Id, price);
        // Without a next step there is nothing to wait for, and 0 keeps the button visible.
        ShowOpening(next, next is null ? 0 : model.GetTimeLeftToUnlock(next));
    }

    /// <summary>
    /// The countdown takes the place of the title and the purchase button, so a step can't be
    /// bought before it opens. At exactly zero seconds it counts as open.
    /// </summary>
    private void ShowOpening(GameEventTasksSettings? next, long secondsLeft)
    {
        _opensIn.Node.SetActive(secondsLeft > 0);
        _purchase.Node.SetActive(secondsLeft <= 0);
        _getNextBonus.Node.SetActive(secondsLeft <= 0);
        if (next is not null && secondsLeft > 0)
        {
            // Read now and kept by the callback below, which then needs no Model.
            var bonus = Model!.GetTaskBonusValue(next);
            _opensIn.SetCustom(texts => string.Format(
                CultureInfo.InvariantCulture, texts.GetText("gameEventBonusOpensIn"), bonus, TimeSpan.FromSeconds(secondsLeft).ToShortFormat(texts.GetText(LabelsContainer.TIME_FORMAT_KEY))));
        }
    }

    private void UpdateCurrentBonus(GameEventBonusModel model)
    {
        var current = model.GetCurrentTaskSettings();
        // The parent is the violet plate from Build; hiding the text alone would leave an empty
        // plate before the first step is done.
        _currentBonus.Node.Parent!.SetActive(current is not null);
        if (current is not null)
        {
            _currentBonus.SetFormat(LocalizationConstants.CURRENT_BONUS_VALUE_FORMAT, model.GetTaskBonusValue(current));
        }
    }
}

/// <summary>
/// The three windows differ only in their dress. Each needs a type of its own, because views are
/// opened by type and BonusFaces maps a face to one.
/// </summary>
public sealed class BonusEventWindowPresenter : BaseBonusEventWindowPresenter
{
    [Template]
    private static Node Template() => new BonusEventWindowPresenter().Build(EventDress.Festival);
}

public sealed class ValentineBonusEventWindowPresenter : BaseBonusEventWindowPresenter
{
    [Template]
    private static Node Template() => new ValentineBonusEventWindowPresenter().Build(EventDress.Valentine);
}

public sealed class GoldspendingWindowPresenter : BaseBonusEventWindowPresenter
{
    [Template]
    private static Node Template() => new GoldspendingWindowPresenter().Build(EventDress.GoldRush);
}

/// <summary>Events with bonuses come several times a year, each with a face of its own.</summary>
public static class BonusFaces
{
    /// <summary>
    /// The first entry also serves models whose face isn't listed. A new window has to be added
    /// here, or its events open in the first one.
    /// </summary>
    private static readonly (EventDress Dress, Type Window)[] All =
    [
        (EventDress.Festival, typeof(BonusEventWindowPresenter)),
        (EventDress.Valentine, typeof(ValentineBonusEventWindowPresenter)),
        (EventDress.GoldRush, typeof(GoldspendingWindowPresenter)),
    ];

    /// <summary>What tables may call them.</summary>
    public static IEnumerable<string> Names => All.Select(face => face.Dress.Name);

    internal static Type WindowOf(GameEventBonusModel model) => Of(model).Window;

    internal static EventDress DressOf(GameEventBonusModel model) => Of(model).Dress;

    /// <summary>
    /// Find gives a default pair with a null Dress when no name matches; the pattern catches that
    /// and falls back to the first entry.
    /// </summary>
    private static (EventDress Dress, Type Window) Of(GameEventBonusModel model) =>
        Array.Find(All, face => face.Dress.Name == model.Face) is { Dress: not null } face ? face : All[0];
}

/// <summary>A step on the way, with the bonus that it brings.</summary>
public sealed class BonusGameEventTaskView : BaseMilestoneView<GameEventBonusService, GameEventBonusInventory>
{
    private const string BonusValueFormat = "gameEventBonusFormat";

    private LocalizationText _bonusText = null!;

    /// <summary>
    /// False as well when the event is no longer in the inventory, so the gold picture stays
    /// hidden.
    /// </summary>
    protected override bool IsReached() => Inventory.GetModelById(EventId)?.IsTaskComplete(TaskId) == true;

    /// <summary>
    /// If the event or the step can't be found, the text is left as it was.
    /// </summary>
    protected override void UpdateRewardStatus()
    {
        if (Inventory.GetModelById(EventId) is { } model && Service.GetTaskSettings(TaskId) is { } task)
        {
            _bonusText.SetFormat(BonusValueFormat, model.GetTaskBonusValue(task).ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>
    /// Both anchors sit at the left edge, halfway up, so the X that Initialize sets is measured
    /// from the start of the bar, as GetPosition assumes.
    /// </summary>
    [Template]
    private static Node Template()
    {
        var view = new BonusGameEventTaskView();
        var step = new Node("Step") { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f) }.Sized(110, 64).With(view).Holding(
            Kit.Picture("ui/white", Palette.Ink).Sized(6, 52).Center(),
            Kit.Picture("ui/round_grey").Sized(104, 108).Top(-98).Holding(
                Kit.Picture("ui/round_gold").Fill().Asleep().Out(out Image active),
                Kit.Text(TextLook.SmallNumber).Fill(6, 10, 6, 6).Out(out view._bonusText)));
        // A property can't be passed as an out argument, hence the local variable that is copied
        // here.
        view.ActiveImage = active;
        return step;
    }
}

public sealed class BonusGameEventButtonView
    : BaseGameEventButtonView<GameEventBonusInventory, GameEventBonusService, GameEventBonusModel, GameEventBonusSettings, BonusEventWindowPresenter>
{
    protected override Type WindowOf(GameEventBonusModel model) => BonusFaces.WindowOf(model);

    /// <summary>
    /// Replaces the festival icon from the template with that of the model's own dress. Without a
    /// model the last icon stays.
    /// </summary>
    protected override void OnModelChanged()
    {
        if (Model is { } model)
        {
            Badge.Sprite = BonusFaces.DressOf(model).Picture("icon");
        }
    }

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new BonusGameEventButtonView().Build(EventDress.Festival, ButtonLook.Gold, IngameNotificationType.BonusGameEventCompleted);
}
