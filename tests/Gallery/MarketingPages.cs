using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>The phone rings, and the last call's boost still runs.</summary>
internal sealed class MarketingPage : IGalleryPage
{
    public string Name => "marketing";

    public void Build(Stage stage) => Call(stage, game => game.Resolve<PhoneMarketingEventService>().StartNextEventCheat());

    internal static IContainer Show(Stage stage)
    {
        var game = Prepare(stage);
        KeepQuiet(game, stage);
        return game;
    }

    /// <summary>As soon as the player is free for a call.</summary>
    internal static void Call(Stage stage, Action<IContainer> start)
    {
        var game = Prepare(stage);
        var attention = game.Resolve<PlayerAttention>();
        KitStage.Await(stage, () => attention is { IsFree: true, HasPlayed: true });
        start(game);
        KeepQuiet(game, stage);
    }

    private static IContainer Prepare(Stage stage)
    {
        var game = StudioPage.Show(stage);

        // The phone rings from the fourth win on. After a few more a contest would open first.
        game.Resolve<ConcertService>().AddCompletedConcerts(1);
        game.Resolve<SignalBus>().Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = "phoneSongs2" });
        return game;
    }

    // Keeps away what would open by itself.
    private static void KeepQuiet(IContainer game, Stage stage)
    {
        stage.Play(0.2);
        game.Resolve<SignalBus>().Fire<TimeSignals.PauseTimeRequest>();
        stage.Play(0.2);
    }
}

/// <summary>One of the managers at work has an idea.</summary>
internal sealed class IdeaPage : IGalleryPage
{
    public string Name => "marketing-idea";

    public void Build(Stage stage) => MarketingPage.Call(stage, game => game.Resolve<ManagerMarketingEventService>().StartNextEventCheat());
}

/// <summary>The message that the phone rang for.</summary>
internal sealed class PhonePage : IGalleryPage
{
    public string Name => "marketing-phone";

    public void Build(Stage stage) =>
        MarketingPage.Show(stage).Resolve<IViewController>().ShowView<MarketingEventWindowPresenter, MarketingEventWindowPresenter.Data>(new("phoneBoost3"));
}
