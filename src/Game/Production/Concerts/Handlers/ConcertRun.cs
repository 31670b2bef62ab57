/*
 * Plays one concert up to its decision. Play raises the curtain, connects hype and time to the
 * service, and waits until the target or the time limit is reached; after a loss it may offer more
 * time and wait once more. Decide then cuts the feeds and writes the result to the service. Clean
 * can break in at any point and releases the subscriptions, the offer window and the ability bar.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>The part of a concert that the player plays: hype against time, with a second chance for the unlucky.</summary>
public sealed class ConcertRun(
    SignalBus signals,
    GameScreenManager screens,
    ConcertService concerts,
    CurrencyService currencies,
    IViewController views,
    NoAdsService noAds,
    ITutorials tutorials)
{
    private static readonly TimeSpan DelayBeforeOffer = TimeSpan.FromSeconds(0.5);

    private readonly SerialDisposable _feeds = new();
    private readonly SerialDisposable _screenWatch = new();

    /// <param name="HasPassed">Whether the concert is won.</param>
    /// <param name="IsFailureShown">Whether the player has already seen it fail.</param>
    public readonly record struct Outcome(bool HasPassed, bool IsFailureShown);

    public async Task<Outcome> Play(IConcertAnimationHandler animation, CancellationToken run)
    {
        // Read before the next line sets Pending, which would wipe out the trace of the failed
        // try.
        var isRestart = concerts.CurrentConcertState == ConcertState.Failed;
        concerts.SetCurrentConcertState(ConcertState.Pending);
        ShowAbilities(true);
        // Awaited before time is counted, so the opening costs the player nothing.
        await animation.StartConcertAnimation(run);
        signals.Fire(new AnalyticsSignals.SendEventRequest(new ConcertStartEvent(concerts.ConcertLevel, isRestart)));
        KeepOnStage(animation);
        CountHypeAndTime();
        var hasPassed = await TapUntilTheEnd(run);
        views.HideAllByType(ViewType.Hint);

        // Kept in a variable because the outcome needs it later, when the conditions may have
        // changed.
        var isOffered = !hasPassed && CanOfferSecondChance;
        if (isOffered)
        {
            await animation.FakeFailConcertAnimation(run);
            await OfferSecondChance(run);
        }

        // The choice isn't a result of the window; it is read from the service after the offer is
        // over.
        var isTaken = concerts.ResetConcertTimeActivated;
        if (isTaken)
        {
            ShowAbilities(true);
            // The feeds are still connected from the first try, so the hype goes on from where it
            // was.
            hasPassed = await TapUntilTheEnd(run);
        }

        Decide(hasPassed);
        // Refusing the offer gives (false, true), and the end animation learns that the failure
        // was seen. Losing the second try, or getting no offer, gives (false, false).
        return new Outcome(hasPassed, isOffered && !isTaken);
    }

    /// <summary>Lets go of everything, wherever the run is.</summary>
    public void Clean()
    {
        // Disposed, not just emptied: whatever a run that is still winding up puts into the slot
        // is disposed at once. An instance therefore serves one run only.
        _feeds.Dispose();
        _screenWatch.Dispose();
        if (views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)))
        {
            views.HideView<ConcertResetAdWindowPresenter>();
        }

        ShowAbilities(false);
    }

    /// <summary>
    /// Without settings the limit is 0, so time is over at once unless a first lesson is active.
    /// </summary>
    private double TimeLimit => concerts.CurrentConcertSettings?.ConcertTime ?? 0;

    private bool IsTargetReached => concerts.CurrentConcertProgress >= concerts.TargetConcertProgress;

    /// <summary>
    /// Reaching the limit exactly is already over. During the first lessons it is never true, so
    /// only the target ends the tapping.
    /// </summary>
    private bool IsTimeOver => concerts.ConcertPassedTime.CurrentValue >= TimeLimit && !IsInfinityTimeOn;

    /// <summary>The first lessons leave the player all the time that he needs.</summary>
    private bool IsInfinityTimeOn => tutorials.IsTutorialActive<TutorialStartGame1>() || tutorials.IsTutorialActive<TutorialStartConcert1>();

    /// <summary>
    /// Players without ads need the bonus for it, the others a reset that the service allows.
    /// Either way the player must be on the concert screen with no window open, and time must be
    /// limited.
    /// </summary>
    private bool CanOfferSecondChance =>
        (noAds.CurrentAdsBehaviour == AdsBehaviourType.NoAds ? noAds.IsEligibleAdsBonus(AdType.ExtendConcertTimeVideo) : concerts.CanUseResetTimer())
        && screens.ActiveScreenType == ScreenType.Concert
        && views.AllViewsAreClosed(ViewType.Window)
        && !IsInfinityTimeOn;

    // The abilities of the managers take the place of the top bar.
    private void ShowAbilities(bool areShown)
    {
        if (areShown)
        {
            signals.Fire<ViewSignals.AbilityViewSignals.Show>();
            signals.Fire<ViewSignals.TopButtonsViewSignals.Hide>();
        }
        else
        {
            signals.Fire<ViewSignals.AbilityViewSignals.Hide>();
            signals.Fire<ViewSignals.TopButtonsViewSignals.Show>();
        }
    }

    // Answered a frame later, when everybody knows of the change that is taken back.
    private void KeepOnStage(IConcertAnimationHandler animation) =>
        _screenWatch.Disposable = screens.ActiveScreenTypeAsObservable.DelayFrame(1).Subscribe(_ =>
        {
            // Going to the studio is undone only while the end transition is incomplete; after
            // that the way back is wanted.
            if (screens.ActiveScreenType == ScreenType.Studio && !animation.EndConcertScreenTransitionComplete)
            {
                signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Concert));
            }
        });

    private void CountHypeAndTime()
    {
        // Both resets come before the subscription, so that earlier earnings don't count as hype
        // for this concert.
        currencies.ClearBuffer(CurrencyType.Inspiration);
        currencies.SetLastEarnedInspiration(Currency.Zero);
        // The time is checked at each earning: what comes after the limit is dropped, and if the
        // passed time is set back, earnings count again.
        _feeds.Disposable = Disposable.Combine(
            currencies.LastEarnedInspiration.Where(_ => !IsTimeOver).Subscribe(concerts.AddHypeToConcertProgress),
            signals.GetStream<GameSignals.TimeTick>().Subscribe(tick => concerts.AddDeltaTime(tick.DeltaTime)));
    }

    /// <returns>Whether the target was reached in time; the very last moment is too late.</returns>
    private async Task<bool> TapUntilTheEnd(CancellationToken run)
    {
        // The condition is looked at when the passed time changes, so a target reached between two
        // ticks is noticed at the next one.
        await concerts.ConcertPassedTime.AwaitValue(_ => IsTimeOver || IsTargetReached, run);
        ShowAbilities(false);
        return IsTargetReached && !IsTimeOver;
    }

    private async Task OfferSecondChance(CancellationToken run)
    {
        await Observable.Timer(DelayBeforeOffer).AwaitValue(null, run);
        views.ShowView<ConcertResetAdWindowPresenter>();
        // If the window didn't open, its Hidden signal wouldn't come and the run would wait
        // without end.
        if (views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)))
        {
            await signals.AwaitSignal<ViewSignals.Hidden>(hidden => hidden.IsEqual<ConcertResetAdWindowPresenter>(), run);
        }
    }

    private void Decide(bool hasPassed)
    {
        // The feeds end first, so neither hype nor time can move once the result is being written.
        _feeds.Disposable = null;
        if (hasPassed)
        {
            concerts.ResetFailsCount();
        }
        else
        {
            concerts.IncrementFailsCount();
        }

        // Fails are counted before the state changes, so whoever reacts to the state reads the new
        // count. The save comes last and therefore has the result in it.
        concerts.SetCurrentConcertState(hasPassed ? ConcertState.Completed : ConcertState.Failed);
        signals.Fire(new ConcertSignals.EndConcertRequest(hasPassed));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
