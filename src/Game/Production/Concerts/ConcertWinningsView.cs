/*
 * Pops up one tag for each currency that a won concert pays, and takes the tags away again when no
 * concert is active any more. Both ways lead through Show, which fills the tags from the service's
 * rewards or hides them all. Build makes the row with sleeping frames and hands their tags to the
 * component.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts.Levels;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Shows what a won concert pays, before it flies to the counters.</summary>
public sealed class ConcertWinningsView(MoneyTagView[] tags) : Component
{
    /// <summary>
    /// With the step below, the tags start to grow after 0.9, 1.05 and 1.2 seconds.
    /// </summary>
    private const float DelayAfterWin = 0.9f;
    private const float DelayBetween = 0.15f;
    private const int Most = 3;

    private ConcertService _concerts = null!;

    [Inject]
    public void Construct(SignalBus signals, ConcertService concerts)
    {
        _concerts = concerts;
        Life.Add(signals.GetStream<ConcertSignals.AnimateConcertState>().Subscribe(state =>
            Show(state.ConcertState == ConcertState.Completed && !concerts.IsMilestoneConcert)));
        Life.Add(concerts.CurrentConcertStateChanged.Where(_ => !concerts.IsConcertActive).Subscribe(_ => Show(false)));
    }

    /// <summary>
    /// Without a win the list is empty, so the same loop puts every frame to sleep. Rewards beyond
    /// the number of tags aren't shown.
    /// </summary>
    private void Show(bool hasWon)
    {
        RewardItem[] winnings = hasWon ? [.. _concerts.ConcertRewards.Where(reward => reward.RewardType == RewardTypes.Currency)] : [];
        for (var i = 0; i < tags.Length; i++)
        {
            var frame = tags[i].Node.Parent!;
            // A frame may still be growing or waiting from the last call; that tween would work
            // against the new one.
            Tweens.KillTarget(frame);
            frame.SetActive(i < winnings.Length);
            if (i < winnings.Length)
            {
                tags[i].Init(winnings[i].RewardId.ToEnum<CurrencyType>(), winnings[i].RewardGain);
                // Starts at zero size, so an active frame stays invisible until its delay is over.
                frame.LocalScale = default;
                frame.ScaleTo(1, 0.35f).SetEase(Ease.OutBack).SetDelay(DelayAfterWin + (i * DelayBetween));
            }
        }
    }

    internal static Node Build()
    {
        var tags = new MoneyTagView[Most];
        var row = Kit.Row(50).Named("Winnings").Sized(1060, 110).Bottom(ConcertLevelPanel.Top + 70);
        // Show reaches the frame through the tag's parent, so the tag must stay a direct child of
        // the picture.
        for (var i = 0; i < Most; i++)
        {
            var icon = Kit.Icon(size: 124).Left(-24).Out(out Image picture);
            row.Holding(Kit.Picture("ui/progress_frame").Sized(310, 96).Asleep()
                .Holding(Kit.MoneyTag(TextLook.Heading, out tags[i], picture).Fill(90, 6, 22, 6), icon));
        }

        return row.With(new ConcertWinningsView(tags));
    }
}
