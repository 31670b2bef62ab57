using System.Reflection;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Boxing;
using Korvalith.Game.Production.Wallet;
using Korvalith.LocalServices.Bets;

namespace Korvalith.Game.Tests.Events;

/// <summary>Bets at this machine's own office, which outlive the visits of a player who comes seldom.</summary>
public sealed class FightTests : IDisposable
{
    private readonly Desk _desk;
    private GameHarness _game;

    public FightTests()
    {
        var network = DispatchProxy.Create<INetworkDataService, Desk>();
        _desk = (Desk)(object)network;
        _game = new GameHarness(install: composer => composer.InstanceAs(network));
        Open(new DateTime(2026, 5, 9));
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(100));
        foreach (var outcome in new[] { BetOutcome.Win, BetOutcome.Lose, BetOutcome.Draw })
        {
            _game.Signals.Fire(new GameEventsSignals.Boxing.MakeBetRequest { Param = outcome });
        }

        Settle();
        Assert.Equal(new Currency(70), Wallet.GetCurrency(CurrencyType.Hard));
    }

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private BoxingGameEventService Boxing => _game.Get<BoxingGameEventService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WinningsWaitThroughTheNextFights()
    {
        Open(new DateTime(2026, 8, 8));
        Assert.Equal("boxingSpring2026", Boxing.CurrentEventId);
        Assert.True(Boxing.OwesPayout);
        Collect();
        Assert.True(Wallet.GetCurrency(CurrencyType.Hard) > new Currency(70));
        Assert.Equal("boxingSummer2026", Boxing.CurrentEventId);
        Assert.Equal(0, Boxing.MadeBetsCount());
    }

    [Fact]
    public void AClockThatWasWrongForOneStartPaysNoBetTwice()
    {
        Open(new DateTime(2026, 5, 13));
        Collect();
        var paid = Wallet.GetCurrency(CurrencyType.Hard);
        Assert.True(paid > new Currency(70));
        Open(new DateTime(2026, 4, 1));
        Assert.False(Boxing.IsEventActive);
        Open(new DateTime(2026, 5, 13));
        Assert.True(Boxing.IsBetMade(BetOutcome.Win));
        Collect();
        Assert.Equal(paid, Wallet.GetCurrency(CurrencyType.Hard));
    }

    private void Open(DateTime day)
    {
        _game.Signals.Fire(new ProgressSignals.ForceSaveStateRequest());
        _game.Play(2);
        _desk.Open(_game.Balance.BoxingGameEventSettings!, day);
        _game = _game.Restart(day.AddHours(12) - _game.Now);
        _game.Play(2);
    }

    private void Collect()
    {
        _game.Signals.Fire<GameEventsSignals.Boxing.CollectBetPayoutRequest>();
        Settle();
    }

    /// <summary>Taps the presented reward away, which stops the clock.</summary>
    private void Settle()
    {
        _game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        _game.Play(1.5);
    }

    public class Desk : GameHarness.Silence
    {
        private readonly MemoryPreferences _slips = new();
        private BetOffice? _office;

        internal void Open(BoxingGameEventSettings[] fights, DateTime day) => _office = new BetOffice(fights, _slips, new Noon(day));

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            switch ((method!.Name, arguments))
            {
                case (nameof(INetworkDataService.GetEventStatus), [ClientMessage.FightData fight, Action<ClientMessage.EventStatusData> callback]):
                    callback(_office!.GetStatus(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.GetEventResult), [ClientMessage.FightData fight, Action<BetOutcome> callback]):
                    callback(_office!.GetResult(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.GetMadeBets), [ClientMessage.FightData fight, Action<ClientMessage.BetData[]> callback]):
                    callback(_office!.GetMadeBets(fight.FightId));
                    return null;
                case (nameof(INetworkDataService.SendBet), [ClientMessage.BetData bet, Action<bool, string> callback]):
                    var (isTaken, message) = _office!.Take(bet);
                    callback(isTaken, message);
                    return null;
                default:
                    return base.Invoke(method, arguments);
            }
        }

        private sealed class Noon(DateTime day) : TimeProvider
        {
            public override DateTimeOffset GetUtcNow() => new(day.AddHours(12), TimeSpan.Zero);
        }
    }
}
