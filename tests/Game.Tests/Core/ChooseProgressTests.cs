using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Profile;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Core;

public sealed class ChooseProgressTests
{
    [Fact]
    public void TheFirstPressDecidesAndTimeGoesOn()
    {
        using var game = new GameHarness(install: composer => composer.Instance(new Templates().AddAllOf(typeof(ProgressChooser).Assembly)));
        var heard = new List<object>();
        game.Signals.Subscribe<TimeSignals.PauseTimeRequest>(heard.Add);
        game.Signals.Subscribe<ProgressSignals.ReplacePlayerData>(heard.Add);
        game.Signals.Subscribe<TimeSignals.UnpauseTimeRequest>(heard.Add);
        var remote = new PlayerData { Version = 7 };
        new ProgressChooser(game.Get<IViewController>(), game.Get<BackendConnection>(), game.Signals).Choose(new PlayerData(), remote);
        game.Play(1);
        Assert.IsType<TimeSignals.PauseTimeRequest>(Assert.Single(heard));
        var buttons = game.Stage.Root.Find("progressOnServer")!.AllInChildren<Button>().Concat(game.Stage.Root.Find("progressOnDevice")!.AllInChildren<Button>()).Where(button => button.Node.ActiveSelf).ToArray();
        Array.ForEach(buttons, button => button.Click.Raise(game.Stage));
        buttons[0].Click.Raise(game.Stage);
        var chosen = Assert.IsType<ProgressSignals.ReplacePlayerData>(heard[1]);
        Assert.Equal((remote, true, 3), (chosen.PlayerData, chosen.IsLocal, heard.Count));
        Assert.False(game.Get<IViewController>().IsViewShowing(typeof(ChooseProgressWindowPresenter)));
    }

    [Theory]
    [InlineData("progressOnServer")]
    [InlineData("progressOnDevice")]
    public void ABusyFingerPicksNothingBeforeThePlayerHasSeenTheQuestion(string card)
    {
        using var game = new GameHarness().Start();
        game.Play(2);
        PlayerData? chosen = null;
        game.Signals.Subscribe<ProgressSignals.ReplacePlayerData>(signal => chosen = signal.PlayerData);
        game.Stage.Tap(game.Stage.CanvasSize / 2);
        game.Get<IProgressChooser>().Choose(new PlayerData(), new PlayerData { Version = 7 });
        var came = game.Stage.Clock.Seconds;
        while (chosen is null && game.Stage.Clock.Seconds - came < 10)
        {
            game.Play(0.1);
            game.Stage.Tap(game.Stage.Root.Find(card)!.AllInChildren<Button>().Single().Node);
        }

        Assert.InRange(game.Stage.Clock.Seconds - came, 1, 4);
        Assert.Equal(card == "progressOnServer" ? 7 : 0, chosen?.Version);
    }

    /// <summary>The copies of a stand-in backend are this device's own, so there is nothing to ask.</summary>
    [Theory]
    [InlineData(7, 9, 9)]
    [InlineData(9, 7, 9)]
    public void WithoutASecondDeviceTheNewerCopyIsTaken(long local, long remote, long taken)
    {
        using var game = new GameHarness();
        var connection = game.Get<BackendConnection>() with { IsOnThisDevice = true };
        game.Signals.Subscribe<ProgressSignals.ReplacePlayerData>(signal => Assert.Equal(taken, signal.PlayerData.Version));
        new ProgressChooser(game.Get<IViewController>(), connection, game.Signals).Choose(
            new PlayerData { Version = local, Timestamp = 5 }, new PlayerData { Version = remote, Timestamp = 5 });

        Assert.Equal(taken, game.Get<PlayerModel>().Version);
        Assert.False(game.Get<IViewController>().IsViewShowing(typeof(ChooseProgressWindowPresenter)));
    }
}
