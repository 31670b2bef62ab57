/*
 * Builds the two parts that live event windows share: Scene makes the reward, the currency row and
 * the time tag, and Way makes the progress bar with its collect button. Both hand their nodes to
 * the presenter's fields as they go, and the presenter's Construct and Show work on those fields,
 * so a window calls Scene before either of them runs. Way is optional: without it _progress stays
 * null, and the presenter skips whatever concerns the bar.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Events.Live;

public abstract partial class BaseGameEventWindowPresenter<TInventory, TService, TModel, TSettings>
{
    protected const float SceneHeight = 380;
    protected const float WayHeight = 190;

    /// <summary>The season's scene with the final reward standing in it.</summary>
    protected Node Scene(EventDress dress)
    {
        (_dress, _timerView) = (dress, new TimerView());
        _hintButtonCommand = new TextHintButtonCommand();
        var info = Kit.RoundButton(ButtonLook.Sky, "ui/info", 76).TopRight(-6, -6).Out(out _showRewardInfo);
        var reward = new Node("Reward").Sized(270, 270).BottomRight(70, 34).Holding(
            Kit.Icon("ui/rays", 420).Center().With(new TurningView()),
            Kit.Icon(size: 250).Center().Out(out _eventRewardIcon),
            Kit.Icon("ui/check", 110).BottomRight(-10, -6).With(new IconCheckView()).Asleep().Out(out _rewardIsCollectedCheck),
            info);
        // The icon opens the same info window as the round button and also carries the hint
        // command, so it has to take clicks itself.
        _eventRewardIcon.Raycast = true;
        _eventRewardIcon.Node.With(new Button(), _hintButtonCommand);
        _currencyRewardsHolder = Kit.Row(14).Named("CurrencyRewards").Sized(460, 220).BottomRight(236, 34);
        // Shrinks the whole row with its contents: 460 by 220 takes up about 285 by 136 in the
        // scene.
        _currencyRewardsHolder.LocalScale = new Vector3(0.62f);
        _currencyRewardsHolder.Need<RowLayout>().Align = new Vector2(1, 0.5f);
        _timerView.Frame = Kit.Picture("ui/progress_frame").Named("TimeTag").Sized(400, 76).BottomLeft(54, 26).Holding(
            Kit.Value(TextLook.SmallNumber).Fill(74, 6, 22, 6).With(_timerView),
            Kit.Icon("ui/clock", 88).Left(-14));
        return dress.Scene(
            reward.Out(out _reward),
            _currencyRewardsHolder,
            _timerView.Frame);
    }

    /// <summary>How much of the event's currency the player has, with the button that takes the reward once it is enough.</summary>
    /// <param name="dress">The colours.</param>
    /// <param name="milestones">Spans the bar, for marks along the way.</param>
    protected Node Way(EventDress dress, out Node milestones)
    {
        var collect = new CollectGameEventRewardButtonCommand();
        var bar = Kit.PercentBar(dress.Bar, out var fill).Fill(90, 14, 40, 106).Holding(
            new Node("Milestones").Fill(9, 0, 9, 0).Out(out milestones),
            Kit.Value(TextLook.Number).Fill(20, 2, 20, 2).Out(out Label text));
        var currency = Kit.Icon(size: 116).BottomLeft(0, -10).With(new FXCurrencyHolder(CurrencyType.Ticket));
        // Show and UpdateMainEventReward reach the bar through this record alone.
        _progress = new ProgressParts(collect, text, fill, currency.Need<Image>());
        // Collect starts asleep because it takes turns with the bar: UpdateMainEventReward shows
        // one and hides the other.
        return new Node("Way").Holding(
            bar,
            currency,
            Kit.Button(ButtonLook.Lime, "collect").Sized(880, 100).Bottom(-4).Named("Collect").With(collect).Asleep());
    }
}
