/*
 * Keeps an object from Bind and sends it in a new TSignal on activation. While Data is null,
 * before Bind or after Unbind, a click logs a warning instead.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Fires a signal about the thing that the view above shows.</summary>
public abstract class SignalClassParamButtonCommand<TSignal, TClass> : SignalButtonCommand
    where TSignal : class, ISignalClassParam<TClass>, new()
    where TClass : class
{
    protected TClass? Data { get; private set; }

    /// <summary>
    /// Binding null works like Unbind.
    /// </summary>
    public void Bind(TClass? data) => Data = data;

    public void Unbind() => Data = null;

    public override void Activate()
    {
        if (Data is null)
        {
            PlatformLog.Warning(MissingPayloadOf<TSignal>());
        }
        else
        {
            SignalBus.Fire(new TSignal { Param = Data });
        }
    }
}
