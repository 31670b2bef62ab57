/*
 * Keeps two objects from Bind and sends them in a new TSignal, the first as Param and the second
 * as Param1.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

public abstract class SignalTwoClassParamsButtonCommand<TSignal, TClass1, TClass2> : SignalButtonCommand
    where TSignal : class, ISignalTwoClassParams<TClass1, TClass2>, new()
    where TClass1 : class
    where TClass2 : class
{
    private TClass2? _data1;

    public TClass1? Data { get; private set; }

    public void Bind(TClass1? data, TClass2? data1) => (Data, _data1) = (data, data1);

    public void Unbind() => Bind(null, null);

    public override void Activate()
    {
        // Both objects are required: with either one missing, an error is logged and no signal
        // goes out.
        if (Data is null || _data1 is null)
        {
            PlatformLog.Error(MissingPayloadOf<TSignal>());
        }
        else
        {
            SignalBus.Fire(new TSignal { Param = Data, Param1 = _data1 });
        }
    }
}
