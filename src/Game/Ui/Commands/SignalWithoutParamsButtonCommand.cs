/*
 * Fires a fresh TSignal at each activation, without any data.
 */
namespace Korvalith.Game.Ui.Commands;

public abstract class SignalWithoutParamsButtonCommand<TSignal> : SignalButtonCommand
    where TSignal : class, new()
{
    public override void Activate() => SignalBus.Fire(new TSignal());
}
