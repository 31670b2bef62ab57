using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A player in the second week, with some achievements behind him.</summary>
internal static class LivelyRewards
{
    public static IContainer Show(Stage stage, ScreenType screen)
    {
        var game = LivelyLabel.Show(stage, screen);
        game.Resolve<SignalBus>().Fire(new ProgressSignals.LoadPlayerData(new PlayerData
        {
            DailyRewardDay = 9,
            CollectedAchievementRewards = ["luck1", "luck2", "luck3", "luck4", "luck5", "taps1", "taps2", "songs1"],
        }));
        game.Resolve<StatisticService>().TapsOnStudio.Value += 2150;
        game.Resolve<StatisticService>().TapsOnConcert.Value += 320;
        game.Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(screen));
        return game;
    }
}

internal sealed class RewardsPage : IGalleryPage
{
    public string Name => "rewards";

    public void Build(Stage stage) => LivelyRewards.Show(stage, ScreenType.Rewards);
}

internal sealed class DailyRewardPage : IGalleryPage
{
    public string Name => "daily-reward";

    public void Build(Stage stage) => LivelyRewards.Show(stage, ScreenType.Studio).Resolve<IViewController>().ShowView<DailyRewardWindowPresenter>();
}
