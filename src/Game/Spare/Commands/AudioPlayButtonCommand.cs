using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Ui.Commands;

/// <param name="key">The sound of each click.</param>
public sealed class AudioPlayButtonCommand(string key) : SignalButtonCommand
{
    public override void Activate() => SignalBus.Fire(new AudioSignals.PlayAudioRequest(key));
}
