using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Core.Timers;

/// <summary>Shows a countdown on the label beside it.</summary>
public sealed class TimerView : Component, IDisposable
{
    private const string StopTimerLabel = "--:--";

    private readonly SerialDisposable _source = new();
    private LocalizationService? _localizationService;
    private string? _format;
    private long? _time;

    /// <summary>Stands around the time, and goes when that has run out.</summary>
    public Node? Frame { get; set; }

    [Inject]
    public void Construct(LocalizationService localizationService, SignalBus signals)
    {
        _localizationService = localizationService;
        Life.Add(signals.GetStream<LocalizationSignals.LanguageChanged>().Subscribe(this, static (_, view) => view.Refresh()));
        Refresh();
    }

    /// <param name="timer">A running timer first shows at its next change.</param>
    /// <param name="format">The key of a text with a place for the time.</param>
    public void Initialize(BaseTimer timer, string? format = null)
    {
        Dispose();
        _format = format;
        timer.TimeChanged += UpdateTimerText;
        _source.Disposable = Disposable.Combine(
            Disposable.Create(() => timer.TimeChanged -= UpdateTimerText),
            timer.IsStopped.Where(isStopped => isStopped).Subscribe(_ => SetText(StopTimerLabel)));
    }

    public void Initialize(ReadOnlyReactiveProperty<long> time)
    {
        Dispose();
        _source.Disposable = time.Subscribe(UpdateTimerText);
    }

    public void UpdateTimerText(long time)
    {
        _time = time;
        Frame?.SetActive(time > 0);
        Refresh();
    }

    /// <summary>Lets go of what it shows; it may be bound again.</summary>
    public void Dispose()
    {
        _source.Disposable = null;
        SetText("");
    }

    protected override void OnDestroyed() => _source.Dispose();

    private void Refresh()
    {
        // The view around it is made first and may bind it at once.
        if (_localizationService is null || _time is not { } time)
        {
            return;
        }

        try
        {
            var text = TimeSpan.FromSeconds(time).ToShortFormat(_localizationService.GetText(LabelsContainer.TIME_FORMAT_KEY));
            Node.Need<Label>().Text = string.IsNullOrEmpty(_format) ? text : string.Format(CultureInfo.InvariantCulture, _localizationService.GetText(_format), text);
        }
        catch (FormatException problem)
        {
            new Log().Custom($"Error in timer view: {problem}").PrintError();
            SetText("");
        }
    }

    /// <summary>Says something else than a time.</summary>
    private void SetText(string text)
    {
        _time = null;
        Node.Need<Label>().Text = text;
    }
}
