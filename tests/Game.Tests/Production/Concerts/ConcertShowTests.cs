using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Concerts.Levels;
using Korvalith.Game.Production.Concerts.Venue;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production.Concerts;

/// <summary>What the player sees and presses, in the game's own level.</summary>
public sealed class ConcertShowTests : IDisposable
{
    private readonly ConcertStage _world = new();
    private readonly Node _level;

    public ConcertShowTests()
    {
        _level = _world.Game.AddLevel();
        _world.Game.Signals.Fire<GameSignals.GameOnSignal>();
    }

    [Fact]
    public void APressRaisesHypeBeforeTheFingerIsLifted()
    {
        var place = Place(ConcertView.ConcertTapInteractionName);
        Press(place);
        Assert.Equal(Currency.Zero, _world.Concerts.CurrentConcertProgress);
        _world.Begin();
        _world.Game.Stage.Pointers.Press(place);
        _world.Game.Stage.Advance(0.001f);
        Assert.True(_world.Concerts.CurrentConcertProgress > Currency.Zero);
    }

    [Fact]
    public void EverybodyDancesFasterWithTheTapsAndCalmsDownAfterTheEnd()
    {
        _world.Begin();
        var venue = Find<BaseConcertView>();
        var lights = venue.Node.GetInChildren<Puppet>()!;
        Assert.Equal((1, "Idle Dance"), (lights.TimeScale, lights.Current!.Name));
        for (var tap = 0; tap < 5; tap++)
        {
            Press(Place(ConcertView.ConcertTapInteractionName));
            _world.Play(0.1);
        }

        Assert.Equal("Dance1", lights.Current!.Name);
        Assert.InRange(lights.TimeScale, 1.15f, 1.3f);
        _world.Cheer();
        _world.Play(12);
        Assert.Equal((1, "Idle Dance"), (lights.TimeScale, lights.Current!.Name));
    }

    [Fact]
    public void TheBandComesFromTheStudioThatThePlayerLeavesForTheConcert()
    {
        var (studios, managers) = (_world.Game.Get<StudioService>(), _world.Game.Get<ManagerInventory>());
        foreach (var (id, studio, slot) in ((string, string, int)[])[("m1", "st1", 0), ("m2", "st1", 1), ("m5", "st2", 0)])
        {
            managers.CreateModelById(id);
            _world.Game.Get<ManagerSlotService>().SetManagerToSlot(studio, slot, id);
        }

        studios.SetCurrentIndex(1);
        _world.Begin();
        Assert.Equal(["m5", "m1"], Find<BandView>().Node.AllInChildren<Puppet>().Select(musician => musician.SkinName.Split('+')[0]));
    }

    [Fact]
    public void ManyCriticalTapsDontFlashTheScreen()
    {
        _world.Begin();
        var flare = Node("Flare").Need<Image>();
        var glow = new List<float>();
        for (var frame = 0; frame < 120; frame++)
        {
            if (frame % 6 == 0)
            {
                _world.Game.Signals.Fire(new ConcertSignals.ScreenTapDone(critical: true, Currency.One));
            }

            _world.Game.Stage.Advance(1 / 60f);
            glow.Add(flare.Color.A);
        }

        // More than that, several times a second, can harm sensitive eyes.
        Assert.InRange(glow.Max(), 0.01f, 0.15f);
    }

    [Fact]
    public void NobodyIsAskedToTapForALostConcert()
    {
        _world.Begin();
        _world.Play(2);
        var finger = Node(ConcertView.TapToRapName).Children.Single();
        Assert.True(finger.ActiveInHierarchy);

        // It is as good as lost while a second chance is offered.
        _world.Game.Signals.Fire(new ConcertSignals.AnimateConcertState(ConcertState.Failed));
        _world.Play(2);
        Assert.Equal((ConcertState.Pending, false), (_world.Concerts.CurrentConcertState, finger.ActiveInHierarchy));
    }

    [Fact]
    public void ALostConcertIsCalledBackFromItsOwnScreen()
    {
        _world.Begin();
        _world.Lose();
        _world.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Concert));
        _world.Play(0.1);
        Press(Place("CallConcert"));
        Assert.Equal(ConcertState.Pending, _world.Concerts.CurrentConcertState);
        _world.Play(0.1);
        Assert.False(Node("CallConcert").ActiveInHierarchy);
    }

    [Theory]
    [InlineData(7, false, "level_passed level_passed level_failed level_empty level_last_empty")]
    [InlineData(5, true, "level_passed level_empty level_empty level_empty level_last_empty")]
    [InlineData(9, true, "level_passed level_passed level_passed level_passed level_last_passed")]
    public void TheTourShowsWhatIsWonLostAndStillToCome(int level, bool success, string looks)
    {
        _world.Concerts.SetCompletedConcerts(level, []);
        _world.Game.Signals.Fire(new ConcertSignals.ShowLevelPanelRequest(success));
        _world.Game.Signals.Fire(new ConcertSignals.ShowLevelPanelRequest(!success));
        var markers = _level.AllInChildren<ConcertLevelView>().ToArray();
        Assert.Equal(looks, string.Join(' ', markers.Select(marker => marker.Node.GetInChildren<Image>()!.Sprite!.Path[3..])));
        Assert.Equal(
            Enumerable.Range(level / 5 * 5, 5).Select(number => $"{number + 1}"),
            markers.Select(marker => marker.Node.GetInChildren<Label>()!.Text));
        _world.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        Assert.Empty(_level.AllInChildren<ConcertLevelView>());
    }

    [Fact]
    public void TheChestOfATourWaitsForThePlayer()
    {
        _world.Concerts.SetCompletedConcerts(4, []);
        _world.Game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _world.Begin();
        _world.Cheer();
        _world.Play(10);
        Assert.Equal((ScreenType.Studio, ConcertState.Completed), (_world.Screen, _world.Concerts.CurrentConcertState));
        Press(Place("TakeChest"));
        _world.Play(3);
        var chest = Assert.Single(_world.Game.Get<ChestInventory>().Models, chest => chest.ChestType != ChestTypes.Timer);
        _world.Game.Signals.Fire(new ChestSignals.CollectChestRequest { Param = chest.Id });
        _world.Play(0.2);
        Assert.Equal((ConcertState.Confirmed, 5), (_world.Concerts.CurrentConcertState, _world.Concerts.ConcertLevel));
        Assert.False(Node("TakeChest").ActiveInHierarchy);
    }

    [Fact]
    public void TheChestOfATourPaysAndConcertsGoOnThoughTheLevelsAreGone()
    {
        _world.Concerts.SetCompletedConcerts(4, []);
        _world.Game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _world.Begin();
        _world.Cheer();
        _world.Play(10);
        _world.Fire<ConcertSignals.HideLevelPanelRequest>();
        var wallet = _world.Game.Get<CurrencyService>();
        var talent = wallet.GetCurrency(CurrencyType.Talent);
        Press(Place("TakeChest"));
        for (var taps = 0; taps < 60 && _world.Concerts.IsConcertActive; taps++)
        {
            _world.Play(0.5);
            Press(Center(_world.Game.Stage.Root));
        }

        Assert.True(wallet.GetCurrency(CurrencyType.Talent) > talent);

        // The chest's new managers introduce themselves.
        _world.Play(3);
        _world.Game.Get<IViewController>().HideAll();
        _world.Play(ConcertStage.Wait);
        Assert.Equal(ScreenType.Concert, _world.Screen);
    }

    [Fact]
    public void TheChestOfATourComesBehindTheCurtain()
    {
        _world.Concerts.SetCompletedConcerts(4, []);
        _world.Game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _world.Win();
        var prize = Node("TakeChest").Parent!.Need<CanvasGroup>();
        _world.Game.Signals.Subscribe<ChestSignals.ShowConcertChestRequest>(() => Assert.Fail("Nobody has seen the button yet"));
        Press(Place("TakeChest"));
        while (_world.Screen == ScreenType.Concert)
        {
            Assert.InRange(prize.Alpha, 0, 0.3f);
            _world.Play(0.02);
        }

        _world.Play(0.5);
        Assert.Equal(1, prize.Alpha);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHearsNoCheerNeedntWaitForTheChestOfATour(bool isRestarted)
    {
        _world.Concerts.SetCompletedConcerts(4, []);
        _world.Game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _world.Begin();
        if (!isRestarted)
        {
            _world.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
            _world.Play(1);
        }

        _world.Cheer();
        _world.Play(0.1);
        if (isRestarted)
        {
            _world.Play(10);
            _world.KillAndRestart();
        }

        // A new game comes out of the dark.
        _world.Play(1.1);
        var asked = 0;
        _world.Game.Signals.Subscribe<ChestSignals.ShowConcertChestRequest>(() => asked++);
        _world.Game.Stage.Press(_world.Game.AddLevel().Find("TakeChest")!);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void WaitingCanBeBoughtOff()
    {
        var wallet = _world.Game.Get<CurrencyService>();
        wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(50));
        _world.Play(2);
        _world.Concerts.SetRemainTimeToConcert(179);
        _world.Game.Get<IViewController>().ShowView<SkipConcertHintWindow>();
        _world.Play(1.5);
        var window = _world.Game.Stage.Persistent.AllInChildren<SkipConcertHintWindow>().Single();
        Press(Center(window.Node.GetInChildren<SkipTimeToConcertButtonCommand>()!.Node));
        Assert.Equal((0, 47), (_world.Concerts.RemainTimeToConcert.CurrentValue, wallet.GetCurrency(CurrencyType.Hard).ToInteger()));
        _world.Play(1);
        Assert.False(_world.Game.Get<IViewController>().IsViewShowing(typeof(SkipConcertHintWindow)));
    }

    [Fact]
    public void TheStageKnowsWhenTheLastOldHitIsPlayed()
    {
        FoundNewLabel(albums: 2);
        _world.Game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Concert));
        string Announcement() => string.Concat(Node("Intermission").AllInChildren<Label>().Select(label => label.Text));
        Assert.Contains("Albums to the next concert: 2", Announcement(), StringComparison.Ordinal);
        RecordAlbum();
        Assert.Contains("Albums to the next concert: 1", Announcement(), StringComparison.Ordinal);
        RecordAlbum();
        Assert.Contains("The next concert starts from the studio", Announcement(), StringComparison.Ordinal);
    }

    [Fact]
    public void NobodyIsOfferedToSkipOldHitsThatAreAllPlayed()
    {
        var views = _world.Game.Get<IViewController>();
        FoundNewLabel(albums: 2);
        Press(Place("SkipAlbums"));
        RecordAlbum();
        Assert.True(views.IsViewShowing(typeof(SkipAlbumsHintWindow)));
        RecordAlbum();
        Assert.False(views.IsViewShowing(typeof(SkipAlbumsHintWindow)));
    }

    public void Dispose()
    {
        Assert.Empty(_world.Game.Problems);
        _world.Dispose();
    }

    private void FoundNewLabel(int albums)
    {
        _world.Concerts.AddCompletedConcerts(albums);
        _world.Game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _world.Play(1);
    }

    private void RecordAlbum()
    {
        var songs = _world.Game.Get<SongService>();
        songs.SetSongLevel(songs.TargetAlbumAmount.CurrentValue.ToInteger());
        _world.Play(0.2);
    }

    private T Find<T>()
        where T : class => _level.AllInChildren<T>(inactive: true).Single();

    private Node Node(string name) => _level.Find(name)!;

    private System.Numerics.Vector2 Place(string name) => Center(Node(name));

    private System.Numerics.Vector2 Center(Node node) => _world.Game.Stage.Screen.GetScreenRect(node).Center;

    private void Press(System.Numerics.Vector2 place) => _world.Game.Stage.Tap(place);
}
