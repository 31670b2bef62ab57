/*
 * Gathers the reasons to save in two flags, one for this device and one for the backend. The
 * timers and ForceSaveStateRequest only raise flags; SecondPassed acts on them while the game's
 * seconds run, and a third timer does so for local saves while they stand. A GamePause signal
 * saves directly. All these paths end in SaveProfile, which lowers the flags and notes the time
 * that spaces the next save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Offline;
using R3;

namespace Korvalith.Game.Data.Progress;

/// <summary>Saves the progress every few seconds, soon after something worth keeping happened, and when the player leaves.</summary>
public sealed class SavePlayerDataRule(
    DataManager data, SignalBus signals, PlayerModel player, TimeService time, OfflineService offline, DebugSettings? debugSettings = null)
    : BaseGameSecondTickRule, IDisposable
{
    private static readonly TimeSpan ServerTimeout = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan LocalTimeout = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan MinDelayBetweenSaving = TimeSpan.FromSeconds(1);

    private readonly SerialDisposable _timers = new();
    private long? _lastSaving;
    private bool _isLocalSaveDue;
    private bool _isServerSaveDue;

    public override void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(StartTimers);
        signals.Subscribe<ProgressSignals.ForceSaveStateRequest>(() => _isLocalSaveDue = true);
        signals.Subscribe<GameSignals.GamePause>(change =>
        {
            // Nobody can tell whether the player comes back.
            if (change.Pause && _timers.Disposable is not null)
            {
                SaveProfile(isLocal: true);
            }
        });
    }

    public override void SecondPassed()
    {
        // A save that is refused here keeps its flag and is tried again a second later, so it is
        // late but not lost.
        if ((_isLocalSaveDue || _isServerSaveDue) && CanSaveByDelay && !offline.IsPaying)
        {
            // When both flags are up, as they can be after 10 seconds, one backend save answers
            // both.
            SaveProfile(isLocal: !_isServerSaveDue);
        }
    }

    public void Dispose() => _timers.Dispose();

    private static TimeProvider Time => ObservableSystem.DefaultTimeProvider;

    /// <summary>
    /// Before the first save there is no timestamp, and nothing has to be waited for.
    /// </summary>
    private bool CanSaveByDelay => _lastSaving is not { } last || Time.GetElapsedTime(last) >= MinDelayBetweenSaving;

    /// <summary>
    /// Assigning to the SerialDisposable disposes the timers of an earlier GameOnSignal, so they
    /// never run twice.
    /// </summary>
    private void StartTimers() => _timers.Disposable = Disposable.Combine(
        Observable.Interval(LocalTimeout).Subscribe(_ => _isLocalSaveDue = true),
        Observable.Interval(ServerTimeout).Subscribe(_ => _isServerSaveDue = true),
        Observable.Interval(MinDelayBetweenSaving).Where(_ => time.IsGameOnPause.Value).Subscribe(_ => SaveWhileTimeStands()));

    // Lessons and windows stop the game's seconds, and what the player gets meanwhile is his. The backend's copy can wait.
    private void SaveWhileTimeStands()
    {
        if (_isLocalSaveDue && CanSaveByDelay)
        {
            SaveProfile(isLocal: true);
        }
    }

    private void SaveProfile(bool isLocal)
    {
        _isLocalSaveDue = false;
        // A local save leaves the backend's flag as it was; a backend save lowers it.
        _isServerSaveDue &= isLocal;
        // Without debug settings the comparison is null != true, so the game saves. With saving
        // disabled the flags are already down, and nothing is retried each second.
        if (debugSettings?.IsSavingDisabled() != true)
        {
            player.IncreaseVersion();
            data.SaveState(isLocal);
            _lastSaving = Time.GetTimestamp();
        }
    }
}
