/*
 * Covers the game with an advertisement that can't be closed at first and goes away by itself if
 * nobody closes it. OnCreated fades it in and wires the button, then Update adds up the time and
 * drives the rest: the countdown for 3 seconds, one call of OfferToClose, then the wait for Escape
 * or the timeout. Button, Escape and timeout all end in Close, which reports to onClosed.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;

namespace Korvalith.LocalServices.Ads;

/// <param name="Name">Part of the keys of its texts.</param>
/// <param name="Picture">What it sells.</param>
internal sealed record Sponsor(string Name, string Picture);

/// <summary>Covers the game until its time is up, and then until the player has seen enough of it.</summary>
internal sealed partial class SponsorPoster(Action onClosed) : Component, IUpdated
{
    private const float WatchSeconds = 3;
    private const float PatienceSeconds = 10;

    private SignalBus _signals = null!;
    private CanvasGroup _whole = null!;
    private Node _product = null!;
    private Node _countdown = null!;
    private Image _ring = null!;
    private Label _number = null!;
    private Node _close = null!;
    private float _seconds;
    private bool _isClosed;

    [Inject]
    public void Construct(SignalBus signals) => _signals = signals;

    public void Update(float seconds)
    {
        _seconds += seconds;
        if (_seconds < WatchSeconds)
        {
            _ring.Fill = 1 - (_seconds / WatchSeconds);
            // Rounds up, so the label runs 3, 2, 1 and never shows 0: at 2.5 seconds, 0.5 remain
            // and it reads 1.
            _number.Text = Math.Ceiling(WatchSeconds - _seconds).ToString(CultureInfo.InvariantCulture);
        }
        else if (!_close.ActiveSelf)
        {
            // The button's active state doubles as the mark that this step is done, so
            // OfferToClose must switch it on or it would run again at the next update.
            OfferToClose();
        }
        else if (_seconds >= WatchSeconds + PatienceSeconds || Stage.Keyboard.WasPressed(ConsoleKey.Escape))
        {
            Close();
        }
    }

    protected override void OnCreated()
    {
        _whole.Alpha = 0;
        _whole.FadeTo(1, 0.25f);
        _product.LocalScale = default;
        _product.ScaleTo(1, 0.6f).SetEase(Ease.OutBack).SetDelay(0.2f);
        _close.Need<Button>().Click.Add(Close);
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_OPEN));
    }

    private void OfferToClose()
    {
        _countdown.ScaleTo(0, 0.2f).SetEase(Ease.InBack);
        _close.SetActive(true);
        _close.LocalScale = default;
        _close.ScaleTo(1, 0.35f).SetEase(Ease.OutBack);
    }

    private void Close()
    {
        // After 13 seconds Update may call this again while the fade still runs, and so may a
        // click; the flag lets onClosed run just once.
        if (_isClosed)
        {
            return;
        }

        _isClosed = true;
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_CLOSE));
        Tweens.Sequence().Append(_whole.FadeTo(0, 0.2f)).Call(Node.Destroy);
        onClosed();
    }
}
