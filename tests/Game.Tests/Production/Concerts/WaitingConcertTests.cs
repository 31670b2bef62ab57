using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production.Concerts;

/// <summary>The wait for a concert, and who may prolong it.</summary>
public sealed class WaitingConcertTests : IDisposable
{
    private readonly ConcertStage _stage = new();

    private IViewController Views => _stage.Game.Get<IViewController>();

    private long Wait => _stage.Concerts.RemainTimeToConcert.CurrentValue;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AWindowToAnswerKeepsTheConcertWaitingForALastCall()
    {
        Views.ShowView<OfflineRoyaltiesPresenter>();
        _stage.Play(ConcertStage.Wait * 3);
        Assert.Equal((ConcertState.Confirmed, FXConcertCountdownView.SecondsBeforeStart + 1), (_stage.Concerts.CurrentConcertState, Wait));

        Views.HideView<OfflineRoyaltiesPresenter>();
        _stage.Play(FXConcertCountdownView.SecondsBeforeStart + 1.5);
        Assert.Equal(ConcertState.Pending, _stage.Concerts.CurrentConcertState);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(2)]
    [InlineData(1)]
    public void TheRestOfTheCountFollowsAWindowThatOpenedWithinIt(int count)
    {
        _stage.Play(ConcertStage.Wait - count + 0.3);
        Views.ShowView<OfflineRoyaltiesPresenter>();
        _stage.Play(5);
        Assert.Equal((ConcertState.Confirmed, count), (_stage.Concerts.CurrentConcertState, Wait));
        Views.HideView<OfflineRoyaltiesPresenter>();
        _stage.Play(count - 0.5);
        Assert.Equal((ConcertState.Confirmed, 1), (_stage.Concerts.CurrentConcertState, Wait));
        _stage.Play(1);
        Assert.Equal(ConcertState.Pending, _stage.Concerts.CurrentConcertState);
    }

    [Fact]
    public void AConcertThatIsDueAtOnceWaitsTooAndBeginsWhenTheWindowCloses()
    {
        Views.ShowView<OfflineRoyaltiesPresenter>();
        _stage.Concerts.FastForwardTimer();
        _stage.Play(2);
        Assert.Equal(ConcertState.Confirmed, _stage.Concerts.CurrentConcertState);
        Views.HideView<OfflineRoyaltiesPresenter>();
        _stage.Play(0.2);
        Assert.Equal(ConcertState.Pending, _stage.Concerts.CurrentConcertState);
    }

    [Fact]
    public void AConcertThatIsDueBeginsInTheStudioOnly()
    {
        Views.ShowView<QuestGoToMapPresenter, QuestGoToMapPresenter.Data>(new(ViewConfig.QuestNotificationType.Completed, "longBeach"));
        _stage.Concerts.FastForwardTimer();
        _stage.Play(1);
        _stage.Game.Stage.Press(_stage.Game.Stage.Persistent.Find("GoToMapButton")!);
        _stage.Play(2);
        Assert.Equal((ScreenType.Road, ConcertState.Confirmed, 0), (_stage.Screen, _stage.Concerts.CurrentConcertState, Wait));

        _stage.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _stage.Play(0.2);
        Assert.Equal(ConcertState.Pending, _stage.Concerts.CurrentConcertState);
    }

    [Fact]
    public void MereInformationMakesWayForTheConcert()
    {
        Views.ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new("Cash"));
        _stage.Begin();
        Assert.False(Views.IsViewShowing(typeof(GetMorePopupPresenter)));
    }

    [Fact]
    public void TheRestOfTheWaitOutlivesTheProgram()
    {
        _stage.Play(6.2);
        _stage.Fire<ProgressSignals.ForceSaveStateRequest>();
        _stage.Play(0.2);
        var left = Wait;
        _stage.KillAndRestart();
        Assert.Equal((4, 4), (left, Wait));
    }
}
