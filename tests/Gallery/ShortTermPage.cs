using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A challenge of the week.</summary>
internal abstract class ShortTermPage(string name, bool isRunning, int discs) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);

        // Keeps away what would open by itself.
        game.Resolve<SignalBus>().Fire<TimeSignals.PauseTimeRequest>();
        for (var concert = 0; concert < 12; concert++)
        {
            game.Resolve<ConcertService>().CompleteConcert($"concert{concert}");
        }

        var service = game.Resolve<STEventService>();

        KitStage.Await(stage, () =>
        {
            service.UpdateEventsListData();
            return service.TopUsers.Count > 0;
        });

        if (isRunning)
        {
            // The gallery's day falls into the pause after a contest.
            var now = game.Resolve<TimeService>().RealNowTotalSeconds;
            service.CurrentEvent!.SetTimes(now - 100_000, now + 159_200);
            service.UpdateEventTime();
        }

        service.TrySendDiscs(new Currency(discs));
        game.Resolve<IViewController>().ShowView<STEventWindowPresenter>();
        Look(stage);
    }

    protected virtual void Look(Stage stage)
    {
    }
}

/// <summary>A good way up the board.</summary>
internal sealed class ContestPage() : ShortTermPage("event-short", isRunning: true, 140);

/// <summary>The contest is over, and every step up to the last one can be collected.</summary>
internal sealed class ContestOverPage() : ShortTermPage("event-short-over", isRunning: false, 1000)
{
    protected override void Look(Stage stage)
    {
        stage.Play(0.5);
        stage.Root.GetInChildren<STEventProgressPanel>()!.Node.GetInChildren<ScrollView>()!.VerticalPosition = 0;
    }
}
