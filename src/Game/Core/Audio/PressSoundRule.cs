using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Core.Audio;

/// <summary>Lets every press be heard: by what it brings about, or else by a sound of its own. Music doesn't count.</summary>
public sealed class PressSoundRule(SignalBus signals, Stage stage, AudioSettingsRegistry sounds) : IGameRule, IInitializable
{
    private bool _isHeard;

    public void Initialize()
    {
        signals.Subscribe<AudioSignals.PlayAudioRequest>(request => _isHeard |= sounds.GetById(request.Keys[0])?.Type != AudioType.Music);
        stage.Answer = Accompany;
    }

    private void Accompany(Node pressed, Action work)
    {
        // A press may take the button away, and always chooses its tab.
        var sound = SoundOf(pressed);
        _isHeard = false;
        work();
        if (!_isHeard && sound is not null)
        {
            signals.Fire(new AudioSignals.PlayAudioRequest(sound));
        }
    }

    private static string? SoundOf(Node pressed) =>
        pressed.Get<ToggleButtonCommand>() is { } tab ? tab.IsSelected ? null : GameConstants.SOUND_MAIN_TAB_SWITCH
        : pressed.Get<Toggle>() is not null && pressed.GetInParents<ToggleGroupHandler>() is not null ? GameConstants.SOUND_MAIN_TAB_SWITCH
        : GameConstants.SOUND_BUTTON;
}
