/*
 * Shows the slot machine and keeps its controls in step with the state that SlotMachineService and
 * the daily free attempts hold. Template builds the nodes and fills the view's own widget fields,
 * Construct brings the services, and OnCreated wires the info button and the lever. Show then
 * subscribes to the services, and each change redraws the price, the free spins or the chest; Hide
 * drops those subscriptions. The window decides no outcome itself: the spin commands and the
 * effects controller do the rest.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Slots;

/// <summary>The slot machine with its chest, the price of the next spins and the odds.</summary>
public sealed class SlotMachineWindowPresenter : AnimatedPopUpView
{
    private const string ChancesInfoTextId = "chancesInfoTextId";

    private readonly SpinSlotsButtonCommand _spin = new();
    private readonly SpinSlotsButtonCommand _spinFree = new(1);
    private readonly ChangeSlotMachineMultiplierButtonCommand _multiplier = new();
    private readonly CustomActionButtonCommand _chancesInfo = new();
    /// <summary>
    /// Holds what is subscribed while the window is open. A new value disposes of the one before,
    /// so showing twice doesn't double the handlers, and Life ends the last one with the view.
    /// </summary>
    private readonly SerialDisposable _watch = new();
    private LocalizationText _multiplierText = null!;
    private LocalizationText _spinsLeftText = null!;
    private GamePriceButton _spinPrice = null!;
    private Engine.Drawing.CanvasGroup _controls = null!;
    private SlotMachineEffectsController _effects = null!;
    private GeneralSettings _general = null!;
    private SlotMachineService _slots = null!;
    private DailyFreeCasinoAttemptsService _attempts = null!;
    private IViewController _views = null!;
    private LocalizationService _texts = null!;

    /// <summary>
    /// Adds the spins that the machine gave to the daily ones: 2 and 1 make 3. A change of either
    /// therefore has to refresh whatever shows the sum.
    /// </summary>
    public int AllFreeSpinsCount => _slots.FreeSpinsEnabled.Value + _attempts.FreeAttemptsLeft.Value;

    [Inject]
    public void Construct(
        GeneralSettings general, SlotMachineService slots, DailyFreeCasinoAttemptsService attempts, IViewController views, LocalizationService texts)
    {
        (_general, _slots, _attempts, _views, _texts) = (general, slots, attempts, views, texts);
        Life.Add(_watch);
        // OnNext publishes the multiplier even though it is unchanged, which setting Value to an
        // equal number would not. An open window thus works out its price again from the settings
        // after game data has loaded.
        Life.Add(SignalBus.GetStream<ProgressSignals.GameDataLoaded>().Subscribe(_ => slots.SpinCountMultiplier.OnNext(slots.SpinCountMultiplier.Value)));
    }

    public override void Show()
    {
        base.Show();
        _effects.Init();
        _effects.Clear();
        // Comes after Init and Clear because the reactive properties send their current value on
        // subscribing, so the price and the buttons are drawn right here. ChestUpdated is a plain
        // subject and stays quiet until the chest is next emptied. The merged stream carries only
        // the one count that changed, so its value is ignored and the sum is read afresh.
        _watch.Disposable = Disposable.Combine(
            _slots.ChestUpdated.Subscribe(_ => _effects.UpdateChestViewAll()),
            _slots.SpinCountMultiplier.Subscribe(ShowMultiplier),
            _slots.FreeSpinsEnabled.Merge(_attempts.FreeAttemptsLeft).Subscribe(_ => ShowFreeSpins(AllFreeSpinsCount)),
            _effects.IsSpinning.Subscribe(isSpinning => _controls.Interactable = !isSpinning));
    }

    public override void Hide()
    {
        // Unsubscribes first, so that no later change of the services reaches the effects once
        // they are cleared.
        _watch.Disposable = null;
        _effects.Clear();
        base.Hide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The odds are worked out at each tap and not once here, because what a row pays can
        // change as managers reach their limit.
        _chancesInfo.Bind(() => _views.ShowView<TextInfoWindowPresenter, TextInfoWindowPresenter.Data>(new(TellChances())));
        // Lives as long as the view, not just while it is shown. The lookup relies on the effects
        // controller having a node named Lever.
        Life.Add(Stage.Pointers.Click(_effects.Node.Find("Lever")!).Subscribe(_ => PullLever()));
    }

    // The lever stands for the button in sight, with its price and its guards.
    private void PullLever() => (_spin.Node.ActiveSelf ? _spin : _spinFree).Button.Tap();

    private void ShowMultiplier(int multiplier)
    {
        // Asks for all the spins at once: at a price of 50 and a multiplier of 3 the button shows
        // 150. The command gets the same multiplier, so the price shown and the spins requested
        // must be changed together.
        _spinPrice.Bind(new PricePair(_general.SpinSlotsCurrencyType, new Currency(_general.SpinSlotsPrice) * multiplier));
        _spin.Bind(multiplier);
        _multiplierText.SetFormat("casinoMultiplier", multiplier);
    }

    /// <summary>
    /// Leaves exactly one of the two spin buttons active, which the lever relies on when it looks
    /// for the one to tap. A count of 0 brings back the paid button.
    /// </summary>
    private void ShowFreeSpins(int count)
    {
        _spinFree.Node.SetActive(count > 0);
        _spin.Node.SetActive(count <= 0);
        _spinsLeftText.SetFormat("casinoFreeLeft", count);

        // Free spins come one by one.
        _multiplier.ChangeInteractability(count <= 0);
    }

    /// <summary>The odds as the machine has them; rewards that come in several ways are told once.</summary>
    private string TellChances()
    {
        // Groups by what a row pays and not by the row, as GetPayout may turn several rows into
        // the same Talent. Type, id and amount must all be equal: two rows of 3% and 1.5% with the
        // same payout become one line of 4.5%. The likeliest comes first.
        var lines = from row in _slots.GetChances()
                    let payout = _slots.GetPayout(row.Reward)
                    group row.Chance by (payout.RewardType, payout.RewardId, payout.RewardAmount) into reward
                    let chance = reward.Sum()
                    orderby chance descending
                    select string.Create(CultureInfo.InvariantCulture, $"{chance:0.0%}   {Tell(reward.Key.RewardType, reward.Key.RewardId, reward.Key.RewardAmount)}");
        return string.Format(CultureInfo.InvariantCulture, _texts.GetText(ChancesInfoTextId), string.Join('\n', lines));
    }

    /// <summary>
    /// Cash goes through a text of its own because its amount counts incomes of the last song, not
    /// coins. The last arm takes every other type, and there the id is not shown.
    /// </summary>
    private string Tell(RewardTypes type, string id, double amount) => type switch
    {
        RewardTypes.Currency when id == nameof(CurrencyType.Cash) => string.Format(CultureInfo.InvariantCulture, _texts.GetText("chancesCash"), amount),
        RewardTypes.Currency => string.Create(CultureInfo.InvariantCulture, $"<sprite name={id}> {amount}"),
        RewardTypes.Manager => string.Format(CultureInfo.InvariantCulture, _texts.GetText("chancesManager"), _texts.GetText(id), amount),
        _ => string.Format(CultureInfo.InvariantCulture, _texts.GetText("chancesRespin"), amount),
    };

    [Template]
    private static Node Template()
    {
        // The view is made before its nodes, since the out arguments below write straight into its
        // fields.
        var view = new SlotMachineWindowPresenter();
        // Spin and SpinFree share one place. SpinFree starts asleep, and ShowFreeSpins picks
        // between them from then on.
        var controls = new Node("Controls").Sized(1000, 180).Bottom().With(view._controls = new Engine.Drawing.CanvasGroup()).Holding(
            Kit.Button(ButtonLook.Teal, Kit.Text(TextLook.Title).Fill(20, 26, 20, 14).Out(out view._multiplierText)).Named("Multiplier").Sized(250, 164).Left(40)
                .With(view._multiplier),
            Kit.PriceButton(ButtonLook.Lime, "slotsSpin", out view._spinPrice, view._spin).Named("Spin").Sized(630, 164).Right(40),
            Kit.Button(
                ButtonLook.Lime,
                Kit.Text(TextLook.Button, "slotsSpin").AcrossTop(64, 16, 24),
                Kit.Text(TextLook.SmallNumber).AcrossBottom(56, 28, 24).Out(out view._spinsLeftText)).Named("SpinFree").Sized(630, 164).Right(40).Asleep().With(view._spinFree));
        // Needs the finished controls, because the effects are built around the Spin node found
        // there by name.
        var machine = SlotMachineEffectsController.Build(controls.Find("Spin")!, out view._effects);
        return Kit.PopUp(new Node("Panel") { Components = { new Engine.Drawing.TouchArea() } }.Sized(1000, 1400).Holding(
                machine.Top(),
                controls,
                Kit.RoundButton(ButtonLook.Sky, "ui/info", 104).Named("Chances").TopLeft(8, 60).With(view._chancesInfo),
                Kit.CloseButton().TopRight(0, 60)))
            .With(view);
    }
}
