using System.Globalization;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tutorial.Steps;

/// <summary>The words in which lessons are written.</summary>
public static class ActionSequenceExtension
{
    // A tap that was meant for the game doesn't skip a text that nobody has read.
    private const float BlockScreenDuration = 0.5f;

    // Who taps away in the studio sees the first one only when he pauses. One who never does has had time to read it.
    private const float Breath = 0.8f;
    private const float Patience = 4;

    /// <summary>The whole screen.</summary>
    public static UIRectProvider Everything { get; } = UIRectProvider.Create<BlockRaycastView>();

    public static TutorialActionSequence ShowText(this TutorialActionSequence lesson, string text, string speaker = TutorialAssets.Quonto, bool waitTapIndicator = true) =>
        lesson.Add(new ShowTextAction(lesson.SignalBus, speaker, text, waitTapIndicator));

    public static TutorialActionSequence ClearText(this TutorialActionSequence lesson) => lesson.Add(new ShowTextAction(lesson.SignalBus));

    public static TutorialActionSequence PlaySpeech(this TutorialActionSequence lesson, string soundId) => lesson.Add(new PlaySpeechAction(lesson.SignalBus, soundId));

    public static TutorialActionSequence StopSpeechAction(this TutorialActionSequence lesson) => lesson.Add(new StopSpeechAction(lesson.SignalBus));

    public static TutorialActionSequence WaitForTap(this TutorialActionSequence lesson, float blockScreenDuration = BlockScreenDuration) =>
        lesson.Block(lesson.Contains<WaitForRestAction>() ? new WaitSecondsAction(blockScreenDuration) : new WaitForRestAction(Breath, Patience))
            .WaitForSignal<TutorialSignals.TapAnywhere>();

    /// <summary>Somebody says something and waits until the player taps on.</summary>
    public static TutorialActionSequence Say(this TutorialActionSequence lesson, string text, string stepEvent = "", string speaker = TutorialAssets.Quonto)
    {
        lesson.ShowText(text, speaker);
        if (stepEvent.Length > 0)
        {
            lesson.SendTutorialStepEvent(stepEvent);
        }

        return lesson.WaitForTap().SendTutorialStepEvent(Const.TutorialStep.TextSkipped);
    }

    public static TutorialActionSequence DelaySeconds(this TutorialActionSequence lesson, float seconds) => lesson.Add(new WaitSecondsAction(seconds));

    /// <summary>A moment in which no touch counts, while something moves into its place.</summary>
    public static TutorialActionSequence Block(this TutorialActionSequence lesson, float seconds) =>
        lesson.Block(new WaitSecondsAction(seconds));

    private static TutorialActionSequence Block(this TutorialActionSequence lesson, ITutorialAction wait) =>
        lesson.FireSignal<SignalsToView.BlockScreenUI>().Add(wait).FireSignal<SignalsToView.UnblockScreenUI>();

    public static TutorialActionSequence WaitForSignal<TSignal>(this TutorialActionSequence lesson, Func<TSignal, bool>? filterPredicate = null, int count = 1)
        where TSignal : class => lesson.Add(new WaitForGameEventAction<TSignal>(lesson.SignalBus, count, filterPredicate));

    /// <summary>Waits for signals, and reminds a player who does nothing of what to do.</summary>
    /// <inheritdoc cref="ShowMessageHintAction{TSignal}"/>
    public static TutorialActionSequence ShowHintTillSignal<TSignal>(
        this TutorialActionSequence lesson, UIRectProvider parent, string message, float delay, int count = 1)
        where TSignal : class => lesson.Add(new ShowMessageHintAction<TSignal>(lesson.SignalBus, parent, message, delay, count));

    /// <summary>Waits for a window that the player opens.</summary>
    public static TutorialActionSequence WaitForWindowShown<TView>(this TutorialActionSequence lesson) =>
        lesson.WaitForSignal<ViewSignals.Shown>(shown => shown.IsEqual<TView>());

    /// <summary>Waits until a window is closed; one that never opened is.</summary>
    public static TutorialActionSequence WaitForWindowHide<TView>(this TutorialActionSequence lesson, IViewController views) =>
        lesson.WaitForConditionPass(
            Observable.Defer(() => lesson.SignalBus.GetStream<ViewSignals.Hidden>().AsUnitObservable().Prepend(Unit.Default).Select(_ => views.IsViewShowing(typeof(TView)))),
            false);

    public static TutorialActionSequence WaitForConditionPass<TValue>(this TutorialActionSequence lesson, Observable<TValue> condition, TValue expectedValue) =>
        lesson.Add(new WaitObservableAction<TValue>(condition, expectedValue));

    public static TutorialActionSequence FireSignal<TSignal>(this TutorialActionSequence lesson)
        where TSignal : class, new() => lesson.FireCallback(() => lesson.SignalBus.Fire(new TSignal()));

    public static TutorialActionSequence FireCallback(this TutorialActionSequence lesson, Action callback) => lesson.Add(new FireCallbackAction(callback));

    public static TutorialActionSequence PauseTime(this TutorialActionSequence lesson) => lesson.FireSignal<TimeSignals.PauseTimeRequest>();

    public static TutorialActionSequence UnpauseTime(this TutorialActionSequence lesson) => lesson.FireSignal<TimeSignals.UnpauseTimeRequest>();

    /// <summary>Tells those who study the game how far players come.</summary>
    public static TutorialActionSequence SendTutorialStepEvent(this TutorialActionSequence lesson, string format, object? value = null)
    {
        var stepId = string.Format(CultureInfo.InvariantCulture, format, value);
        return lesson.FireCallback(() => lesson.SignalBus.Fire(new AnalyticsSignals.SendEventRequest(new TutorialStepEvent(stepId))));
    }

    /// <summary>Keeps a view's list where it is, until it is let go or the lesson ends.</summary>
    public static TutorialActionSequence Freeze<TView>(this TutorialActionSequence lesson, string scroll = "Scroll")
        where TView : Component => lesson.Add(new ChangeActivityStateAction<TView, ScrollView>(false, scroll));

    public static TutorialActionSequence Release<TView>(this TutorialActionSequence lesson, string scroll = "Scroll")
        where TView : Component => lesson.Add(new ChangeActivityStateAction<TView, ScrollView>(true, scroll));

    /// <summary>Scrolls a view's list until an item of it is seen.</summary>
    public static TutorialActionSequence Reveal<TView>(this TutorialActionSequence lesson, UIRectProvider item, string scroll = "Scroll")
        where TView : Component => lesson.FireCallback(() =>
    {
        if (item.Find() is { } found)
        {
            UIRectProvider.Create<TView>(scroll).Find()?.Get<ScrollView>()?.Reveal(found);
        }
    });

    /// <summary>Shows places, or dims everything; nothing can be touched.</summary>
    public static TutorialActionSequence ShowHintAreaWithoutArrow(this TutorialActionSequence lesson, params UIRectProvider[] visibleAreas) =>
        lesson.Add(new ShowHintAreaAction(lesson.SignalBus, visibleAreas, []));

    /// <summary>Shows places that can be touched, with a pointer to the first of them.</summary>
    /// <param name="lesson">To which it is added.</param>
    /// <param name="arrowDuration">Seconds; a negative one is an arrow that stays, 0 is none.</param>
    /// <param name="fingerDelay">Without an arrow: how long the player is idle before a finger shows him; a negative one is none.</param>
    /// <param name="areas">The places.</param>
    public static TutorialActionSequence ShowInteractableArea(
        this TutorialActionSequence lesson, float arrowDuration, float fingerDelay, params UIRectProvider[] areas) =>
        lesson.Add(new ShowHintAreaAction(lesson.SignalBus, areas, areas, arrowDuration, fingerDelay));

    public static TutorialActionSequence ShowInteractableAreaWithArrow(this TutorialActionSequence lesson, params UIRectProvider[] areas) =>
        lesson.ShowInteractableArea(arrowDuration: -1, fingerDelay: -1, areas);

    public static TutorialActionSequence ShowInteractableAreaWithoutArrow(this TutorialActionSequence lesson, params UIRectProvider[] areas) =>
        lesson.ShowInteractableArea(arrowDuration: 0, fingerDelay: -1, areas);

    /// <summary>A finger taps on the first place whenever the player has been idle for a while.</summary>
    public static TutorialActionSequence ShowInteractableAreaWithFinger(this TutorialActionSequence lesson, float delay, params UIRectProvider[] areas) =>
        lesson.ShowInteractableArea(arrowDuration: 0, delay, areas);

    /// <summary>Shows a neighbourhood, points at one place in it and lets only that be touched.</summary>
    /// <inheritdoc cref="ShowInteractableArea"/>
    public static TutorialActionSequence ShowPartiallyInteractableArea(
        this TutorialActionSequence lesson, float arrowDuration, float fingerDelay, UIRectProvider target, params UIRectProvider[] visibleAreas) =>
        lesson.Add(new ShowHintAreaAction(lesson.SignalBus, [.. visibleAreas, target], [target], arrowDuration, fingerDelay));

    public static TutorialActionSequence ShowPartiallyInteractableAreaWithArrow(this TutorialActionSequence lesson, UIRectProvider target, params UIRectProvider[] visibleAreas) =>
        lesson.ShowPartiallyInteractableArea(arrowDuration: -1, fingerDelay: -1, target, visibleAreas);

    public static TutorialActionSequence ShowPartiallyInteractableAreaWithoutArrow(this TutorialActionSequence lesson, UIRectProvider target, params UIRectProvider[] visibleAreas) =>
        lesson.ShowPartiallyInteractableArea(arrowDuration: 0, fingerDelay: -1, target, visibleAreas);

    public static TutorialActionSequence ShowPartiallyInteractableAreaWithFinger(
        this TutorialActionSequence lesson, float delay, UIRectProvider target, params UIRectProvider[] visibleAreas) =>
        lesson.ShowPartiallyInteractableArea(arrowDuration: 0, delay, target, visibleAreas);

    /// <summary>Leads the player to a main screen.</summary>
    public static TutorialActionSequence GuideTo(this TutorialActionSequence lesson, ScreenType screen, bool isReported = true)
    {
        lesson.ClearText()
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<SelectScreenCommand>(command => command.ScreenType == screen))
            .WaitForSignal<SignalsToView.SelectScreenRequest>(request => request.ScreenType == screen);
        return isReported ? lesson.SendTutorialStepEvent(Const.TutorialStep.ScreenSelectedFormat, screen) : lesson;
    }
}
