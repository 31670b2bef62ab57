using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>The phone rings, a manager has an idea, and the last call's boost still runs.</summary>
internal sealed class MarketingPage : IGalleryPage
{
    public string Name => "marketing";

    public void Build(Stage stage)
    {
        var game = Show(stage);
        game.Resolve<PhoneMarketingEventService>().StartNextEventCheat();
        game.Resolve<ManagerMarketingEventService>().StartNextEventCheat();
    }

    internal static IContainer Show(Stage stage)
    {
        var game = StudioPage.Show(stage);
        game.Resolve<ConcertService>().AddCompletedConcerts(12);
        game.Resolve<SignalBus>().Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = "phoneSongs2" });

        stage.Play(0.2);

        // Keeps away what would open by itself.
        game.Resolve<SignalBus>().Fire<TimeSignals.PauseTimeRequest>();
        stage.Play(0.2);
        return game;
    }
}

/// <summary>The message that the phone rang for.</summary>
internal sealed class PhonePage : IGalleryPage
{
    public string Name => "marketing-phone";

    public void Build(Stage stage) =>
        MarketingPage.Show(stage).Resolve<IViewController>().ShowView<MarketingEventWindowPresenter, MarketingEventWindowPresenter.Data>(new("phoneBoost3"));
}
