using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

public sealed class DailyRewardTests : IDisposable
{
    private static readonly TimeSpan Day = TimeSpan.FromHours(24);

    private GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    private DailyRewardService DailyRewards => _game.Get<DailyRewardService>();

    [Fact]
    public void ADayPaysOnceHoweverOftenItIsAskedFor()
    {
        Collect("day2");
        Assert.Equal(0, DailyRewards.DailyRewardDay.CurrentValue);

        var before = Held(CurrencyType.Cash);
        Collect("day1");
        Collect("day1");
        Collect("day2");
        PlayPastTheCard();
        Assert.Equal(1, DailyRewards.DailyRewardDay.CurrentValue);
        Assert.InRange(Held(CurrencyType.Cash) - before, 50_000, 60_000);

        _game = _game.Restart(Day);
        _game.Play(0.2);
        var talent = Held(CurrencyType.Talent);
        Collect("day2");
        PlayPastTheCard();
        Assert.Equal(10, Held(CurrencyType.Talent) - talent);
    }

    [Fact]
    public void AClockThatWasWrongOnceKeepsTheNextGiftAwayForADayAtMost()
    {
        DailyRewards.LoadFromPlayerState(new PlayerData { DailyRewardCollectTicks = _game.Get<TimeService>().GameNowTotalSeconds + (200 * 86_400) });
        Assert.False(DailyRewards.CanCollectReward);
        _game.Leave(Day);
        Assert.True(DailyRewards.CanCollectReward);
    }

    [Fact]
    public void TheCalendarStartsOverAndItsChestsWaitForAPlayerWhoLeftThem()
    {
        DailyRewards.LoadFromPlayerState(new PlayerData { DailyRewardDay = DailyRewards.DaysSettingsTotal + 6 });
        Collect("day7");
        var content = _game.Get<ChestInventory>().GetModelById("commonChest")!.CurrentRewardItems.Select(reward => reward.ToString());
        _game.Play(2);
        _game = _game.Restart();
        Assert.Equal(content, _game.Get<ChestInventory>().GetModelById("commonChest")!.CurrentRewardItems.Select(reward => reward.ToString()));
    }

    [Fact]
    public void TheCalendarPromisesWhatItPaysBeforeTheFirstSongOfARun()
    {
        _game.AddLevel();
        _game.Play(1);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Rewards));
        _game.Play(1);
        _game.Get<SongService>().SetSongIncome(new Currency(16_000_000));
        Assert.Contains("80K", _game.Stage.Root.AllInChildren<DailyRewardView>().First().Node.AllInChildren<Label>().Select(label => label.Text));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void TheCalendarGreetsThoseWhoKnowTheGame(int concertLevel, bool opens)
    {
        _game.Get<ConcertService>().SetConcertLevel(concertLevel);
        _game.Signals.Fire<GameSignals.GameOnSignal>();
        _game.Play(8);
        Assert.Equal(opens, _game.Get<IViewController>().IsViewShowing(typeof(DailyRewardWindowPresenter)));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void TheCalendarDoesNotOpenOverItself()
    {
        _game.Get<ConcertService>().SetConcertLevel(5);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Rewards));
        _game.Signals.Fire<GameSignals.GameOnSignal>();
        _game.Play(8);
        Assert.False(_game.Get<IViewController>().IsViewShowing(typeof(DailyRewardWindowPresenter)));
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _game.Play(1);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(DailyRewardWindowPresenter)));
    }

    [Fact]
    public void TheCalendarClosesByEscapeOnceTheGiftIsTakenAndItsCardWaitsForNoImpatientFinger()
    {
        _game.Play(2);
        var views = _game.Get<IViewController>();
        views.HideAll();
        _game.Play(1);
        views.ShowView<DailyRewardWindowPresenter>();
        _game.Play(1);
        _game.Stage.Press(ConsoleKey.Escape);
        Assert.True(views.IsViewShowing(typeof(DailyRewardWindowPresenter)));

        _game.Stage.Tap(_game.Stage.Root.AllInChildren<CollectDailyRewardButtonCommand>().Single().Node);
        foreach (var wait in new[] { 1, 0.4, 0.4 })
        {
            Assert.True(_game.Stage.Root.AllInChildren<FXSingleRewardView>().Any());
            _game.Play(wait);
            _game.Stage.Tap(new Vector2(500, 1200));
        }

        Assert.Empty(_game.Stage.Root.AllInChildren<FXSingleRewardView>());
        _game.Stage.Press(ConsoleKey.Escape);
        Assert.False(views.IsViewShowing(typeof(DailyRewardWindowPresenter)));
    }

    [Theory]
    [InlineData(IngameNotificationType.DailyReward, 2)]
    [InlineData(IngameNotificationType.MapGift, 5)]
    public void NobodyIsCalledAwayFromHisFirstConcerts(IngameNotificationType call, int concerts)
    {
        for (var won = 0; won <= concerts; won++)
        {
            Assert.Equal(won == concerts ? 1 : 0, _game.Get<IngameNotificationSystem>().GetActiveTriggersCount([call]));
            _game.Get<ConcertService>().AddCompletedConcerts(1);
            _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        }
    }

    private void Collect(string id) => _game.Signals.Fire(new RewardSignals.CollectDailyRewardRequest { Param = id });

    private double Held(CurrencyType currency) => _game.Get<CurrencyService>().GetCurrency(currency).ToDouble();

    // The card stops the clock until it is tapped away.
    private void PlayPastTheCard()
    {
        _game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        _game.Play(2);
    }
}
