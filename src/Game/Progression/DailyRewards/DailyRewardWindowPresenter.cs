/*
 * Builds the pop-up around the calendar and locks its OK button while a reward can be collected.
 * Taking the reward happens in the calendar; the window only hears of it through StateUpdated.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Greets the player of a new day with the calendar. It stays until the reward is taken.</summary>
public sealed class DailyRewardWindowPresenter : AnimatedPopUpView
{
    private Button _ok = null!;

    /// <summary>
    /// StateUpdated fires on subscribing, so the button is right from the start, but _ok must have
    /// been set by the template before.
    /// </summary>
    [Inject]
    public void Construct(DailyRewardService dailyRewards) =>
        Life.Add(dailyRewards.StateUpdated.Subscribe(_ => _ok.Interactable = !dailyRewards.CanCollectReward));

    [Template]
    private static Node Template()
    {
        var view = new DailyRewardWindowPresenter();
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "dailyRewardTitle").Fill(60, 16, 60, 10),
            Kit.Text(TextLook.Body, "dailyRewardDescription", wrap: true).AcrossTop(100, 0, 20),
            DailyRewardPanel.Build().Top(120),
            Kit.Button(ButtonLook.Gold, "ok").Sized(460, 140).Bottom().With(new HideViewButtonCommand(), new WayOut()).Out(out view._ok));
        // The calendar is 1004 wide, which leaves 86 of the frame's 1090.
        return Kit.PopUp(frame.Sized(1090, 1200).Center()).With(view);
    }
}
