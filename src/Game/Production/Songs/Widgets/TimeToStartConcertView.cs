/*
 * Switches between a countdown and a start button, depending on the time left, the albums left and
 * the failed concerts. Refresh reads all of these anew from ConcertService whenever the time
 * changes, a song is requested or a concert is to end.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Songs.Widgets;

/// <summary>Counts down to the next concert. After a failure it offers the concert again.</summary>
public sealed class TimeToStartConcertView(Node counter, TimerView timer, LocalizationText concertLabel, Node startButton, long secondsBeforeStart = 0)
    : Component
{
    private const string ConcertKey = "nextConcert";

    private ConcertService _concerts = null!;

    [Inject]
    public void Construct(ConcertService concerts, SignalBus signals)
    {
        _concerts = concerts;
        Life.Add(Observable.Merge(
            concerts.RemainTimeToConcert.AsUnitObservable(),
            signals.GetStream<StudioSignals.CreateSongRequest>().AsUnitObservable(),
            signals.GetStream<ConcertSignals.EndConcertRequest>().AsUnitObservable()).Subscribe(_ => Refresh()));
    }

    /// <summary>
    /// Needs the service that Construct stores, so injection has to come first.
    /// </summary>
    protected override void OnCreated() => timer.Initialize(_concerts.RemainTimeToConcert);

    private void Refresh()
    {
        var remaining = _concerts.RemainTimeToConcert.CurrentValue;
        var isFree = _concerts.AlbumsLeftCount() <= 0;
        // With secondsBeforeStart at 30, the counter shows at 31 seconds and is hidden at 30. It
        // needs zero failures and the button at least one, so they never show together, and albums
        // left hide both.
        counter.SetActive(remaining >= 1 && isFree && remaining > secondsBeforeStart && _concerts.ConcertsFailedCounter == 0);
        startButton.SetActive(_concerts.ConcertsFailedCounter > 0 && isFree);
        concertLabel.SetFormat(ConcertKey, _concerts.ConcertLevel + 1);
    }
}
