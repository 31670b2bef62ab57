/*
 * Keeps a struct and an object from Bind and sends both in a new TSignal. The object decides
 * whether a click fires: when it is null, an error is logged instead.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public abstract class SignalStructClassParamsButtonCommand<TSignal, TStruct, TClass> : SignalButtonCommand
    where TSignal : class, ISignalStructClassParams<TStruct, TClass>, new()
    where TStruct : struct
    where TClass : class
{
    private TStruct _data;
    private TClass? _data1;

    public void Bind(TStruct data, TClass? data1) => (_data, _data1) = (data, data1);

    /// <summary>
    /// The struct stays, but can't be sent until the next Bind.
    /// </summary>
    public void Unbind() => _data1 = null;

    public override void Activate()
    {
        if (_data1 is null)
        {
            PlatformLog.Error(MissingPayloadOf<TSignal>());
        }
        else
        {
            SignalBus.Fire(new TSignal { Param = _data, Param1 = _data1 });
        }
    }
}
