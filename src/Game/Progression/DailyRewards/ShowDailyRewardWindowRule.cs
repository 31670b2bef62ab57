using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Greets a player who comes or returns with the calendar, if a reward waits. Newcomers have enough to discover without it.</summary>
public sealed class ShowDailyRewardWindowRule(
    SignalBus signals,
    DailyRewardService dailyRewards,
    ConcertService concerts,
    OfflineService offline,
    PlayerAttention attention,
    GameScreenManager screens,
    IViewController views)
    : IGameRule, IInitializable, IDisposable
{
    private const int FirstConcertLevel = 5;

    private readonly SerialDisposable _request = new();
    private IDisposable? _arrivals;

    public void Initialize() => _arrivals = signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable().Merge(offline.Absences.AsUnitObservable())
        .Subscribe(_ => _request.Disposable = IsDue ? attention.WhenFree(TryOpen, Errand.Gift) : null);

    public void Dispose()
    {
        _arrivals?.Dispose();
        _request.Dispose();
    }

    private bool IsDue => dailyRewards.CanCollectReward && concerts.ConcertLevel >= FirstConcertLevel;

    // The player may have found it by himself meanwhile, or be busy on another screen: one of them has the same calendar.
    private bool TryOpen()
    {
        if (!IsDue)
        {
            return true;
        }

        if (screens.ActiveScreenType != ScreenType.Studio)
        {
            return false;
        }

        views.ShowView<DailyRewardWindowPresenter>();
        return true;
    }
}
