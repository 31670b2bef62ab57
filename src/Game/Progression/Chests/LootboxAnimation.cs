/*
 * Plays the opening of a chest on a puppet: it picks the skin from the chest's settings, starts
 * the opening animation and times sounds, the caller's callback and the idle loop along it. The
 * puppet stays hidden until PlayOpening and is hidden again by Stop.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Progression.Chests;

/// <summary>The chest that drops in, bursts open and stays so.</summary>
public sealed class LootboxAnimation(Puppet chest) : Component
{
    private const string OpenKey = "LootBox1_Open2";
    private const string IdleKey = "LootBox1_idle";
    /// <summary>
    /// All three times count in seconds from the start of the sequence, not from one another: the
    /// chest bursts at 1.3, half a second after the first sound, and idles from 3.3.
    /// </summary>
    private const float AppearTime = 0.8f;
    private const float OpenTime = 1.3f;
    private const float IdleTime = 3.3f;

    private SignalBus _signals = null!;
    private ChestSettingsRegistry _chests = null!;
    private Tween? _opening;

    [Inject]
    public void Construct(SignalBus signals, ChestSettingsRegistry chests)
    {
        (_signals, _chests) = (signals, chests);
        chest.Node.SetActive(false);
    }

    /// <summary>A chest that nobody knows how to draw opens at once.</summary>
    public void PlayOpening(string lootboxId, Action onOpen)
    {
        // Ends an earlier sequence first, so that its pending sounds and callback don't run into
        // this opening.
        _opening?.Kill();
        var skin = _chests.GetById(lootboxId)?.SkinName;
        if (string.IsNullOrEmpty(skin) || !chest.Data.Skins.ContainsKey(skin))
        {
            PlatformLog.Error(string.IsNullOrEmpty(skin) ? "[Lootbox] Chest settings not found" : $"[Lootbox] Skeleton with skin name {skin} not found");
            // The callback still has to come, or the caller would wait for an opening that never
            // plays.
            onOpen();
            return;
        }

        chest.Node.SetActive(true);
        chest.SetSkin(skin);
        chest.Play(OpenKey, loops: false);
        _opening = Tweens.Sequence()
            .InsertCall(AppearTime, () => PlaySound(GameConstants.SOUND_LOOTBOX_APPEAR))
            .InsertCall(OpenTime, onOpen)
            .InsertCall(OpenTime, () => PlaySound(GameConstants.SOUND_LOOTBOX_OPEN))
            .InsertCall(IdleTime, () => chest.Play(IdleKey, loops: true))
            .For(this);
    }

    public void Stop()
    {
        // Stopping before OpenTime also drops the pending onOpen.
        _opening?.Kill();
        chest.Stop();
        chest.Node.SetActive(false);
    }

    private void PlaySound(string key) => _signals.Fire(new AudioSignals.PlayAudioRequest(key));
}
