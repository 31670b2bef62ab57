/*
 * Checks when the player is told of network errors. The first test fires error signals at a
 * ProcessNetworkErrorRule and moves the clock with SkipTimeRequest signals, while the nested
 * Notice records what would be shown. The second builds the real NetworkErrorNotice from a started
 * game and asks whether a notice is welcome.
 */
using System.Net;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tests.Core;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Backend;

public sealed class NetworkErrorTests : IDisposable
{
    private readonly TestClock _clock = new();
    private readonly Notice _notice = new();

    public void Dispose() => _clock.Dispose();

    [Fact]
    public void The_player_hears_of_errors_once_in_five_minutes()
    {
        _clock.Signals.Declare<NetworkSignals.NetworkErrorOccured>(optional: true);
        _clock.Signals.Declare<TimeSignals.SkipTimeRequest>();
        var connection = new BackendConnection("", () => throw new InvalidOperationException(), () => true);
        using var rule = new ProcessNetworkErrorRule(new NetworkController(connection), _clock.Time, new GameConfig(), _clock.Signals, _notice);
        rule.Initialize();

        // An error at an unwelcome moment is dropped and does not start the five minutes, so the
        // next one is shown. The third falls within them and is not.
        _notice.IsWelcome = false;
        Fail("Save Service");
        _notice.IsWelcome = true;
        Fail("Save Service");
        Fail("Game Service");
        Assert.Equal(["Env: PROD\nOrigin: Save Service\nTime elapsed: 2500 ms\n"], _notice.Shown);

        // 301 seconds pass the limit of 300, so the next error is shown. The one a second later is
        // not, which leaves two in all.
        Skip(301);
        Fail("Save Service");
        Skip(1);
        Fail("Save Service");
        Assert.Equal(2, _notice.Shown.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_line_can_go_dead_to_a_backend_on_this_device(bool isOnThisDevice)
    {
        using var game = new GameHarness().Start();
        // Only this flag differs between the two cases, so it alone decides whether the notice is
        // welcome.
        var connection = game.Get<BackendConnection>() with { IsOnThisDevice = isOnThisDevice };
        var notice = new NetworkErrorNotice(game.Get<IViewController>(), game.Get<IConcerts>(), game.Get<ITutorials>(), connection);
        Assert.Equal(!isOnThisDevice, notice.IsWelcome);
    }

    private void Fail(string origin) =>
        _clock.Signals.Fire(new NetworkSignals.NetworkErrorOccured(origin, "out of order", HttpStatusCode.BadGateway, TimeSpan.FromSeconds(2.5)));

    private void Skip(int seconds) => _clock.Signals.Fire(new TimeSignals.SkipTimeRequest(seconds));

    private sealed class Notice : INetworkErrorNotice
    {
        public bool IsWelcome { get; set; }

        public List<string> Shown { get; } = [];

        public void Show(string details) => Shown.Add(details);
    }
}
