/*
 * Wraps a currency amount in a reactive property, through which all reading, changing and watching
 * goes.
 */
using R3;

namespace Korvalith.Game.Data.Currencies;

/// <summary>An amount that can be watched: the present one at once, then every change.</summary>
public sealed class ReactiveCurrency(Currency initial) : IDisposable
{
    private readonly ReactiveProperty<Currency> _amount = new(initial);

    public Currency Value => _amount.Value;

    public bool HasValue => true;

    public IDisposable Subscribe(Observer<Currency> observer) => _amount.Subscribe(observer);

    /// <summary>
    /// The property compares first: an amount equal to the present one reaches no subscriber.
    /// </summary>
    public void SetValue(Currency amount) => _amount.Value = amount;

    public void ForceSetValue(Currency amount) => SetValue(amount);

    /// <summary>
    /// Watchers receive the new total, not the amount that was added.
    /// </summary>
    public void AddValue(Currency amount) => _amount.Value += amount;

    public void SubtractValue(Currency amount) => _amount.Value -= amount;

    public void Dispose() => _amount.Dispose();
}
