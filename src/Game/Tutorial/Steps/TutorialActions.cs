using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Tutorial.Steps;

/// <summary>An action whose wait ends with its lesson, or when a developer skips it.</summary>
public abstract class TutorialAction(params (string Key, object? Value)[] args) : ITutorialAction
{
    private CancellationTokenSource? _wait;

    public bool IsFailed { get; protected set; }

    public IReadOnlyDictionary<string, string> Args { get; } =
        args.ToDictionary(arg => arg.Key, arg => Convert.ToString(arg.Value, CultureInfo.InvariantCulture) ?? "");

    public async Task Fire(CancellationToken token = default)
    {
        _wait = CancellationTokenSource.CreateLinkedTokenSource(token);
        try
        {
            await Perform(_wait.Token);
        }
        catch (OperationCanceledException)
        {
        }
    }

    public void Skip() => _wait?.Cancel();

    public virtual void Dispose()
    {
    }

    protected abstract Task Perform(CancellationToken token);
}

/// <summary>An action that is done at once.</summary>
public abstract class InstantAction(params (string Key, object? Value)[] args) : TutorialAction(args)
{
    protected sealed override Task Perform(CancellationToken token)
    {
        Perform();
        return Task.CompletedTask;
    }

    protected abstract void Perform();
}

public sealed class FireCallbackAction(Action callback) : InstantAction(("Action", callback.Method.Name))
{
    protected override void Perform() => callback();
}

/// <summary>Lets somebody speak; without a text the last one is taken away.</summary>
/// <param name="signals">Carries it to the overlay.</param>
/// <param name="resourceId">The speaker's portrait.</param>
/// <param name="text">The text's key.</param>
/// <param name="waitTapIndicator">Whether the player is asked to tap on.</param>
public sealed class ShowTextAction(SignalBus signals, string resourceId = "", string text = "", bool waitTapIndicator = false)
    : InstantAction((TextArg, text))
{
    public const string TextArg = "Text";

    protected override void Perform() => signals.Fire(new TutorialSignals.ShowPopup(resourceId, text, waitTapIndicator));
}

public sealed class PlaySpeechAction(SignalBus signals, string speechId) : InstantAction((SpeechArg, speechId))
{
    public const string SpeechArg = "speechId";

    protected override void Perform() => signals.Fire(new AudioSignals.PlayAudioRequest(speechId));
}

public sealed class StopSpeechAction(SignalBus signals) : InstantAction
{
    protected override void Perform() => signals.Fire(new AudioSignals.StopAudioRequest(AudioType.Speech, Const.TutorialSpeechFadeOutTime));
}

/// <summary>Shows places of the screen and lets only some be touched. A place to touch that isn't there fails the lesson, which frees the player.</summary>
public sealed class ShowHintAreaAction(
    SignalBus signals, UIRectProvider[] hints, UIRectProvider[] interactable, float arrowDuration = 0, float fingerDelay = -1)
    : InstantAction(("Interactable", interactable.Length), ("Hints", hints.Length), ("Arrow duration", arrowDuration), ("Finger delay", fingerDelay))
{
    private const float SizeThreshold = 0.1f;

    protected override void Perform()
    {
        var touched = Array.ConvertAll(interactable, area => area.Find());
        Stage.Current?.SettleLayout();
        if (Array.TrueForAll(touched, area => area is { ActiveInHierarchy: true, Size: { X: > SizeThreshold, Y: > SizeThreshold } }))
        {
            signals.Fire(new TutorialSignals.ShowHintArea(arrowDuration, fingerDelay, touched!, [.. hints.Select(area => area.Find()).OfType<Node>()]));
        }
        else
        {
            PlatformLog.Warning("[ShowHintAreaAction] invalid rect data, skipping");
            IsFailed = true;
        }
    }
}

/// <summary>Switches components off or on for the length of a lesson, such as a list that must not be scrolled away from under the finger.</summary>
public sealed class ChangeActivityStateAction<TView, TComponent>(bool active, string childName)
    : InstantAction(("Active", active), ("ChildName", childName))
    where TView : Component
    where TComponent : Component
{
    private TComponent[] _switchedOff = [];

    public override void Dispose() => Switch(_switchedOff, on: true);

    protected override void Perform()
    {
        if (UIRectProvider.Create<TView>().Find() is { } view)
        {
            var components = view.AllInChildren<TComponent>().Where(component => component.Node.Name == childName).ToArray();
            _switchedOff = active ? [] : components;
            Switch(components, active);
        }
    }

    private static void Switch(TComponent[] components, bool on) => Array.ForEach(components, component => component.Enabled = on);
}

public sealed class WaitSecondsAction(float seconds) : TutorialAction(("Seconds", seconds))
{
    protected override Task Perform(CancellationToken token) => Observable.Timer(TimeSpan.FromSeconds(seconds)).AwaitValue(null, token);
}

/// <summary>Waits until the player has touched nothing for a moment, but not for ever.</summary>
public sealed class WaitForRestAction(float rest, float patience) : TutorialAction(("Rest", rest))
{
    protected override Task Perform(CancellationToken token)
    {
        var (still, waited) = (0f, 0f);
        return Observable.EveryUpdate().Select(_ =>
        {
            var stage = Stage.Current!;
            still = stage.Pointers.Pressed ? 0 : still + stage.FrameSeconds;
            waited += stage.FrameSeconds;
            return still >= rest || waited >= patience;
        }).AwaitValue(isOver => isOver, token);
    }
}

/// <summary>Waits for signals that pass the filter.</summary>
public sealed class WaitForGameEventAction<TSignal>(SignalBus signals, int count = 1, Func<TSignal, bool>? filterPredicate = null)
    : TutorialAction(("Signal", typeof(TSignal).Name), ("Count", count))
    where TSignal : class
{
    protected override Task Perform(CancellationToken token)
    {
        var left = count;
        return signals.AwaitSignal<TSignal>(signal => filterPredicate?.Invoke(signal) != false && --left <= 0, token);
    }
}

/// <summary>Waits until a value is what it should be; one that is so already doesn't keep anybody waiting.</summary>
public sealed class WaitObservableAction<TValue>(Observable<TValue> source, TValue expectedValue) : TutorialAction
{
    protected override Task Perform(CancellationToken token) =>
        source.AwaitValue(value => EqualityComparer<TValue>.Default.Equals(value, expectedValue), token);
}

/// <summary>Waits for signals. Meanwhile a text floats up again and again for a player who touches nothing.</summary>
/// <param name="signals">Carries both.</param>
/// <param name="parent">Holds the text.</param>
/// <param name="message">What it says.</param>
/// <param name="delay">Seconds without a touch before it comes.</param>
/// <param name="count">How many signals end the wait.</param>
public sealed class ShowMessageHintAction<TSignal>(SignalBus signals, UIRectProvider parent, string message, float delay, int count = 1)
    : TutorialAction(("Message", message), ("Count", count))
    where TSignal : class
{
    // Between two texts there is a second more than before the first.
    private const float Rest = 1;
    private const float FontSize = 70;

    protected override async Task Perform(CancellationToken token)
    {
        var (idle, left) = (0f, count);
        using var reminding = Observable.EveryUpdate().Subscribe(_ =>
        {
            var stage = Stage.Current!;
            idle = stage.Pointers.Pressed ? Math.Min(idle, 0) : idle + stage.FrameSeconds;
            if (idle >= delay)
            {
                idle = -Rest;
                signals.RunEffectMessage(FontType.BlueShadowGlow, FXLayer.PopUp, null, message, Color.White, FontSize, parent: parent.Find());
            }
        });
        await signals.AwaitSignal<TSignal>(_ => --left <= 0, token);
    }
}
