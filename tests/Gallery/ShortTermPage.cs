using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A challenge of the week, a good way up the board.</summary>
internal sealed class ShortTermPage : IGalleryPage
{
    public string Name => "event-short";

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

        // The boards take their own time on another thread.
        for (var waited = 0; waited < 300 && service.TopUsers.Count == 0; waited++)
        {
            service.UpdateEventsListData();
            stage.Play(0.05);
            Thread.Sleep(5);
        }

        service.TrySendDiscs(new Currency(140));
        game.Resolve<IViewController>().ShowView<STEventWindowPresenter>();
    }
}
