/*
 * Keeps a struct, an object and an action from Bind and sends all three in a new TSignal. Only the
 * action decides whether a click fires; without it an error is logged.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <summary>The signal takes along what to do once the request is granted.</summary>
public abstract class SignalStructClassParamsWithActionButtonCommand<TSignal, TStruct, TClass> : SignalButtonCommand
    where TSignal : class, ISignalStructClassParamsWithAction<TStruct, TClass>, new()
    where TStruct : struct
    where TClass : class
{
    private TStruct _data;
    private TClass? _data1;
    private Action? _action;

    public virtual void Bind(TStruct data, TClass? data1, Action? action) => (_data, _data1, _action) = (data, data1, action);

    public void Unbind() => _action = null;

    public override void Activate()
    {
        if (_action is null)
        {
            PlatformLog.Error(MissingPayloadOf<TSignal>());
        }
        else
        {
            // Param1 isn't checked, so receivers get null here when Bind was given no object.
            SignalBus.Fire(new TSignal { Param = _data, Param1 = _data1, Action = _action });
        }
    }
}
