using System.Globalization;
using System.Reflection;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices.Bets;

namespace Korvalith.Game.Tests.Events;

/// <summary>
/// Bets at this machine's own office, which outlive the visits of a player who comes seldom. The bell rings on the evening of 12 May, and the
/// fight's days end on the morning of the 14th.
/// </summary>
public sealed class FightTests : IDisposable
{
    private static readonly Currency _left = new(70);

    private readonly Desk _desk;
    private GameHarness _game;

    public FightTests()
    {
        var network = DispatchProxy.Create<INetworkDataService, Desk>();
        _desk = (Desk)(object)network;
        _game = new GameHarness(install: composer => composer.InstanceAs(network));
        _desk.Open(_game.Balance.BoxingGameEventSettings!);
        _game.AddLevel();
        Open("2026-05-09T12:00");
        _game.Get<ConcertService>().AddCompletedConcerts(8);
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        foreach (var outcome in new[] { BetOutcome.Win, BetOutcome.Lose, BetOutcome.Draw })
        {
            _game.Signals.Fire(new GameEventsSignals.Boxing.MakeBetRequest { Param = outcome });
        }

        TapRewardAway();
        Assert.Equal(_left, Gold);
    }

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private Currency Gold => Wallet.GetCurrency(CurrencyType.Hard);

    private BoxingGameEventService Boxing => _game.Get<BoxingGameEventService>();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("2026-05-14T20:00", false, false)]
    [InlineData("2026-05-14T20:00", false, true)]
    [InlineData("2026-05-14T20:00", true, false)]
    [InlineData("2026-05-14T20:00", true, true)]
    [InlineData("2026-08-09T12:00", false, false)]
    [InlineData("2026-08-09T12:00", true, true)]
    public void WinningsWaitInTheirWindowForWhoeverComesLate(string back, bool sleeps, bool isOfficeFar)
    {
        Open("2026-05-12T08:00");
        _desk.IsFar = isOfficeFar;
        if (sleeps)
        {
            Sleep(back);
        }
        else
        {
            Open(back);
        }

        Play(10);
        _game.Get<IViewController>().HideAllByType(ViewType.Window);
        Play(1);
        Press<BoxingButtonView>();
        Play(5);
        Assert.Empty(The<BoxingButtonView>().AllInChildren<TimerView>());
        Assert.Empty(The<BoxingBetWindowPresenter>().AllInChildren<TimerView>());
        var payout = Boxing.GetBetMadePayout(Boxing.BetOutcomeResult.CurrentValue);
        Assert.True(payout > Currency.Zero);
        Press<CollectBetPayoutButtonCommand>();
        TapRewardAway();
        Assert.Equal(_left + payout, Gold);

        Sleep("2026-08-09T20:00");
        Play(5);
        Assert.Equal(("boxingSummer2026", 0), (Boxing.CurrentEventId, Boxing.MadeBetsCount()));
        Assert.True(Boxing.CanDoBets.CurrentValue);
        Assert.Single(The<BoxingButtonView>().AllInChildren<TimerView>());
        Assert.Equal(_left + payout, Gold);
    }

    [Fact]
    public void AFarOfficeNeitherPaysTwiceNorStopsTheNextFight()
    {
        Open("2026-05-15T12:00");
        _desk.IsFar = true;
        _game.Play(6);
        Collect();
        var paid = Gold;
        Assert.True(paid > _left);
        Assert.False(Boxing.IsEventActive);

        _desk.Answer();
        Collect();
        Assert.Equal(paid, Gold);
        Sleep("2026-08-09T12:00");
        Play(2);
        Assert.Equal("boxingSummer2026", Boxing.CurrentEventId);

        // The list of bets arrives before the word that this one was taken.
        _game.Signals.Fire(new GameEventsSignals.Boxing.MakeBetRequest { Param = BetOutcome.Draw });
        _game.Play(6);
        _desk.Answer();
        Play(2);
        Assert.True(Boxing.IsBetMade(BetOutcome.Draw));
        Assert.Equal(paid - new Currency(10), Gold);
    }

    [Fact]
    public void AClockThatWasWrongForOneStartPaysNoBetTwice()
    {
        Open("2026-05-13T12:00");
        Collect();
        var paid = Gold;
        Assert.True(paid > _left);
        Open("2026-04-01T12:00");
        Assert.False(Boxing.IsEventActive);
        Open("2026-05-13T12:00");
        Assert.True(Boxing.IsBetMade(BetOutcome.Win));
        Collect();
        Assert.Equal(paid, Gold);
    }

    /// <summary>Closes the game and opens it again at that time.</summary>
    private void Open(string time)
    {
        _game.Signals.Fire(new ProgressSignals.ForceSaveStateRequest());
        _game.Play(2);
        _game = _game.Restart(GoTo(time));
        _game.Play(2);
    }

    private void Sleep(string time) => _game.Leave(GoTo(time));

    private TimeSpan GoTo(string time)
    {
        _desk.Now = DateTime.Parse(time, CultureInfo.InvariantCulture);
        return _desk.Now - _game.Now;
    }

    /// <summary>A far office takes a second to answer.</summary>
    private void Play(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            _game.Play(1);
            _desk.Answer();
        }
    }

    /// <summary>Asks for the payout, whether or not a button offers it.</summary>
    private void Collect()
    {
        _game.Signals.Fire<GameEventsSignals.Boxing.CollectBetPayoutRequest>();
        TapRewardAway();
    }

    private void Press<T>()
        where T : Component => _game.Stage.Press(The<T>());

    private Node The<T>()
        where T : Component => Assert.Single(_game.Stage.Root.AllInChildren<T>().Concat(_game.Stage.Persistent.AllInChildren<T>()).Distinct()).Node;

    private void TapRewardAway()
    {
        _game.Play(3);
        _game.Stage.Tap(_game.Stage.CanvasSize / 2);
        _game.Play(3);
    }

    public class Desk : GameHarness.Silence
    {
        private readonly Stack<Action> _answers = new();
        private BetOffice? _office;

        internal DateTime Now { get; set; }

        /// <summary>Answers only when it is told to, and last things first.</summary>
        internal bool IsFar { get; set; }

        internal void Open(BoxingGameEventSettings[] fights) => _office = new BetOffice(fights, new MemoryPreferences(), new Clock(this));

        internal void Answer()
        {
            while (_answers.TryPop(out var answer))
            {
                answer();
            }
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch ((method!.Name, arguments))
            {
                case (nameof(INetworkDataService.GetEventStatus), [ClientMessage.FightData fight, Action<ClientMessage.EventStatusData> callback]):
                    Tell(callback, _office!.GetStatus(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.GetEventResult), [ClientMessage.FightData fight, Action<BetOutcome> callback]):
                    Tell(callback, _office!.GetResult(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.GetMadeBets), [ClientMessage.FightData fight, Action<ClientMessage.BetData[]> callback]):
                    Tell(callback, _office!.GetMadeBets(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.SendBet), [ClientMessage.BetData bet, Action<bool, string> callback]):
                    var (isTaken, message) = _office!.Take(bet);
                    Tell(answer => callback(answer.isTaken, answer.message), (isTaken, message));
                    return null;
                default:
                    return base.Invoke(method, arguments);
            }
        }

        private void Tell<T>(Action<T> callback, T answer)
        {
            _answers.Push(() => callback(answer));
            if (!IsFar)
            {
                Answer();
            }
        }

        private sealed class Clock(Desk desk) : TimeProvider
        {
            public override DateTimeOffset GetUtcNow() => new(desk.Now, TimeSpan.Zero);
        }
    }
}
