/*
 * Shows the last seconds of the wait for a concert as popping text. Each change of the waiting
 * time, and each request for a song, leads a frame later to UpdateView, which decides whether the
 * text is shown and whether Pop has to play a new value. The last value and the running tween are
 * remembered so that repeated updates don't restart a pop.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Counts down the last seconds before a concert, all over the studio.</summary>
public sealed class FXConcertCountdownView(LocalizationText text) : Component
{
    public const long SecondsBeforeStart = 3;

    private ConcertService _concerts = null!;
    private SignalBus _signals = null!;
    private ITutorials _tutorials = null!;
    /// <summary>
    /// Zero means that no value of the present countdown has popped yet.
    /// </summary>
    private long _lastValue;
    private Tween? _pop;

    [Inject]
    public void Construct(ConcertService concerts, SignalBus signals, ITutorials tutorials)
    {
        (_concerts, _signals, _tutorials) = (concerts, signals, tutorials);

        // A frame later: a new label passes through a wait of one second on its way to the real one.
        Life.Add(concerts.RemainTimeToConcert.AsUnitObservable().Merge(signals.GetStream<StudioSignals.CreateSongRequest>().AsUnitObservable())
            .DelayFrame(1).Subscribe(_ => UpdateView()));
    }

    private void UpdateView()
    {
        var value = _concerts.RemainTimeToConcert.CurrentValue;
        // Only 3, 2 and 1 are shown, and only if no album is missing and no tutorial is running.
        var isShown = value is > 0 and <= SecondsBeforeStart && _concerts.AlbumsLeftCount() <= 0 && !_tutorials.IsTutorialRunning.CurrentValue;
        text.Node.SetActive(isShown);
        if (!isShown)
        {
            _pop?.Kill();
            // Forgetting the value lets the next countdown pop the same number again.
            _lastValue = 0;
        }
        else if (value != _lastValue && _pop is not { IsOver: false })
        {
            // Noted only when the pop really starts. A value that arrives during a running pop
            // isn't noted, so a later update can still play it.
            _lastValue = value;
            Pop(value);
        }
    }

    private void Pop(long value)
    {
        // The last second shows the start text with a spoken line instead of the digit: 3, 2, then
        // the announcement.
        if (value == 1)
        {
            text.Id = LocalizationConstants.STARTING_CONCERT;
            _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SPEECH_QUONTO_LETS_GET_STARTED));
        }
        else
        {
            text.SetCustom(_ => value.ToString(CultureInfo.InvariantCulture));
        }

        // Grows from nothing past full size and settles back, 0.4 + 0.15 = 0.55 seconds in all, so
        // it is over before the next second.
        text.Node.LocalScale = default;
        _pop = Tweens.Sequence()
            .Append(text.Node.ScaleTo(1.2f, 0.4f).SetEase(Ease.InOutQuad))
            .Append(text.Node.ScaleTo(1, 0.15f).SetEase(Ease.InOutQuad))
            .For(this);
    }

    internal static Node Build()
    {
        // UpdateView wakes and hides only the text's node; the node that carries the component
        // isn't touched.
        var text = Kit.Text(TextLook.Title.Sized(170).In(Palette.Gold)).Fill().Asleep().Out(out LocalizationText countdown);
        return new Node("ConcertCountdown").With(new FXConcertCountdownView(countdown)).Holding(text);
    }
}
