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

    // Of a progress whose absence isn't measured yet.
    private DateTime? _arrivedAt;

    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => time.UpdateRealTime(Follow));

    public void Dispose() => _absences.Dispose();

    private void Follow()
    {
        _absences.Disposable = Disposable.Combine(
            signals.GetStream<ProgressSignals.LoadPlayerData>().Do(_ => Arrive()).SelectMany(_ => NextTick).Subscribe(_ => MeasureArrival()),
            time.Returned.Subscribe(Return));
        MeasureSinceSave(time.RealNowDateTime);
    }

    // The player has chosen another progress than the one that ran. Until then the bonuses and incomes are still the old one's.
    private Observable<GameSignals.TimeTick> NextTick => signals.GetStream<GameSignals.TimeTick>().Take(1);

    private void Arrive()
    {
        offline.Forget();
        _arrivedAt = time.RealNowDateTime;
    }

    private void MeasureArrival()
    {
        if (_arrivedAt is { } arrivedAt)
        {
            _arrivedAt = null;
            MeasureSinceSave(arrivedAt);
        }
    }

    private void Return(DateTime leftAt)
    {
        if (_arrivedAt is null)
        {
            Measure(leftAt, time.RealNowDateTime, isAtStart: false);
        }
        else
        {
            // What he had left is the former progress. The chosen one was without him from its save until now.
            _arrivedAt = time.RealNowDateTime;
        }
    }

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
            offline.IsPaying = true;
            try
            {
                time.AddOfflineSeconds(seconds);
                offline.Report(new Absence(seconds, isAtStart));
            }
            finally
            {
                offline.IsPaying = false;
            }
        }
    }
}
