/*
 * Counts concert taps in one-second windows and loops the sound of the matching band. The first
 * tap starts the timer and the table's first band; from then on OnScreenTaps reads the count each
 * second and either picks a band or stops. Change and StopTapping both silence sounds through
 * StopSounds, and a change of the concert's state stops the beat as well.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>Lays a beat under a concert that is as quick as the player's taps. It plays for whoever initialises it; the game's own concerts don't.</summary>
public sealed class ApplyTapFrequencyRule(SignalBus signals, AudioService audio, ConcertService concerts, TapFrequencySettingsRegistry table)
    : IGameRule, IInitializable, IDisposable
{
    private const float HidingTime = 3;

    private static readonly TimeSpan Window = TimeSpan.FromSeconds(1);

    private readonly CompositeDisposable _subscriptions = new();
    /// <summary>
    /// Assigning a subscription disposes the former one, so at most one timer runs; null just ends
    /// it.
    /// </summary>
    private readonly SerialDisposable _tapping = new();
    private readonly SerialDisposable _repeatedAudio = new();
    /// <summary>
    /// StopTapping clears it, so that the next first tap counts as a change and starts the loop
    /// again.
    /// </summary>
    private TapFrequencySettings? _current;
    private bool _isTapping;
    private int _taps;

    public void Initialize()
    {
        _subscriptions.Add(_tapping);
        _subscriptions.Add(_repeatedAudio);
        _subscriptions.Add(signals.GetStream<ConcertSignals.ScreenTapDone>().Where(_ => concerts.IsConcertActive).Subscribe(_ => OnTap()));
        _subscriptions.Add(concerts.CurrentConcertStateChanged.Subscribe(_ => StopTapping()));
    }

    public void Dispose() => _subscriptions.Dispose();

    private void OnTap()
    {
        // The tap that starts the timer is reset to zero below, so the first window counts only
        // those after it.
        _taps++;
        if (!_isTapping)
        {
            (_isTapping, _taps) = (true, 0);
            _tapping.Disposable = Observable.Interval(Window).Subscribe(_ => OnScreenTaps());
            Change(table.GetItems()[0]);
        }
    }

    private void OnScreenTaps()
    {
        var taps = _taps;
        _taps = 0;
        PlatformLog.Info($"[Tap] Taps: {taps}");
        if (taps < table.MinimumTapCount)
        {
            StopTapping();
        }
        else
        {
            // With the table's bands, 4 taps give Average and 7 give Fast, while 2 have already
            // stopped the beat above.
            Change(Array.Find(table.GetItems(), band => band.From <= taps && taps <= band.To));
        }
    }

    /// <param name="frequency">Without one the beat stays as it is.</param>
    private void Change(TapFrequencySettings? frequency)
    {
        if (frequency is null)
        {
            PlatformLog.Warning("[Tap] currentTapFrequency is NULL!");
        }
        else if (frequency != _current)
        {
            _current = frequency;
            StopSounds(except: frequency);
            PlayLoop(frequency.TapAudioKey);
            // Starts the loop again on any frame that finds it silent. Replacing the subscription
            // ends the watch on the former band's sound.
            _repeatedAudio.Disposable = Observable.EveryUpdate().Where(_ => !audio.IsAudioPlaying(frequency.TapAudioKey)).Subscribe(_ => PlayLoop(frequency.TapAudioKey));
        }
    }

    private void PlayLoop(string key) => signals.Fire(new AudioSignals.PlayAudioRequest(key, isLooped: true));

    private void StopTapping()
    {
        (_isTapping, _current) = (false, null);
        _tapping.Disposable = null;
        // Has to end before the sounds are stopped, or a later frame would find the loop silent
        // and start it again.
        _repeatedAudio.Disposable = null;
        StopSounds(except: null);
    }

    private void StopSounds(TapFrequencySettings? except)
    {
        foreach (var band in table.GetItems().Where(band => band != except && audio.IsAudioPlaying(band.TapAudioKey)))
        {
            signals.Fire(new AudioSignals.StopAudioRequest(band.TapAudioKey, HidingTime));
        }
    }
}
