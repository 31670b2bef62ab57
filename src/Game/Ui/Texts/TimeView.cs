/*
 * Writes a remaining time on the label of its own node and keeps it up to date. Bind subscribes to
 * a property in one of two units, and each value passes through Show, which formats it in the
 * current language. Dispose empties the label but leaves the component ready for another Bind.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Ui.Texts;

/// <summary>Writes a remaining time in short on the label beside it.</summary>
public sealed class TimeView : Component, IDisposable
{
    /// <summary>
    /// A new Bind replaces the former subscription, so two times never compete for the label.
    /// </summary>
    private readonly SerialDisposable _updateStream = new();
    private LocalizationService _localizationService = null!;
    /// <summary>
    /// The last time shown, or null after Dispose; a change of language writes it again without
    /// waiting for the next value.
    /// </summary>
    private TimeSpan? _time;

    [Inject]
    public void Construct(LocalizationService localizationService, SignalBus signals)
    {
        _localizationService = localizationService;
        Life.Add(_updateStream);
        Life.Add(signals.GetStream<LocalizationSignals.LanguageChanged>().Subscribe(_ =>
        {
            if (_time is { } time)
            {
                Show(time);
            }
        }));
    }

    /// <summary>
    /// A reactive property gives its present value on subscribing, so the label is filled at once.
    /// Construct must have run before, since Show needs the localization.
    /// </summary>
    public void Bind(ReadOnlyReactiveProperty<TimeSpan> remainTime) => _updateStream.Disposable = remainTime.Subscribe(Show);

    /// <param name="remainTime">In seconds.</param>
    public void Bind(ReadOnlyReactiveProperty<float> remainTime) =>
        _updateStream.Disposable = remainTime.Subscribe(seconds => Show(TimeSpan.FromSeconds(seconds)));

    /// <summary>Empty until the next binding.</summary>
    public void Dispose()
    {
        // Set to null instead of disposing the holder, which would at once dispose whatever a
        // later Bind puts in. It goes first, so that no further value fills the emptied label.
        _updateStream.Disposable = null;
        _time = null;
        Node.Need<Label>().Text = "";
    }

    private void Show(TimeSpan time)
    {
        _time = time;
        Node.Need<Label>().Text = time.ToShortFormat(_localizationService.GetText(LabelsContainer.TIME_FORMAT_KEY));
    }
}
