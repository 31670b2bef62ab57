using Korvalith.Engine.Composition;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>Turns the player's taps on the room into taps for the song, in studios that the label owns.</summary>
public sealed class StudioTapInteraction : Component, IPointerTarget
{
    private SignalBus _signals = null!;
    private bool _isEnabled = true;

    [Inject]
    public void Construct(SignalBus signals, StudioService studios)
    {
        _signals = signals;
        Life.Add(signals.GetStream<StudioSignals.StudioSwitched>()
            .Subscribe(switched => _isEnabled = studios.IsStudioPurchased(studios.GetStudioSettingsByIndex(switched.Index)?.Id)));
    }

    // The press itself is the tap: a drummer doesn't wait for the stick to come back up.
    public bool Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Down;

    public void Handle(in PointerEvent pointer)
    {
        if (_isEnabled)
        {
            _signals.Fire(new StudioSignals.ScreenTapRequest());
        }
    }
}
