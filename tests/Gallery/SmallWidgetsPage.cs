/*
 * Lays out small interface parts in rows on one page and gives them sample values. The helpers
 * build nodes and hand out, through out parameters, the views that need a value later.
 * KitStage.Show then puts the rows on the stage and returns the container, and only after that are
 * the views filled. The dots and rewards are made from templates of that container, so their rows
 * go in empty.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Texts;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Gallery;

/// <summary>Tabs, switches, rows of stars, times and the icons that move by themselves.</summary>
internal sealed class SmallWidgetsPage : IGalleryPage
{
    public string Name => "small-widgets";

    public void Build(Stage stage)
    {
        var tabs = Kit.Row(20).AcrossTop(130, 60, 30).With(new ToggleButtonsGroup());
        var dots = Kit.Row(20).AcrossTop(96, 220, 30);
        var rewards = Kit.Column(16).AcrossTop(430, 1500, 80);
        var pinned = Pinned(out var pin, out var bar);
        var game = KitStage.Show(
            stage, tabs, dots, Switches().AcrossTop(120, 350, 30),
            Stars(out var stars, out var notes).AcrossTop(220, 520, 30),
            Icons(out var arrow).AcrossTop(140, 790, 30),
            Times(out var hours, out var seconds).AcrossTop(90, 980, 30),
            pinned.AcrossTop(70, 1270, 80), rewards);
        ShowTabs(tabs);
        ShowDots(game.Resolve<Templates>(), dots);
        ShowRewards(game.Resolve<Templates>(), rewards);
        stars.UpdateView(3);
        notes.UpdateView(4);
        arrow.SetPlayState(true);
        // 3600 * 5 + 60 * 12 is 18,720 seconds, or 5 hours and 12 minutes. The next line binds a
        // TimeSpan instead of a float: 339 seconds, or 5 minutes and 39 seconds.
        hours.Bind(new ReactiveProperty<float>((3600 * 5) + (60 * 12)));
        seconds.Bind(new ReactiveProperty<TimeSpan>(TimeSpan.FromSeconds(339)));
        // The pin is tied to the bar before the bar gets its value. Its label is a text of its
        // own, so "72%" and 0.72 must be changed together.
        pin.Initialize(bar, "72%");
        bar.UpdatePercent(0.72f);
    }

    private static void ShowTabs(Node row)
    {
        // The tabs join the row, which carries the toggle group, before one is activated. Together
        // they show a plain, an active and an unavailable tab.
        row.Holding(Kit.Tab("Music", out _), Kit.Tab("Crew", out var crew), Kit.Tab("Gear", out var gear));
        crew.Activate();
        gear.IsAvailable = false;
    }

    private static void ShowDots(Templates templates, Node row)
    {
        // ToArray makes the four dots once. A lazy query would instantiate new ones each time it
        // was enumerated.
        var dots = Enumerable.Range(0, 4).Select(_ => templates.Instantiate("Prefabs/Views/AvatarTypeDotView", row).Need<AvatarTypeDotView>()).ToArray();
        _ = new SingleSelectableButtonsGroup<AvatarTypeDotView>(dots, defaultIndex: 2);
    }

    /// <summary>
    /// One switch and one check box are turned on by SwitchedOn, while their twins stay as built,
    /// so both states are seen.
    /// </summary>
    private static Node Switches() => Kit.Row(40).Holding(Kit.Switch(out var sound), Kit.Switch(out _), Kit.CheckBox(out var agreed), Kit.CheckBox(out _))
        .With(new SwitchedOn(sound, agreed));

    private static Node Stars(out StarsView stars, out NotesView notes) => Kit.Column(20).Holding(
        Kit.Row(14).Sized(600, 80).With(stars = new StarsView(5)),
        Kit.Panel(Surface.Inset).Sized(560, 96).Holding(Kit.Row(14).Fill(10).With(notes = new NotesView(6))));

    private static Node Icons(out IconArrowView arrow) => Kit.Row(70).Holding(
        new Node("Cell").Sized(110, 110).Holding(Kit.Icon("ui/arrow_up_green", 110).With(arrow = new IconArrowView())),
        Kit.Icon("ui/check", 110).With(new IconCheckView()),
        Kit.Badge("3"));

    private static Node Times(out TimeView hours, out TimeView seconds) => Kit.Row(60).Holding(
        Kit.TimeTag(out hours), Kit.TimeTag(out seconds));

    private static Node Pinned(out ProgressBarPinView pin, out ProgressView bar) =>
        Kit.PercentBar("coral", out bar).Holding(Kit.ProgressPin(out pin));

    private static void ShowRewards(Templates templates, Node column)
    {
        // The L on the first amount makes the amounts long, and 40 and 1200 are widened to match.
        foreach (var (currency, amount, label) in new[] { (CurrencyType.Cash, 74_500_000L, "Royalties"), (CurrencyType.Hard, 40, "Daily gift"), (CurrencyType.Talent, 1200, "Rehearsal") })
        {
            templates.Instantiate("Prefabs/Views/RewardView", column).Need<RewardView>().UpdateView(Art.Of(currency), currency, new Currency(amount), label);
        }
    }

    private sealed class SwitchedOn(params Toggle[] toggles) : Component
    {
        /// <summary>
        /// Waits for the component's start, so the toggles are not set while the row is still being
        /// put together.
        /// </summary>
        protected override void OnStarted() => Array.ForEach(toggles, toggle => toggle.IsOn = true);
    }
}
