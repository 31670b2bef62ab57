/*
 * Brings the real game to a chosen concert and stops it at a moment worth seeing. ConcertPage sets
 * up the avatar, the passed concerts and the current settings, then hands over to Play, which
 * starts the concert, taps for a while and sets the progress. Derived pages choose the concert by
 * the number already passed. They either call the base Play and carry on to a win, a loss or a
 * window, or replace it and never start the concert. Two pages at the end of a tour or before a
 * concert work without this base.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Concerts.Levels;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>A concert of the real game with somebody who taps five times a second.</summary>
internal abstract class ConcertPage(string name, int concertsPassed) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        var signals = game.Resolve<SignalBus>();
        game.Resolve<AvatarService>().SetAvatarType(AvatarType.MaleBlack);
        // The game is started before the concerts are set, and switched on after them, so it goes
        // live with the chosen concert in place.
        signals.Fire<GameSignals.StartGameSignal>();
        var concerts = game.Resolve<ConcertService>();
        // The count and the ids must agree: 2 gives concert0 and concert1, and 0 gives an empty
        // list.
        concerts.SetCompletedConcerts(concertsPassed, [.. Enumerable.Range(0, concertsPassed).Select(i => $"concert{i}")]);
        // Has to follow the new count, or the current settings would still belong to the earlier
        // concert.
        concerts.UpdateCurrentConcertSettings();
        signals.Fire<GameSignals.GameOnSignal>();
        Play(stage, game, concerts);
    }

    /// <summary>
    /// Runs at the end of Build, when the game is on. An override that doesn't call this one gets
    /// no running concert.
    /// </summary>
    protected virtual void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        game.Resolve<SignalBus>().Fire<ConcertSignals.StartConcertRequest>();
        stage.Play(1);
        // Fifteen taps with 0.2 seconds after each take three seconds, on top of the one second
        // before them.
        for (var tap = 0; tap < 15; tap++)
        {
            game.Resolve<SignalBus>().Fire(new ConcertSignals.ScreenTapRequest());
            stage.Play(0.2);
        }

        // Replaces whatever the taps have earned, so the bar stands at 60 percent however much a
        // tap is worth.
        concerts.SetCurrentConcertProgress(concerts.TargetConcertProgress * 0.6);
    }
}

internal sealed class SimpleConcertPage() : ConcertPage("concert-cafe", 0);

internal sealed class GhettoConcertPage() : ConcertPage("concert-street", 1);

internal sealed class ClubConcertPage() : ConcertPage("concert-club", 2);

internal sealed class OpenAirConcertPage() : ConcertPage("concert-stadium", 3);

internal sealed class GoldenConcertPage() : ConcertPage("concert-hall", 9);

internal sealed class FullCrewConcertPage() : ConcertPage("concert-full-crew", 68)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        // The crew is hired before the concert starts, so that it is there from the first moment.
        BusyStudioPage.HireEverybody(game);
        base.Play(stage, game, concerts);
    }
}

internal sealed class ConcertBreakPage() : ConcertPage("concert-before", 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts) =>
        game.Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(ScreenType.Concert));
}

internal abstract class WonSimplyPage(string name) : ConcertPage(name, 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        base.Play(stage, game, concerts);
        // Reaching the target is what wins, so the progress is lifted from 60 percent to the full
        // amount while the concert runs.
        concerts.SetCurrentConcertProgress(concerts.TargetConcertProgress);
    }
}

internal sealed class WonConcertPage() : WonSimplyPage("concert-won");

internal sealed class WonConcertInWideWindowPage() : WonSimplyPage("concert-won-wide"), IGalleryPage
{
    /// <summary>
    /// The class names the interface again so that this size takes the place of the interface's
    /// default; through the base class alone the property would not be linked to it.
    /// </summary>
    public (int Width, int Height) Window => (1280, 720);
}

internal sealed class ConcertChestPage() : ConcertPage("concert-chest", 4)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        base.Play(stage, game, concerts);
        concerts.SetCurrentConcertProgress(concerts.TargetConcertProgress);
    }
}

internal sealed class WonTourPage : IGalleryPage
{
    public string Name => "concert-tour-won";

    public void Build(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        // No concert is played here. The level and its settings are set first, and then the
        // closing window is opened as for a success.
        game.Resolve<ConcertService>().SetConcertLevel(4);
        game.Resolve<ConcertService>().UpdateCurrentConcertSettings();
        game.Resolve<IViewController>().ShowView<CompleteConcertWindowPresenter, CompleteConcertWindowPresenter.Data>(new(Successed: true));
    }
}

internal sealed class ConcertCountdownPage : IGalleryPage
{
    public string Name => "concert-countdown";

    public void Build(Stage stage) => StudioPage.Show(stage).Resolve<ConcertService>().SetRemainTimeToConcert(1);
}

internal sealed class LostConcertPage() : ConcertPage("concert-lost", 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        base.Play(stage, game, concerts);
        // Lets the rest of the time run out instead of setting a loss: with 4 of 30 seconds gone,
        // 26 are played. The settings exist because Build has updated them.
        stage.Play(concerts.CurrentConcertSettings!.ConcertTime - concerts.ConcertPassedTime.CurrentValue);
    }
}

internal sealed class SecondChancePage() : ConcertPage("concert-second-chance", 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        base.Play(stage, game, concerts);
        // The base has left the concert running at 60 percent, and the window opens over it.
        game.Resolve<IViewController>().ShowView<ConcertResetAdWindowPresenter>();
    }
}

internal sealed class SkipConcertPage() : ConcertPage("concert-skip", 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts) =>
        game.Resolve<IViewController>().ShowView<SkipConcertHintWindow>();
}

internal sealed class SkipAlbumsPage() : ConcertPage("concert-skip-albums", 2)
{
    protected override void Play(Stage stage, IContainer game, ConcertService concerts)
    {
        // Build has passed two concerts; the level goes back to 0 before the hint is shown.
        concerts.SetConcertLevel(0);
        game.Resolve<IViewController>().ShowView<SkipAlbumsHintWindow>();
    }
}
