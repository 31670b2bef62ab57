using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>The Road screen when the van has just left the coast: a chest to collect, a story to hear, the list of the routes.</summary>
internal class RoadPage : IGalleryPage
{
    public virtual string Name => "road";

    public void Build(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(85));
        game.Resolve<SongService>().SetLastSongIncome(new Currency(4_300_000));
        game.Resolve<ConcertService>().AddCompletedConcerts(23);
        game.Resolve<RoadToGloryService>().SetupNewCarPosition();
        game.Resolve<RoadToGloryService>().SetReminderShown(true);
        game.Resolve<ConcertService>().AddCompletedConcerts(2);

        // Today's gift was taken already, or it would cover the map.
        var gifts = game.Resolve<DailyRewardService>();
        gifts.CollectDailyReward(gifts.GetReward(gifts.DailyRewardDay.CurrentValue).Id);
        StudioPage.Open(game);
        game.Resolve<DailyMissionService>().FollowQuestsProgress();
        game.Resolve<DailyMissionService>().EngageReset();
        game.Resolve<SignalBus>().Fire<ConcertSignals.ConcertUpdated>();
        game.Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        Continue(stage, game);
    }

    protected virtual void Continue(Stage stage, IContainer game)
    {
    }
}

/// <summary>The pay of a city's gigs waits there; the gigs of the others are open.</summary>
internal sealed class RoadPayPage : RoadPage
{
    public override string Name => "road-pay";

    protected override void Continue(Stage stage, IContainer game)
    {
        var quests = game.Resolve<QuestService>();
        Array.ForEach([.. quests.GetActiveQuestIdsInContainer("neonMile")], quests.CompleteQuest);
    }
}

/// <summary>A closer look at the road.</summary>
internal sealed class RoadNearPage : RoadPage
{
    public override string Name => "road-near";

    protected override void Continue(Stage stage, IContainer game) => game.Resolve<SignalBus>().Fire(new RoadToGlorySignals.ZoomInRequest());
}

/// <summary>The quests of a city: one done, one begun, and a daily mission that lacks little.</summary>
internal class CityQuestsPage : RoadPage
{
    protected const string City = "cactusFlats";

    public override string Name => "city-quests";

    protected override void Continue(Stage stage, IContainer game)
    {
        var (quests, signals) = (game.Resolve<QuestService>(), game.Resolve<SignalBus>());
        Collect(quests, signals);
        quests.CompleteQuest(quests.GetActiveQuestIdsInContainer(City)[0]);
        Open(stage, signals);
    }

    protected static void Collect(QuestService quests, SignalBus signals)
    {
        foreach (var id in quests.GetActiveQuestIdsInContainer("neonMile"))
        {
            quests.CompleteQuest(id);
            signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = id });
        }
    }

    protected static void Open(Stage stage, SignalBus signals)
    {
        var city = stage.Root.AllInChildren<BigCityView>(inactive: true).First(view => view.CityId == City);
        signals.Fire(new RoadToGlorySignals.ZoomInRequest { Param = city.Node });
        signals.Fire(new RoadToGlorySignals.CitySelected { Param = City });
    }
}

/// <summary>A city that waits for new quests, while the chest of the daily mission waits to be opened.</summary>
internal sealed class CityDonePage : CityQuestsPage
{
    public override string Name => "city-done";

    protected override void Continue(Stage stage, IContainer game)
    {
        var (quests, signals) = (game.Resolve<QuestService>(), game.Resolve<SignalBus>());
        Collect(quests, signals);
        foreach (var id in quests.GetActiveQuestIdsInContainer(City))
        {
            quests.CompleteQuest(id);
            signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = id });
        }

        Open(stage, signals);
    }
}

/// <summary>A city calls the player back from the studio.</summary>
internal sealed class QuestBubblePage : IGalleryPage
{
    public string Name => "quest-bubble";

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<SignalBus>().Fire(new QuestSignals.Notifications.ShowQuestButtonRequest(ViewConfig.QuestNotificationType.Completed, "harbourTown"));
        game.Resolve<IViewController>().ShowView<BubbleQuestNotificationPresenter, BubbleQuestNotificationPresenter.Data>(
            new BubbleQuestNotificationPresenter.Data(ViewConfig.QuestNotificationType.Completed, "harbourTown"));
    }
}

/// <summary>What the button beside the studio says.</summary>
internal sealed class GoToMapPage : IGalleryPage
{
    public string Name => "quest-map";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<IViewController>()
        .ShowView<QuestGoToMapPresenter, QuestGoToMapPresenter.Data>(new QuestGoToMapPresenter.Data(ViewConfig.QuestNotificationType.Completed, "harbourTown"));
}
