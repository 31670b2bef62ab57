/*
 * Wins the current concert without playing it: StartConcert marks it completed and goes straight
 * to ConfirmFinalize, which requests the rewards, reports the win and counts the concert. It all
 * happens in one synchronous pass, so there is no animation to wait for and nothing for Clean to
 * remove.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>Repeats a concert that an earlier label has won: it is won as soon as it starts, without a stage.</summary>
public sealed class PrestigeConcertHandler(SignalBus signals, ConcertService concerts, SongService songs) : IConcertHandler
{
    public Task StartConcert(CancellationToken run)
    {
        concerts.SetCurrentConcertState(ConcertState.Completed);
        return ConfirmFinalize(run);
    }

    public Task ConfirmFinalize(CancellationToken run)
    {
        try
        {
            signals.Fire(new RewardSignals.ApplyRewardRequest([.. concerts.ConcertRewards], SourceType.Concert));
            // Nothing was played, so the report has no time used and full hype.
            signals.Fire(new AnalyticsSignals.SendEventRequest(
                new ConcertFinishEvent(concerts.ConcertLevel, progressTime: 0, progressHype: 1, success: true, nameof(PrestigeResetEvent))));
        }
        finally
        {
            // In a finally block so that the concert is confirmed and counted even if the reward
            // or the report throws; the exception still reaches the caller afterwards.
            concerts.SetCurrentConcertState(ConcertState.Confirmed);
            songs.SetSongLevel(0);
            concerts.CompleteConcert(concerts.CurrentConcertId);
            signals.Fire<ConcertSignals.ConcertCompleted>();
            signals.Fire<ConcertSignals.ConcertUpdated>();
        }

        return Task.CompletedTask;
    }

    public void Clean()
    {
    }
}
