using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Ui.Commands;

/// <summary>Switches a channel on and off. The pictures follow the channel, not the click.</summary>
public sealed class ChangeAudioStateButtonCommand(AudioType audioType, Image onState, Image offState) : SignalButtonCommand
{
    private IDisposable? _disposable;

    public void Bind(ReadOnlyReactiveProperty<bool> value) => _disposable = this.Replace(_disposable, value.Subscribe(ChangeState));

    public void ChangeState(bool state) => (onState.Enabled, offState.Enabled) = (state, !state);

    public override void Activate() => SignalBus.Fire(new AudioSignals.SwitchAudioStateRequest(audioType));
}
