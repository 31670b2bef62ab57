/*
 * Writes a progress label as text such as 3/10, or as one number when Single is set. Each
 * Initialize overload turns its source into a stream of strings and hands it to Show, which holds
 * the one live subscription and writes each string to the Label on the same node. Initialize may
 * be called again, as Show drops the former subscription first.
 */
using System.Globalization;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Bars;

/// <summary>Writes how far something has come on the label beside it.</summary>
public sealed class ProgressTextView : Component, IDisposable
{
    private IDisposable? _updateValuesStream;

    /// <summary>One number alone: of an amount the goal, of a count what is there.</summary>
    public bool Single { get; init; }

    public void Initialize(ReadOnlyReactiveProperty<Currency> current, ReadOnlyReactiveProperty<Currency> maximum, CurrencyType currencyType) =>
        Show(current.CombineLatest(maximum, (value, goal) => Text(value, goal.ToAbbreviation(currencyType), currencyType)));

    public void Initialize(ReadOnlyReactiveProperty<Currency> current, Currency maximum, CurrencyType currencyType)
    {
        // The goal is fixed here, so it is abbreviated once and not at each change of current.
        var goal = maximum.ToAbbreviation(currencyType);
        Show(current.Select(value => Text(value, goal, currencyType)));
    }

    public void Initialize<T>(ReadOnlyReactiveProperty<T> current, T maximum)
        where T : struct, IFormattable => Show(current.Select(value => Text(value, maximum)));

    /// <summary>
    /// The goal is read whenever current emits: a current of 3 with a maximum of 10 at that moment
    /// gives 3/10.
    /// </summary>
    public void Initialize(ReadOnlyReactiveProperty<int> current, ReadOnlyReactiveProperty<int> maximum) =>
        Show(current.Select(value => Text(value, maximum.CurrentValue)));

    public void Dispose()
    {
        _updateValuesStream?.Dispose();
        _updateValuesStream = null;
    }

    protected override void OnDestroyed() => Dispose();

    private void Show(Observable<string> texts)
    {
        // Without this a second Initialize would leave two streams writing to the same label.
        Dispose();
        _updateValuesStream = texts.Subscribe(text => Node.Need<Label>().Text = text);
    }

    private string Text(Currency current, string goal, CurrencyType currencyType) => Single ? goal : $"{current.ToAbbreviation(currencyType)}/{goal}";

    private string Text<T>(T current, T maximum)
        where T : struct, IFormattable =>
        Single ? current.ToString(null, CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{current}/{maximum}");
}
