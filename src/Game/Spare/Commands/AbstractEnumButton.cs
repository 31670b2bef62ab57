/*
 * Keeps an index into the values of the enumeration, and fires a signal with the new value after
 * each step.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Each click moves on to the next member of an enumeration, round and round, and tells it.</summary>
public abstract class AbstractEnumButton<TSignal, TEnum> : Component
    where TSignal : class, ISignalEnumParam<TEnum>, new()
    where TEnum : struct, Enum
{
    /// <summary>
    /// GetValues sorts by the numeric value, so clicks don't follow the order of declaration where
    /// the two differ.
    /// </summary>
    private static readonly TEnum[] Elements = Enum.GetValues<TEnum>();

    private SignalBus _signalBus = null!;
    private int _currentIndex;

    public TEnum Current => Elements[_currentIndex];

    [Inject]
    public void Construct(SignalBus signalBus)
    {
        _signalBus = signalBus;
        Node.Need<Button>().Click.Add(OnButtonClick);
    }

    protected virtual void OnButtonClick()
    {
        // With three members the index runs 0, 1, 2, 0, so the first click already sends the
        // second member.
        _currentIndex = (_currentIndex + 1) % Elements.Length;
        _signalBus.Fire(new TSignal { Param = Current });
    }
}
