using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Turns the player's taps on the stage into hype while a concert is played.</summary>
public sealed class ConcertTapInteraction : Component, IPointerTarget
{
    private SignalBus _signals = null!;

    private Graphic InteractImage => Node.Need<Graphic>();

    [Inject]
    public void Construct(SignalBus signals) => _signals = signals;

    public void Activate() => InteractImage.Raycast = true;

    public void Deactivate() => InteractImage.Raycast = false;

    // The press itself is the tap: a drummer doesn't wait for the stick to come back up.
    public bool Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Down;

    public void Handle(in PointerEvent pointer) => _signals.Fire(new ConcertSignals.ScreenTapRequest());
}
