/*
 * Keeps a struct and an action from Bind and sends both in a new TSignal on activation. Without an
 * action it logs an error and fires nothing.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <summary>The signal takes along what to do once the request is granted.</summary>
public abstract class SignalActionAndStructParamButtonCommand<TSignal, TStruct> : SignalButtonCommand
    where TSignal : class, ISignalStructParamWithAction<TStruct>, new()
    where TStruct : struct
{
    private TStruct _data;
    private Action? _action;

    public virtual void Bind(TStruct data, Action? action) => (_data, _action) = (data, action);

    /// <summary>
    /// Dropping the action is enough to stop Activate from firing; the struct keeps its last value.
    /// </summary>
    public void Unbind() => _action = null;

    public override void Activate()
    {
        if (_action is null)
        {
            PlatformLog.Error(MissingPayloadOf<TSignal>());
        }
        else
        {
            SignalBus.Fire(new TSignal { Param = _data, Action = _action });
        }
    }
}
