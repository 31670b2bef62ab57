using Korvalith.Engine.Composition;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Turns clicks into signals. Every click fires a signal of its own.</summary>
public abstract class SignalButtonCommand : AbstractButtonCommand
{
    protected SignalBus SignalBus { get; private set; } = null!;

    [Inject]
    public void Construct(SignalBus signalBus) => SignalBus = signalBus;

    protected static string MissingPayloadOf<TSignal>() => $"{typeof(TSignal).Name} -> object of signal is null! Signal was NOT fired!";
}
