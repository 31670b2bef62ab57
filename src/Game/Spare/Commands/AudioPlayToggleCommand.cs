using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Sounds whenever the toggle beside it is switched on in sight.</summary>
public sealed class AudioPlayToggleCommand(string key) : Component
{
    [Inject]
    public void Construct(SignalBus signalBus) => Life.Add(Node.Need<Toggle>().Values.Subscribe(isOn =>
    {
        if (isOn && Node.ActiveInHierarchy)
        {
            signalBus.Fire(new AudioSignals.PlayAudioRequest(key));
        }
    }));
}
