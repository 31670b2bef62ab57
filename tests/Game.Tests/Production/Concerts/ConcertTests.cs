using Korvalith.Game.Backend;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Production.Concerts;

public sealed class ConcertTests : IDisposable
{
    private readonly ConcertStage _stage = new(
        balance => balance.GeneralConcert!.ConcertEndDelay = (float)ConcertStage.End,
        composer => composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException("Tests have no network"), () => true)));

    public void Dispose()
    {
        _stage.Dispose();
        Assert.Empty(_stage.Game.Problems);
    }

    private ConcertService Concerts => _stage.Concerts;

    [Fact]
    public void AWonConcertPaysOnceAndTheNextOneWaits()
    {
        _stage.Earn();
        _stage.Win();
        Assert.Equal(ConcertState.Completed, Concerts.CurrentConcertState);
        var income = _stage.Game.Get<SongService>().LastSongIncome;
        var before = _stage.Cash;
        Assert.NotEqual(Currency.Zero, income);

        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        Assert.Equal((ConcertState.Confirmed, ScreenType.Studio), (Concerts.CurrentConcertState, _stage.Screen));
        Assert.Equal((1, 1, "concert1"), (Concerts.ConcertLevel, Concerts.ConcertsPassed, Concerts.CurrentConcertId));
        Assert.Equal(before + income * 3, _stage.Cash);
        Assert.Equal(new Currency(2), _stage.Game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue);
        Assert.InRange(Concerts.RemainTimeToConcert.CurrentValue, ConcertStage.Wait - 1, ConcertStage.Wait);
    }

    [Fact]
    public void AfterAFailureOnlyThePlayerCallsTheConcertAgain()
    {
        _stage.Play(ConcertStage.Wait);
        _stage.Lose();
        _stage.Play(60);
        Assert.Equal((ConcertState.Failed, 1), (Concerts.CurrentConcertState, Concerts.ConcertsFailedCounter));

        _stage.Fire<ConcertSignals.RestartConcertRequest>();
        Assert.Equal((ConcertState.Pending, Currency.Zero), (Concerts.CurrentConcertState, Concerts.CurrentConcertProgress));
    }

    [Fact]
    public void AConcertWonAtTheSecondTryIsNotAnnouncedAgain()
    {
        _stage.Play(ConcertStage.Wait);
        _stage.Lose();
        _stage.Fire<ConcertSignals.RestartConcertRequest>();
        _stage.Play(ConcertStage.Fade + 0.1);
        _stage.Cheer();
        _stage.Play(0.1);
        Assert.Equal((ConcertState.Completed, 0), (Concerts.CurrentConcertState, Concerts.RemainTimeToConcert.CurrentValue));

        var announced = new List<(int Level, long Wait)>();
        using var watch = Concerts.RemainTimeToConcert.Skip(1).Subscribe(wait => announced.Add((Concerts.ConcertLevel, wait)));
        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        Assert.Equal((1, (long)ConcertStage.Wait), announced[0]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSecondLossMayBeTurned(bool isTaken)
    {
        LoseTwice();
        Assert.True(_stage.IsSecondChanceOffered);
        _stage.Game.Get<CurrencyService>().SetLastEarnedInspiration(new Currency(500));
        if (isTaken)
        {
            _stage.Game.Stage.Root.AllInChildren<ConcertResetAdWindowPresenter>().Single().AdSignalButton.Button.Press();
            _stage.Game.WatchAd();
            Assert.Equal((0, new Currency(40_000)), (Concerts.ConcertPassedTime.CurrentValue, Concerts.CurrentConcertProgress));
            _stage.Play(ConcertStage.Limit - 1);
            _stage.Cheer();
            _stage.Play(0.1);
            Assert.Equal((ConcertState.Completed, 0), (Concerts.CurrentConcertState, Concerts.ConcertsFailedCounter));

            _stage.Play(ConcertStage.End + ConcertStage.Fade + ConcertStage.Wait + 1);
            LoseTwice();
            Assert.False(_stage.IsSecondChanceOffered);
        }
        else
        {
            _stage.Game.Get<IViewController>().HideView<ConcertResetAdWindowPresenter>();
            _stage.Play(ConcertStage.Fade + 0.1);
            Assert.Equal((ConcertState.Failed, 2, ScreenType.Studio), (Concerts.CurrentConcertState, Concerts.ConcertsFailedCounter, _stage.Screen));
        }
    }

    [Fact]
    public void ASecondChanceThatNobodyTakesGoesByItself()
    {
        LoseTwice();
        _stage.Play(29);
        Assert.True(_stage.IsSecondChanceOffered);
        _stage.Play(2 + ConcertStage.Fade);
        Assert.Equal((ConcertState.Failed, 2, ScreenType.Studio), (Concerts.CurrentConcertState, Concerts.ConcertsFailedCounter, _stage.Screen));
    }

    [Fact]
    public void TheStudioIsClosedDuringAConcert()
    {
        _stage.Begin();
        _stage.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        _stage.Play(0.1);
        Assert.Equal(ScreenType.City, _stage.Screen);
        _stage.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _stage.Play(0.1);
        Assert.Equal(ScreenType.Concert, _stage.Screen);
    }

    // The moments at which the old run waits for something.
    [Theory]
    [InlineData(0.5)]
    [InlineData(ConcertStage.Fade + 3)]
    [InlineData(ConcertStage.Fade + ConcertStage.Limit + 1)]
    [InlineData(ConcertStage.Fade + ConcertStage.Limit + 2.5)]
    public void WhoLeavesLosesAndHearsNoMoreOfTheConcert(double after)
    {
        Concerts.IncrementFailsCount();
        _stage.Fire<ConcertSignals.StartConcertRequest>();
        _stage.Play(after);
        _stage.Fire<ConcertSignals.ExitConcert>();
        for (var second = 0; second < 20; second++)
        {
            Assert.Equal((ConcertState.Failed, 2), (Concerts.CurrentConcertState, Concerts.ConcertsFailedCounter));
            Assert.Equal((ScreenType.Studio, false), (_stage.Screen, _stage.IsSecondChanceOffered));
            _stage.Play(1);
        }
    }

    [Fact]
    public void AWonConcertCannotBeLeft()
    {
        _stage.Win();
        _stage.Fire<ConcertSignals.ExitConcert>();
        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        Assert.Equal(1, Concerts.ConcertsPassed);
    }

    [Fact]
    public void ANewLabelEndsTheRunningConcertAndReplaysTheWonOnesWithTheirAlbums()
    {
        _stage.Win();
        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        _stage.Begin();
        var isTopBarShown = false;
        _stage.Game.Signals.Subscribe<ViewSignals.TopButtonsViewSignals.Show>(() => isTopBarShown = true);
        _stage.Fire<PrestigeSignals.PrestigeResetRequest>();
        _stage.Fire<ConcertSignals.HideLevelPanelRequest>();
        _stage.Play(ConcertStage.Limit * 2);
        Assert.Equal((ConcertState.Confirmed, 0, true), (Concerts.CurrentConcertState, Concerts.ConcertLevel, isTopBarShown));

        var songs = _stage.Game.Get<SongService>();
        songs.SetSongLevel(2);
        _stage.Play(1);
        Assert.Equal(0, Concerts.ConcertLevel);
        var points = _stage.Game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue;
        var cash = _stage.Cash;
        songs.SetSongLevel(3);
        _stage.Play(0.1);
        Assert.Equal((1, 2, 1, 0), (Concerts.ConcertLevel, Concerts.ConcertsPassed, Concerts.MaxCompletedConcertNumber, songs.SongLevel));
        Assert.Equal((points + new Currency(2), cash), (_stage.Game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue, _stage.Cash));
    }

    [Fact]
    public void AnErrorOnStageDoesntStopTheConcertsForGood()
    {
        var isBroken = true;
        _stage.Game.Signals.Subscribe<ViewSignals.AbilityViewSignals.Show>(() =>
        {
            if (isBroken)
            {
                isBroken = false;
                throw new InvalidOperationException("broken view");
            }
        });
        _stage.Play(ConcertStage.Wait + 0.2);
        Assert.Equal((false, ScreenType.Studio), (Concerts.IsConcertActive, _stage.Screen));
        _stage.Begin();
    }

    /// <summary>Nobody called the end of a concert, so nobody but the frame loop can take its errors.</summary>
    [Fact]
    public void AnErrorWhileTheStageIsClearedReachesTheFrameLoop()
    {
        _stage.Game.Signals.Subscribe<ConcertSignals.HideLevelPanelRequest>(() => throw new InvalidOperationException("broken panel"));
        _stage.Play(ConcertStage.Wait);
        _stage.Lose();
        Assert.Equal(["broken panel"], _stage.Game.Problems.Select(problem => problem.Message));
        _stage.Game.Problems.Clear();
    }

    [Fact]
    public void TheCountdownWaitsForAdsAndForThePlayerToComeBackToTheStudio()
    {
        var left = Concerts.RemainTimeToConcert.CurrentValue;
        _stage.Fire<AdsSignals.AdsStarted>();
        _stage.Play(3);
        _stage.Fire<AdsSignals.AdsFinished>();
        _stage.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
        _stage.Play(3);
        Assert.Equal(left, Concerts.RemainTimeToConcert.CurrentValue);
        _stage.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _stage.Play(2.1);
        Assert.InRange(Concerts.RemainTimeToConcert.CurrentValue, left - 3, left - 2);
    }

    private void LoseTwice()
    {
        Concerts.IncrementFailsCount();
        _stage.Fire<ConcertSignals.RestartConcertRequest>();
        _stage.Play(ConcertStage.Fade + 1);
        Concerts.AddHypeToConcertProgress(new Currency(40_000));
        _stage.Play(ConcertStage.Limit - 0.9 + ConcertStage.End - 0.75 + (ConcertStage.Fade / 2));
        Assert.False(_stage.IsSecondChanceOffered);
        _stage.Play(0.6);
    }
}
