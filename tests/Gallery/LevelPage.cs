/*
 * Shows the studio and registers one daily reward notification whose condition is a constant true
 * and which is marked immortal, so no reward has to be due.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Gallery;

/// <summary>The frame around all main screens.</summary>
internal sealed class LevelPage : IGalleryPage
{
    public string Name => "level";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<IngameNotificationSystem>().RegisterIngameNotification(Observable.Return(true), IngameNotificationType.DailyReward, "gallery", immortal: true);
    }
}
