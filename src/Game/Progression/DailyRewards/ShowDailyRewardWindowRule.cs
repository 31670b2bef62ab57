using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Opens the calendar when a reward waits at the start of the game. Newcomers have enough to discover without it.</summary>
public sealed class ShowDailyRewardWindowRule(SignalBus signals, DailyRewardService dailyRewards, ConcertService concerts, IViewController views)
    : IGameRule, IInitializable
{
    private const int FirstConcertLevel = 5;

    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() =>
    {
        if (dailyRewards.CanCollectReward && concerts.ConcertLevel >= FirstConcertLevel)
        {
            views.ShowView<DailyRewardWindowPresenter>();
        }
    });
}
