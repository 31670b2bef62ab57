using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using R3;

namespace Korvalith.Game.Production.Offline;

/// <summary>Measures each absence once: since the last save when the game starts, and whenever the player comes back to it.</summary>
public sealed class UpdateOfflineSecondsRule(SignalBus signals, TimeService time, OfflineService offline) : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _absences = new();

    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => time.UpdateRealTime(Follow));

    public void Dispose() => _absences.Dispose();

    // The first load is the progress that the game starts with; a later one the player chose instead.
    private void Follow() => _absences.Disposable = Disposable.Combine(
        time.TimestampOnLoad.Where(timestamp => timestamp > 0)
            .Subscribe(timestamp => Measure(timestamp.FromUnixTime(), isAtStart: true)),
        time.Returned.Subscribe(leftAt => Measure(leftAt, isAtStart: false)));

    private void Measure(DateTime leftAt, bool isAtStart)
    {
        if (offline.Measure(leftAt, time.RealNowDateTime) is > 0 and var seconds)
        {
            time.AddOfflineSeconds(seconds);
            offline.Report(new Absence(seconds, isAtStart));
        }
    }
}
