/*
 * Sends the two structs of the latest Bind in a new TSignal, _data1 as Param and _data2 as Param1;
 * before any Bind both have their default values.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public abstract class SignalTwoStructButtonCommand<TSignal, TStruct1, TStruct2> : SignalButtonCommand
    where TSignal : class, ISignalTwoStructParams<TStruct1, TStruct2>, new()
    where TStruct1 : struct
    where TStruct2 : struct
{
    private TStruct1 _data1;
    private TStruct2 _data2;

    public void Bind(TStruct1 data1, TStruct2 data2) => (_data1, _data2) = (data1, data2);

    public override void Activate() => SignalBus.Fire(new TSignal { Param = _data1, Param1 = _data2 });
}
