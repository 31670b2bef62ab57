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

    private void Follow()
    {
        _absences.Disposable = Disposable.Combine(
            signals.GetStream<ProgressSignals.LoadPlayerData>().Do(_ => offline.Forget()).Select(_ => time.RealNowDateTime).SelectMany(AfterNextTick).Subscribe(MeasureSinceSave),
            time.Returned.Subscribe(leftAt => Measure(leftAt, time.RealNowDateTime, isAtStart: false)));
        MeasureSinceSave(time.RealNowDateTime);
    }

    // The player has chosen another progress than the one that ran. Until then the bonuses and incomes are still the old one's.
    private Observable<DateTime> AfterNextTick(DateTime loadedAt) => signals.GetStream<GameSignals.TimeTick>().Take(1).Select(_ => loadedAt);

    private void MeasureSinceSave(DateTime loadedAt)
    {
        if (time.TimestampOnLoad.Value is > 0 and var timestamp)
        {
            Measure(timestamp.FromUnixTime(), loadedAt, isAtStart: true);
        }
    }

    private void Measure(DateTime leftAt, DateTime now, bool isAtStart)
    {
        if (offline.Measure(leftAt, now) is > 0 and var seconds)
        {
            time.AddOfflineSeconds(seconds);
            offline.Report(new Absence(seconds, isAtStart));
        }
    }
}
