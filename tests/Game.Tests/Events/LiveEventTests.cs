using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Events;

/// <summary>Christmas begins ten minutes after the game and lasts two days.</summary>
public sealed class LiveEventTests : IDisposable
{
    private const string Event = "xm";
    private const int Day = 86400;

    private GameHarness _game = Open();

    public void Dispose() => _game.Dispose();

    private XMasModel? Christmas => _game.Get<XMasInventory>().GetModelById(Event);

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private IViewController Views => _game.Get<IViewController>();

    [Fact]
    public void AnEventRunsFromItsFirstToItsLastSecond()
    {
        PassUntil(599);
        Assert.Null(Christmas);
        PassUntil(600);
        Assert.NotNull(Christmas);
        PassUntil(600 + (2 * Day));
        Assert.NotNull(Christmas);
        PassUntil(601 + (2 * Day));
        Assert.Null(Christmas);
    }

    [Fact]
    public void AnEventThatTheTablesDroppedStaysAwayAfterTheNextLoad()
    {
        PassUntil(600);
        var progress = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { XMasSettings = [] }));
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(progress, isLocal: true));
        _game.Play(2);
        Assert.Null(Christmas);
    }

    [Fact]
    public void TicketsOfEarlierEventsEndWithTheStartAndNotWithARestart()
    {
        Wallet.SetWalletCurrency(CurrencyType.Ticket, new Currency(7));
        PassUntil(600);
        Assert.Equal(Currency.Zero, Wallet.GetCurrency(CurrencyType.Ticket));

        Wallet.SetWalletCurrency(CurrencyType.Ticket, new Currency(7));
        SaveAndRestart();
        Assert.NotNull(Christmas);
        Assert.Equal(new Currency(7), Wallet.GetCurrency(CurrencyType.Ticket));
    }

    [Fact]
    public void TheWindowWaitsUntilThePlayerIsFree()
    {
        _game.AddLevel();
        _game.Get<ConcertService>().AddCompletedConcerts(8);
        Views.ShowView<TestWindow>();
        PassUntil(600);
        _game.Play(2);
        Assert.False(Views.IsViewShowing(typeof(XMasWindowPresenter)));

        Views.HideView<TestWindow>();
        Assert.False(Views.IsViewShowing(typeof(XMasWindowPresenter)));
        _game.Play(7);
        Assert.True(Views.IsViewShowing(typeof(XMasWindowPresenter)));

        PassUntil(601 + (2 * Day));
        _game.Play(2);
        Assert.False(Views.IsViewShowing(typeof(XMasWindowPresenter)));
    }

    [Fact]
    public void ItsButtonStaysAwayFromNewcomers()
    {
        _game.AddLevel();
        var button = _game.Stage.Root.AllInChildren<XMasButtonView>(inactive: true).Single().Node;
        PassUntil(600);
        Assert.False(button.ActiveSelf);
        _game.Get<ConcertService>().AddCompletedConcerts(8);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Assert.True(button.ActiveSelf);
        PassUntil(601 + (2 * Day));
        Assert.False(button.ActiveSelf);
    }

    [Fact]
    public void AWindowWithoutItsEventStandsInNobodysWay()
    {
        _game.AddLevel();
        Views.ShowView<XMasWindowPresenter, GameEventWindowData>(new GameEventWindowData("long ago"));
        Assert.True(Views.AllViewsAreClosed(ViewType.Window));
    }

    [Fact]
    public void ATaskCountsFromTheMomentInWhichItOpens()
    {
        PassUntil(600);
        Assert.True(Christmas!.IsTaskLocked("taps"));
        Tap(3);
        PassUntil(600 + Day);
        Assert.False(Christmas.IsTaskLocked("taps"));
        Assert.False(Christmas.CanCollectTaskReward("taps"));
        Tap(5);
        Assert.True(Christmas.CanCollectTaskReward("taps"));
    }

    [Fact]
    public void EveryRewardIsPaidOnceEvenAfterARestart()
    {
        PassUntil(600);
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = "songs", Param1 = Event });
            _game.Signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = Event });
            _game.Play(0.1);
            Assert.Equal(new Currency(10), Wallet.GetCurrency(CurrencyType.Ticket));
            Assert.Equal(new Currency(20), Wallet.GetCurrency(CurrencyType.Hard));
            if (i == 0)
            {
                SaveAndRestart();
            }
        }

        Assert.True(Christmas!.IsTaskComplete("songs"));
        Assert.True(_game.Get<XMasService>().IsGameEventRewarded(Event));
    }

    /// <summary>The clock of a computer whose battery is empty, one that is a little slow, and one that is far ahead, in the next season.</summary>
    [Theory]
    [InlineData(-365 * 6, false)]
    [InlineData(-365 * 6, true)]
    [InlineData(-3, false)]
    [InlineData(9, false)]
    public void AClockThatWasWrongForOneStartCostsNothingAndPaysNothingTwice(int days, bool hasTablesOfThatYear)
    {
        var today = new DateTime(2026, 1, 2, 12, 0, 0);
        SaveAndRestart(today);
        Tap(3);
        Pay();
        Wallet.AddWalletCurrency(CurrencyType.Ticket, new Currency(4));
        var seasons = _game.Balance.XMasSettings;
        if (hasTablesOfThatYear)
        {
            _game.Balance.XMasSettings = [Season("then", $"{today.AddDays(days - 1):dd.MM.yyyy} 00:00")];
        }

        SaveAndRestart(today.AddDays(days));
        Assert.Null(Christmas);
        Assert.Equal(hasTablesOfThatYear || days > 0, _game.Get<XMasInventory>().Any);
        _game.Balance.XMasSettings = seasons;
        SaveAndRestart(today);

        Assert.NotNull(Christmas);
        Assert.Equal(new Currency(14), Wallet.GetCurrency(CurrencyType.Ticket));
        Assert.Equal(new Currency(3), Christmas.GetTaskCurrentProgress("taps")!.CurrentValue);
        Pay();
        Assert.Equal(new Currency(14), Wallet.GetCurrency(CurrencyType.Ticket));

        void Pay()
        {
            _game.Signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = "songs", Param1 = Event });
            _game.Play(0.1);
        }
    }

    [Fact]
    public void TheSameTasksStartFromNothingNextYear()
    {
        PassUntil(600);
        PassUntil(600 + Day);
        Tap(5);
        PassUntil(601 + (2 * Day));
        Tap(5);
        PassUntil((10 * Day) + 1);
        PassUntil((11 * Day) + 1);
        var next = _game.Get<XMasInventory>().GetModelById("nextXm")!;
        Assert.Equal(0, next.GetTaskPercent("taps"));
    }

    [Fact]
    public void ThePlayerCollectsInTheWindow()
    {
        _game.AddLevel();
        PassUntil(600);
        Views.ShowView<XMasWindowPresenter, GameEventWindowData>(new GameEventWindowData(Event));
        _game.Play(1);
        Assert.Empty(Buttons("Collect"));
        Wallet.AddWalletCurrency(CurrencyType.Ticket, new Currency(12));
        _game.Play(0.5);

        // The step on the way to the reward, and the reward itself.
        Assert.Equal(2, Buttons("Collect").Length);
        Array.ForEach(Buttons("Collect"), button => button.Press());
        _game.Play(0.5);
        Assert.Empty(Buttons("Collect"));
        Assert.True(Christmas!.IsTaskComplete("tickets"));
        Assert.True(_game.Get<XMasService>().IsGameEventRewarded(Event));
    }

    [Fact]
    public void ClothesThatThePlayerHasArePaidOut()
    {
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = "winterHat_Red" });
        }

        _game.Play(0.1);
        Assert.True(_game.Get<AvatarItemInventory>().ContainsModel("winterHat_Red"));
        Assert.Equal(new Currency(_game.Balance.AvatarItems!.Single(row => row.Id == "winterHat_Red").BuyPrice), Wallet.GetCurrency(CurrencyType.Hard));
    }

    private static GameHarness Open() => new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert.TimeToStartConcert = 100_000);
        (balance.Startup!.StartChests, balance.Startup.CurrencyAmounts) = ([], []);
        balance.XMasSettings = [Season(Event, "01.01.2026 00:10"), Season("nextXm", "11.01.2026 00:00"), Season("never", "once upon a time")];
        balance.GameEventTasks =
        [
            new() { Id = "songs", GoalType = GoalTypes.SongFinish, GoalAmount = 1000, RewardIds = ["eventTicket"] },
            new() { Id = "taps", GoalType = GoalTypes.TapOnStudio, GoalAmount = 5, UnlockTimeOffset = Day, RewardIds = ["eventTicket"] },
            new() { Id = "tickets", GoalType = GoalTypes.EarnTickets, GoalAmount = 12, RewardIds = ["eventTalent"] },
        ];
    }).Start();

    private static XMasSettings Season(string id, string start) => new()
    {
        Id = id,
        StartTime = start,
        DurationDays = 2,
        GoalAmount = 12,
        GoalCurrency = CurrencyType.Ticket,
        TaskIds = ["songs", "taps", "tickets"],
        RewardIds = ["eventHard"],
    };

    /// <summary>Goes on until so many seconds have passed since New Year.</summary>
    private void PassUntil(long seconds)
    {
        _game.Play(0.5);
        var time = _game.Get<TimeService>();
        var newYear = new DateTime(2026, 1, 1).ToUnixTimeSeconds();
        time.AddRealSeconds((int)(newYear + seconds - time.RealNowTotalSeconds));
    }

    private void Tap(int times)
    {
        for (var i = 0; i < times; i++)
        {
            _game.Get<StatisticService>().IncreaseStudioTap();
        }
    }

    private void SaveAndRestart() => SaveAndRestart(_game.Now.AddMinutes(11));

    private void SaveAndRestart(DateTime date)
    {
        _game.Signals.Fire(new ProgressSignals.ForceSaveStateRequest());
        _game.Play(2);
        _game = _game.Restart(date - _game.Now);
        _game.Play(2);
    }

    private Button[] Buttons(string name) =>
        [.. _game.Stage.Root.AllInChildren<Button>().Concat(_game.Stage.Persistent.AllInChildren<Button>()).Where(button => button.Node.Name == name && button.Node.ActiveInHierarchy).Distinct()];
}
