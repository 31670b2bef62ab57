using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tutorial;
using R3;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Whatever opens without being asked for asks here first. The player isn't free at a concert, in a lesson, before an open window,
/// chest or hint, nor while an overlay stops the clock, and is left a breath after each.
/// </summary>
public sealed class PlayerAttention(
    SignalBus signals, IViewController views, ConcertService concerts, TimeService time, ITutorials tutorials) : IInitializable, IDisposable
{
    private const int LooksInABreath = 8;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.1);

    private readonly List<Func<bool>> _waiting = [];
    private readonly SerialDisposable _looks = new();
    private int _calmLooks;

    /// <summary>Whether something may open now.</summary>
    public bool IsFree => _calmLooks >= LooksInABreath && !IsTaken;

    private bool IsTaken =>
        concerts.IsConcertActive
        || tutorials.IsTutorialRunning.CurrentValue
        || time.IsGameOnPause.Value
        || !views.AllViewsAreClosed(ViewType.Window, ViewType.Hint);

    public void Initialize() =>
        signals.Subscribe<GameSignals.GameOnSignal>(() => _looks.Disposable = Observable.Interval(BetweenLooks).Subscribe(_ => Look()));

    public void Dispose() => _looks.Dispose();

    /// <summary>Opens a window as soon as the player is free, after those that have waited longer.</summary>
    public IDisposable WhenFree(Action open) => WhenFree(() =>
    {
        open();
        return true;
    });

    /// <param name="tryOpen">Asked at every free moment, until it answers that it has opened something.</param>
    /// <returns>Withdraws the request.</returns>
    public IDisposable WhenFree(Func<bool> tryOpen)
    {
        _waiting.Add(tryOpen);
        return Disposable.Create(() => _waiting.Remove(tryOpen));
    }

    private void Look()
    {
        _calmLooks = IsTaken ? 0 : _calmLooks + 1;
        for (var i = 0; i < _waiting.Count && IsFree; i++)
        {
            var request = _waiting[i];
            if (TryOpen(request))
            {
                // It may have withdrawn others, or itself.
                _waiting.Remove(request);
                _calmLooks = 0;
            }
        }
    }

    // What fails is not asked again, or nothing behind it would ever open.
    private static bool TryOpen(Func<bool> tryOpen)
    {
        try
        {
            return tryOpen();
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[PlayerAttention] {problem}");
            return true;
        }
    }
}
