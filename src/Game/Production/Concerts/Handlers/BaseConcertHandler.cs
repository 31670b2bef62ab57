/*
 * Leads a staged concert from play to confirmed result. StartConcert takes the outcome from
 * ConcertRun, waits for the end animation, reports, and then either confirms the win or signals
 * the loss. Derived handlers define in FinalizeConcert what the reward is and when the player has
 * it, and may prepare for it in OnWon. A problem on the way goes to Recover, which keeps the
 * concert from being stuck between two states.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>A concert on stage. The kinds differ in what follows a win.</summary>
public abstract class BaseConcertHandler(
    SignalBus signals, ConcertService concerts, SongService songs, ConcertRun play, IConcertAnimationHandler animation) : IConcertHandler
{
    protected SignalBus Signals => signals;

    protected ConcertService Concerts => concerts;

    protected SongService Songs => songs;

    public async Task StartConcert(CancellationToken run)
    {
        // A cancelled wait ends here silently and leaves the state alone. The same exception
        // without a cancelled token counts as a problem and is recovered.
        try
        {
            var outcome = await play.Play(animation, run);
            if (outcome.HasPassed)
            {
                // Called before the end animation, so that a handler can already listen for what
                // the player does while it plays.
                OnWon(run);
            }

            await animation.EndConcertAnimation(outcome.HasPassed, outcome.IsFailureShown, run);
            // Has to come before the confirmation: the report takes success from the Completed
            // state, which ConfirmFinalize replaces.
            Report();
            if (outcome.HasPassed)
            {
                await ConfirmFinalize(run);
            }
            else
            {
                signals.Fire<ConcertSignals.ConcertHasNotPassed>();
            }
        }
        catch (Exception problem) when (!run.IsCancellationRequested)
        {
            await Recover(problem, run);
        }
        catch (OperationCanceledException)
        {
        }
    }

    public virtual async Task ConfirmFinalize(CancellationToken run)
    {
        // Read before the wait, so the concert that is counted is the one whose finalizing began.
        var id = concerts.CurrentConcertId;
        new Log().Concert(id).Custom("finalizing...").PrintLog();
        try
        {
            await FinalizeConcert(run);
        }
        catch (Exception problem) when (problem is not OperationCanceledException)
        {
            // A reward that fails is logged and the concert still counts. Cancellation isn't
            // caught, so nothing below it happens then.
            Print(problem);
        }

        // State, song level and count are all settled before the two signals, so listeners find
        // the finished result.
        concerts.SetCurrentConcertState(ConcertState.Confirmed);
        songs.SetSongLevel(0);
        concerts.CompleteConcert(id);
        signals.Fire<ConcertSignals.ConcertUpdated>();
        signals.Fire<ConcertSignals.ConcertCompleted>();
    }

    public void Clean()
    {
        animation.Clear();
        play.Clean();
        signals.Fire<ConcertSignals.HideLevelPanelRequest>();
    }

    /// <summary>The concert is won, and its end is still to be shown.</summary>
    protected virtual void OnWon(CancellationToken run)
    {
    }

    /// <summary>Ends when the player has the rewards.</summary>
    protected abstract Task FinalizeConcert(CancellationToken run);

    private static void Print(Exception problem) => PlatformLog.Error($"concert exception: {problem}");

    // Songs and concerts would wait for the end of this one for ever.
    private async Task Recover(Exception problem, CancellationToken run)
    {
        Print(problem);
        animation.Clear();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        // Pending means that the result was never decided, so the concert is lost; Completed means
        // a win that is still owed, so it is confirmed now. Failed and Confirmed are final and
        // need nothing, which also keeps a confirmed win from being rewarded twice.
        if (concerts.CurrentConcertState == ConcertState.Pending)
        {
            concerts.SetCurrentConcertState(ConcertState.Failed);
        }
        else if (concerts.CurrentConcertState == ConcertState.Completed)
        {
            await ConfirmFinalize(run);
        }
    }

    /// <summary>
    /// Time and hype go out as shares: 12 of 30 seconds are 0.4. It needs the concert's settings to
    /// be present.
    /// </summary>
    private void Report() => signals.Fire(new AnalyticsSignals.SendEventRequest(new ConcertFinishEvent(
        concerts.ConcertLevel,
        (float)(concerts.ConcertPassedTime.CurrentValue / concerts.CurrentConcertSettings!.ConcertTime),
        (float)(concerts.CurrentConcertProgress / concerts.TargetConcertProgress),
        concerts.CurrentConcertState == ConcertState.Completed,
        nameof(ConcertStartEvent))));
}
