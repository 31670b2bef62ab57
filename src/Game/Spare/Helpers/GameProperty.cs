/*
 * Adds up a stream of changes into one number, holding each new sum between Min and Max. The
 * constructor for whole numbers converts its stream and hands over to the one for floats, which
 * does all the work. Subscribers watch the sum, not the changes, and Dispose ends the listening to
 * the stream.
 */
using System.Globalization;
using R3;

namespace Korvalith.Game.Data.Utils;

/// <summary>A number that follows a stream of changes and stays within its bounds.</summary>
public sealed class GameProperty : IDisposable
{
    private readonly ReactiveProperty<float> _value;
    private readonly IDisposable _changes;

    public GameProperty(string label, Observable<float> changes, float min, float max, float initial)
    {
        Label = label;
        SetMinMax(min, max);
        _value = new ReactiveProperty<float>(initial);
        // Subscribing comes last because a stream may deliver at once, and the handler needs both
        // the bounds and _value. With bounds of 0 and 10, a change of 5 at 8 gives 10, and the
        // surplus 3 is lost.
        _changes = changes.Subscribe(change => _value.Value = Math.Min(Math.Max(Value + change, Min), Max));
    }

    public GameProperty(string label, Observable<int> changes, int min, int max, int initial)
        : this(label, changes.Select(change => (float)change), min, max, initial) { }

    public string Label { get; }
    public float Min { get; set; }
    public float Max { get; set; }
    public float Value => _value.Value;
    public float ValueLeft => Max - Value;
    /// <summary>
    /// The share of the way from Min to Max: 15 between 10 and 20 is 0.5.
    /// </summary>
    public float Percent => (Value - Min) / (Max - Min);

    public IDisposable Subscribe(Observer<float> observer) => _value.Subscribe(observer);

    /// <summary>The value meets the new bounds at its next change.</summary>
    public void SetMinMax(float min, float max)
    {
        Min = min;
        Max = max;
    }

    public override string ToString() => string.Format(
        CultureInfo.InvariantCulture, "[{0} Value={1:F2} ({4:P1}%), Min-Max={2:F2}-{3:F2}]", Label, Value, Min, Max, Percent);

    public void Dispose() => _changes.Dispose();
}
