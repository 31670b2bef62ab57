/*
 * Builds the nodes of a task row and fills the fields through which the rest of the class changes
 * them. Row has to run before Construct and Initialize, which use those fields without a check.
 * The Unlocked and Locked layouts share the same space, and UpdateView shows one of them.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Events.Live;

public abstract partial class BaseGameEventTaskView<TInventory, TSettings, TModel>
{
    /// <summary>
    /// The words leave 14 more than this free at the right, 250 in all, so a change here moves them
    /// too.
    /// </summary>
    private const float RewardsWidth = 236;

    /// <summary>What every task row has.</summary>
    /// <param name="bar">The colour of its progress.</param>
    /// <param name="background">The row itself.</param>
    /// <param name="below">Lies between the two.</param>
    protected Node Row(string bar, out Image background, params ReadOnlySpan<Node> below)
    {
        // Created before the tree, because the collect button below takes it as a component.
        _collectRewardButton = new CollectGameEventTaskRewardButtonCommand();
        _rewardsHolder = new Node("Rewards") { Components = { new RowLayout { Spacing = 8, Align = new Vector2(0.5f) } } }.Sized(RewardsWidth, 220).Right(10, 4);
        _rewardsHolder.LocalScale = new Vector3(0.86f);
        var progress = Kit.PercentBar(bar, out _progressView).AcrossBottom(64, 28).Holding(Kit.Value(TextLook.SmallNumber).Fill(20, 2, 20, 2).Out(out _progressText));
        // What is put to sleep here stays hidden until the state calls for it: UpdateView and
        // SwitchElementsVisibility wake the lock, the collect button and the check, and Construct
        // decides about the cheat button.
        return Kit.ListRow(EventDress.RowHeight).Out(out background).With(this).Holding(below).Holding(
            _rewardsHolder,
            new Node("Words").Fill(36, 0, RewardsWidth + 14, 0).Holding(
                Kit.Text(TextLook.Name.Left).AcrossTop(54, 20).Out(out _labelText),
                new Node("Unlocked").Fill().Out(out _unlockedLayout).Holding(
                    Kit.Text(TextLook.Body.Left.Sized(34), wrap: true).AcrossTop(66, 72).Out(out _goalText),
                    progress.Out(out _progressGroup),
                    Kit.Button(ButtonLook.Lime, "collect").Sized(330, 92).BottomLeft(0, 12).Named("Collect").With(_collectRewardButton).Asleep()),
                new Node("Locked").Fill().Asleep().Out(out _lockedLayout).Holding(
                    Kit.Icon("ui/lock", 84).BottomLeft(0, 46),
                    Kit.Text(TextLook.Note.Left.Sized(36)).Fill(100, 56, 0, 120).Out(out _unlocksIn))),
            Kit.Icon("ui/check", 92).BottomRight(206, 16).Asleep().Out(out _rewardCollectedCheck),
            Kit.RoundButton(ButtonLook.Grey, "ui/bolt", 60).BottomRight(250, 10).Named("Cheat").Asleep().Out(out _cheatCompleteButton));
    }
}
