/*
 * Builds the casino's entry window and the two buttons that open it, one in the city and one at
 * the side of the level. The window follows the shared count of free attempts only while it is
 * shown, and swaps the count for a countdown when none are left. Each game's button reports the
 * visit and opens that game's window by its type name. Both entry buttons are tied to the casino
 * tutorial through TutorialUnlocksButton.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Casino;

/// <summary>The casino's doorstep: its games, and how many of today's free ones are left.</summary>
public sealed class QuibbyLandEntryPresenter : AnimatedPopUpView
{
    private readonly SerialDisposable _watch = new();
    private readonly TimerView _timer = new();
    private Node _available = null!;
    private Node _unavailable = null!;
    private LocalizationText _count = null!;
    private DailyFreeCasinoAttemptsService _attempts = null!;

    [Inject]
    public void Construct(DailyFreeCasinoAttemptsService attempts)
    {
        _attempts = attempts;
        Life.Add(_watch);
    }

    public override void Show()
    {
        base.Show();
        // The property sends its current count on subscription, so the labels are right as soon as
        // the window opens. With 3 left the count is visible; at 0 the timer takes its place.
        _watch.Disposable = _attempts.FreeAttemptsLeft.Subscribe(left =>
        {
            _available.SetActive(left > 0);
            _unavailable.SetActive(left <= 0);
            _count.SetFormat("casinoFreeGames", left);
        });
        // Writes the remaining time now instead of waiting for the next tick.
        _timer.UpdateTimerText(_attempts.TimeLeft.Value);
    }

    public override void Hide()
    {
        // Ends the subscription, so a hidden window isn't redrawn; the next Show starts a new one.
        _watch.Disposable = null;
        base.Hide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Bound once for the life of the window, unlike the count, which is followed anew on each
        // Show.
        _timer.Initialize(_attempts.CasinoGamesCooldown, LocalizationConstants.FREE_CASINO_ATTEMPTS_UNAVAILABLE_KEY);
    }

    [Template]
    private static Node Template()
    {
        var view = new QuibbyLandEntryPresenter();
        var frame = Kit.WindowFrame(
            "casinoTitle",
            Kit.Panel(Surface.InsetDark).AcrossTop(430).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.35f)).Sized(1200, 1200).Center().With(new TurningView()),
                Kit.Icon("Buildings/casino", 500).Center(0, -8)),
            Kit.Panel(Surface.Inset).AcrossTop(110, 450, 60).Holding(
                Kit.Text(TextLook.Name).Fill(20, 10, 20, 10).Out(out view._count).Out(out view._available),
                Kit.Value(TextLook.Name).Fill(20, 10, 20, 10).With(view._timer).Out(out view._unavailable)),
            Kit.Row(30).AcrossBottom(440).Holding(
                Game("slots", "slotsTitle", nameof(SlotMachineWindowPresenter)),
                Game("dice", "diceTitle", nameof(DiceShooterWindowPresenter))));
        return Kit.PopUp(frame.Sized(1000, 1250)).With(view);
    }

    /// <summary>
    /// The id does three jobs: it picks the icon, names the node and goes into the visit report.
    /// For slots these are minigames/slots, Openslots and slots.
    /// </summary>
    private static Node Game(string id, string titleKey, string window)
    {
        var slab = Kit.Panel(Surface.CardGold).Named("Slab").Fill().Holding(
            Kit.Icon($"minigames/{id}", 270).Top(26),
            Kit.Text(TextLook.Heading, titleKey).AcrossBottom(76, 34, 16));
        return new Node($"Open{id}") { Children = { slab }, Components = { new TouchArea(), new CustomButton { Slab = slab } } }.Sized(430, 420)
            .With(new SendVisitCasinoAnalyticsEventButtonCommand(id), new ShowViewButtonCommand(window));
    }

    /// <summary>The casino in the city. Before the label has made its name there is only a park.</summary>
    internal static Node Building()
    {
        var slab = new Node("Slab").Fill().Holding(
            Kit.Icon("Buildings/casino", 480).Fill(0, 50, 0, 0),
            Kit.Text(TextLook.Heading, "casinoTitle").AcrossBottom(64));
        // Kept in a variable because the tutorial component needs this very button.
        var button = new CustomButton { Slab = slab };
        return new Node("OpenCasinoButton") { Children = { slab } }.Sized(480, 450)
            .With(new TouchArea(), button, new ShowViewButtonCommand(nameof(QuibbyLandEntryPresenter)), new TutorialUnlocksButton(button, typeof(TutorialCasino)));
    }

    [Template($"{GameLevel.RightButtonsFolder}/11_Casino")]
    private static Node Button()
    {
        var button = Kit.RoundButton(ButtonLook.Coral, "minigames/slots", 126).Named("Casino").With(new ShowViewButtonCommand(nameof(QuibbyLandEntryPresenter)));
        // The badge's 0 is only a first text: FreeGamesBadge replaces it, and hides the badge at
        // zero. The button component is fetched with Need, since RoundButton has already made it.
        return button.Holding(Kit.Badge("0").Sized(52, 52).TopRight(-6, -6).Out(out Node badge))
            .With(new FreeGamesBadge(badge), new TutorialUnlocksButton(button.Need<CustomButton>(), typeof(TutorialCasino)));
    }
}
