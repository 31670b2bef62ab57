/*
 * Shows each of the last five seconds of a pending concert once, as a number that pops up and
 * fades. In any other state the stream yields 0, which hides the label.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Counts the last seconds of a concert aloud.</summary>
public sealed class ConcertCountdownView(Label number) : Component
{
    private const int LastSeconds = 5;

    /// <summary>
    /// The passed time may emit several times within a second, and without DistinctUntilChanged
    /// each of these would restart the animation.
    /// </summary>
    [Inject]
    public void Construct(ConcertService concerts) => Life.Add(concerts.ConcertPassedTime
        .Select(_ => concerts.CurrentConcertState == ConcertState.Pending ? concerts.SecondsLeft : 0)
        .DistinctUntilChanged()
        .Subscribe(Show));

    private void Show(int secondsLeft)
    {
        // The fade runs on the label and the scaling on its node, so both are stopped before the
        // next number sets its own colour and size.
        Tweens.KillTarget(number);
        Tweens.KillTarget(number.Node);
        number.Node.SetActive(secondsLeft is > 0 and <= LastSeconds);
        number.Text = secondsLeft.ToString(null, null);
        number.Color = Palette.Coral;
        number.Node.LocalScale = new(1.8f);
        number.Node.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
        // Ends 0.95 seconds after the number appears, just before the next one is due.
        number.FadeTo(0, 0.4f).SetDelay(0.55f);
    }

    internal static Node Build()
    {
        var number = Kit.Value(TextLook.Title.Sized(260)).Sized(500, 340).Center().Asleep().Out(out Label label);
        return new Node("Countdown").Sized(500, 340).Center(0, 360).With(new ConcertCountdownView(label)).Holding(number);
    }
}
