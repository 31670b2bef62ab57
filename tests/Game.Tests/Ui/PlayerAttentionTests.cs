using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Tests.Production.Concerts;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class PlayerAttentionTests : IDisposable
{
    private GameHarness _game = new GameHarness().Start();
    private readonly List<string> _opened = [];

    private PlayerAttention Attention => _game.Get<PlayerAttention>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WindowsThatComeByThemselvesLeaveABreathOrIfTheyCanWaitTimeToPlay()
    {
        var views = _game.Get<IViewController>();
        Attention.WhenFree(() =>
        {
            _opened.Add("first");
            views.ShowView<PrestigeConfirmWindowPresenter>();
        });
        Attention.WhenFree(() => false);
        Attention.WhenFree(() => _opened.Add("withdrawn")).Dispose();
        Attention.WhenFree(() => _opened.Add("second"));
        _game.Play(6);
        Attention.WhenFree(() => _opened.Add("owed"), Errand.Owed);
        Assert.Equal(["first"], _opened);
        views.HideAll();
        _game.Play(0.4);
        Assert.Equal(["first"], _opened);
        _game.Play(0.8);
        Assert.Equal(["first", "owed"], _opened);
        _game.Play(25);
        Assert.Equal(["first", "owed"], _opened);
        _game.Play(7);
        Assert.Equal(["first", "owed", "second"], _opened);
    }

    [Fact]
    public void GiftsComeBeforeNewsAndOffersLast()
    {
        foreach (var errand in (Errand[])[Errand.Offer, Errand.News, Errand.Gift, Errand.Owed])
        {
            Attention.WhenFree(() => _opened.Add($"{errand}"), errand);
        }

        _game.Play(10);
        Assert.Equal(["Owed", "Gift", "News", "Offer"], _opened);
    }

    [Fact]
    public void NothingSlipsUnderABusyFingerUnlessItNeverRests()
    {
        _game.Play(2);
        Tap(seconds: 1);
        Attention.WhenFree(() => _opened.Add("first"), Errand.Owed);
        Tap(seconds: 5);
        Assert.Empty(_opened);
        _game.Play(1);
        Assert.Equal(["first"], _opened);
        Tap(seconds: 1);
        Attention.WhenFree(() => _opened.Add("second"), Errand.Owed);
        Tap(seconds: 12);
        Assert.Equal(["first", "second"], _opened);

        void Tap(int seconds)
        {
            for (var taps = 0; taps < seconds * 2; taps++)
            {
                _game.Stage.Tap(default(System.Numerics.Vector2));
                _game.Play(0.4);
            }
        }
    }

    [Fact]
    public void NothingOpensUnderAHeldFinger()
    {
        _game.Play(2);
        _game.Stage.Pointers.Press(default);
        _game.Play(2);
        Attention.WhenFree(() => _opened.Add("first"), Errand.Owed);
        _game.Play(5);
        Assert.Empty(_opened);
        _game.Stage.Pointers.Release(default);
        _game.Play(1);
        Assert.Equal(["first"], _opened);
    }

    [Fact]
    public void WhoReturnsAfterDaysIsGreetedByOneThingAtATime()
    {
        _game.Get<InstrumentInventory>().CreateModelById("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(12);
        _game.Play(10);
        _game = _game.Restart(TimeSpan.FromDays(2));
        var greetings = new List<(string View, int Second)>();
        var now = 0;
        _game.Signals.Subscribe<ViewSignals.Shown>(shown => greetings.Add((shown.ViewName, now)));
        for (; now < 180; now++)
        {
            _game.Play(1);
            _game.Get<ConcertService>().SetRemainTimeToConcert(600);
            _game.Get<IViewController>().HideAll();
        }

        Assert.True(greetings.Count > 1, string.Join(", ", greetings));
        Assert.All(greetings.Zip(greetings.Skip(1)), pair => Assert.True(pair.Second.Second - pair.First.Second >= 30, $"{pair}"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasLostAConcertPlaysBeforeAnythingIsOfferedToHim(bool leaves)
    {
        using var world = new ConcertStage();
        world.Concerts.SetRemainTimeToConcert(60);
        world.Play(50);
        world.Begin();
        world.Game.Get<PlayerAttention>().WhenFree(() => _opened.Add("offer"), Errand.Offer);
        if (leaves)
        {
            world.Fire<ConcertSignals.ExitConcert>();
        }
        else
        {
            world.Lose();
        }

        world.Play(20);
        Assert.Empty(_opened);
        world.Play(15);
        Assert.Equal(["offer"], _opened);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhatThePlayerIsOwedComesRightBeforeAConcert(bool staysInTheStudio)
    {
        var concerts = _game.Get<ConcertService>();
        _game.Play(30);
        concerts.SetRemainTimeToConcert(8);
        Attention.WhenFree(() => _opened.Add("offer"), Errand.Offer);
        Attention.WhenFree(() => _opened.Add("owed"), Errand.Owed);
        _game.Play(5);
        Assert.Equal(["owed"], _opened);
        if (staysInTheStudio)
        {
            _game.Play(5);
            Assert.Equal(ConcertState.Pending, concerts.CurrentConcertState);
            Assert.Equal(["owed"], _opened);
            return;
        }

        // Elsewhere no concert comes any nearer.
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(5);
        Assert.Equal(["owed", "offer"], _opened);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingOpensAtAConcertOrUnderAnOverlay(bool atConcert)
    {
        if (atConcert)
        {
            _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        }
        else
        {
            _game.Signals.Fire<TimeSignals.PauseTimeRequest>();
        }

        Attention.WhenFree(() => _opened.Add("offer"));
        _game.Play(3);
        Assert.Empty(_opened);
        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Confirmed);
        _game.Get<ConcertService>().SetRemainTimeToConcert(60);
        _game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        _game.Play(6);
        Assert.Equal(["offer"], _opened);
    }
}
