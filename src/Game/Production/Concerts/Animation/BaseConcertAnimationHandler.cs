/*
 * Plays the begin and end of a concert as a chain of signals and timed waits, while subclasses
 * decide how rewards are shown and whether the level panel outlasts a win. Screen changes go
 * through FadeTo, which asks for the new screen halfway through the fade.
 * EndConcertScreenTransitionComplete falls at the start, and rises in the dark of the closing fade
 * or at once when there is no such fade.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Production.Concerts.Animation;

public abstract class BaseConcertAnimationHandler(SignalBus signals, GameScreenManager screens, GeneralConcertSettings settings)
    : IConcertAnimationHandler
{
    private const float DelayBeforeShowLevelPanel = 0.75f;

    public bool EndConcertScreenTransitionComplete { get; private set; }

    protected SignalBus Signals => signals;

    public async Task StartConcertAnimation(CancellationToken run)
    {
        EndConcertScreenTransitionComplete = false;
        signals.Fire(new ConcertSignals.AnimateConcertState(ConcertState.Pending));
        if (screens.ActiveScreenType == ScreenType.Studio)
        {
            await FadeTo(ScreenType.Concert, run);
        }
    }

    public async Task EndConcertAnimation(bool isVictory, bool skipEndAnimation, CancellationToken run)
    {
        signals.Fire(new ConcertSignals.AnimateConcertState(isVictory ? ConcertState.Completed : ConcertState.Failed, skipEndAnimation));
        // Away from the concert screen there is nothing to fade out of, so the level panel and the
        // rewards are left out too.
        if (screens.ActiveScreenType != ScreenType.Concert)
        {
            EndConcertScreenTransitionComplete = true;
            return;
        }

        EndConcertScreenTransitionComplete = false;
        if (!skipEndAnimation)
        {
            await Wait(DelayBeforeShowLevelPanel, run);
            signals.Fire(new ConcertSignals.ShowLevelPanelRequest(isVictory));
            // Both waits together last ConcertEndDelay: with 3 seconds, 0.75 before the panel and
            // 2.25 after it. If the delay is shorter than 0.75, Wait raises the negative rest to
            // 0.
            await Wait(settings.ConcertEndDelay - DelayBeforeShowLevelPanel, run);
        }

        if (isVictory)
        {
            ShowRewards();
        }

        // The callback runs before the studio is requested, so whoever reacts to that request
        // already finds the transition complete.
        await FadeTo(ScreenType.Studio, run, () =>
        {
            if (!isVictory || !KeepsLevelPanelAfterVictory)
            {
                signals.Fire<ConcertSignals.HideLevelPanelRequest>();
            }

            EndConcertScreenTransitionComplete = true;
        });
    }

    public async Task FakeFailConcertAnimation(CancellationToken run)
    {
        signals.Fire(new ConcertSignals.AnimateConcertState(ConcertState.Failed));
        signals.Fire(new ConcertSignals.ShowLevelPanelRequest(success: false));
        // Keeps the panel as long as a real loss does, from its showing to the dark of the fade.
        // With a delay of 3 seconds and a fade of 1 that is 2.25 + 0.5 = 2.75.
        await Wait(settings.ConcertEndDelay - DelayBeforeShowLevelPanel + settings.ConcertFadeDuration / 2, run);
        signals.Fire<ConcertSignals.HideLevelPanelRequest>();
    }

    /// <summary>
    /// A run that is broken off may never reach the point that raises the flag, so it is raised
    /// here.
    /// </summary>
    public void Clear() => EndConcertScreenTransitionComplete = true;

    protected abstract bool KeepsLevelPanelAfterVictory { get; }

    protected abstract void ShowRewards();

    private static Task Wait(float seconds, CancellationToken run) =>
        Observable.Timer(TimeSpan.FromSeconds(Math.Max(seconds, 0))).AwaitValue(null, run);

    // The screens change while it is dark.
    private async Task FadeTo(ScreenType screen, CancellationToken run, Action? whenDark = null)
    {
        // The signal carries the whole duration, and ConcertFadeView takes half of it for each
        // direction. With 1 second it is darkest at 0.5, which is when the screen is requested.
        signals.Fire(new FXSignals.ConcertTransition(settings.ConcertFadeDuration));
        await Wait(settings.ConcertFadeDuration / 2, run);
        whenDark?.Invoke();
        signals.Fire(new SignalsToView.SelectScreenRequest(screen));
        await Wait(settings.ConcertFadeDuration / 2, run);
    }
}
