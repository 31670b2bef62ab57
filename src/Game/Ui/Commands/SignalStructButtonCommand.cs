/*
 * Sends the struct from the constructor or the latest Bind in a new TSignal; with neither, the
 * struct's default value goes out.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public abstract class SignalStructButtonCommand<TSignal, TStruct>(TStruct data = default) : SignalButtonCommand
    where TSignal : class, ISignalStructParam<TStruct>, new()
    where TStruct : struct
{
    private TStruct _data = data;

    public void Bind(TStruct data) => _data = data;

    public override void Activate() => SignalBus.Fire(new TSignal { Param = _data });
}
