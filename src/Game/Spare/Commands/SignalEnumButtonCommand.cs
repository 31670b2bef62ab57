/*
 * Fires a new signal with the held value, which is the constructor's, or the default of the
 * enumeration, until Bind replaces it.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public abstract class SignalEnumButtonCommand<TSignal, TEnum>(TEnum data = default) : SignalButtonCommand
    where TSignal : class, ISignalEnumParam<TEnum>, new()
    where TEnum : struct, Enum
{
    private TEnum _data = data;

    public void Bind(TEnum data) => _data = data;

    public override void Activate() => SignalBus.Fire(new TSignal { Param = _data });
}
