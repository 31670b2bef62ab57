using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Progression;

public sealed class RoadTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.Startup!.StartChests = [];
    }).Start();

    public void Dispose() => _game.Dispose();

    private RoadToGloryService Road => _game.Get<RoadToGloryService>();

    [Theory]
    [InlineData(19, "westCoast", false)]
    [InlineData(20, "highDesert", true)]
    [InlineData(200, "farAndAway", true)]
    public void ARouteIsPassedWithItsLastConcert(int concerts, string current, bool canCollect)
    {
        Win(concerts);
        Assert.Equal((current, canCollect), (Road.GetCurrentRouteSetting()!.Id, Road.CanCollectRouteReward()));
    }

    [Fact]
    public void ARoutePaysItsChestOnceHoweverOftenItIsAsked()
    {
        using var badge = Road.CanCollectRouteRewardAsOservable();
        Collect("westCoast");
        Win(20);
        Assert.True(badge.CurrentValue);
        Collect("westCoast");
        Collect("westCoast");
        Assert.False(badge.CurrentValue);
        Restart();
        Collect("westCoast");
        Assert.Empty(Assert.Single(_game.Get<ChestInventory>().Models, chest => chest.Id == "commonChest").Waiting);
    }

    [Fact]
    public void WhoPlayedBeforeThereWasAMapIsToldOfItInTheStudio()
    {
        _game.Dispose();
        _game = new GameHarness();
        _game.Get<IDocuments>().Write("PlayerData", () => """{"Version":1,"Timestamp":1767225600000,"ConcertLevel":5,"ConcertsPassed":5,"CurrentAvatarType":1}""");
        _game.Start();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        Assert.False(ComesUp());
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        Assert.True(ComesUp());
    }

    [Fact]
    public void AStoryPaysOnlyTheFirstTime()
    {
        var before = Hard();
        var sounds = new List<string>();
        _game.Signals.Subscribe<AudioSignals.PlayAudioRequest>(request => sounds.AddRange(request.Keys));
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = "van" });
            _game.Play(1);
        }

        Assert.Single(sounds, "upgradeInstrument_");
        Restart();
        _game.Signals.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = "van" });
        _game.Play(1);
        Assert.Equal(10, (Hard() - before).ToInteger());
    }

    [Fact]
    public void TheTabOpensWithTheFirstConcertAndGatesWeighTheirReasons()
    {
        _game.Dispose();
        _game = new GameHarness(teaches: true).Start();
        var tab = _game.AddLevel().Find("BottomPanel")!.Find("Road")!.Need<ToggleButtonCommand>();
        var (any, all) = (new Node("Any"), new Node("All"));
        IEnumerable<Component> Reasons() => [new ConcertLevelUnlocksView("concert0"), new ConcertPassedUnlocksView(3)];
        _game.Stage.Root.Find("Game")!.Holding(
            any,
            all,
            new Node("AnyGate").With([.. Reasons(), new SceneObjectUnlockConditionController(any) { UnlockType = UnlockConditionsType.Any }]),
            new Node("AllGate").With([.. Reasons(), new SceneObjectUnlockConditionController(all)]));
        Assert.Equal((false, false, false), (tab.IsAvailable, any.ActiveSelf, all.ActiveSelf));
        Win(1);
        Assert.Equal((true, true, false), (tab.IsAvailable, any.ActiveSelf, all.ActiveSelf));
        Win(2);
        Assert.Equal((true, true, true), (tab.IsAvailable, any.ActiveSelf, all.ActiveSelf));
    }

    [Fact]
    public void EverythingOfTheTablesStandsOnTheMapAndTheVanDrivesToTheLastConcert()
    {
        Win(4);
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(0.2);
        var screen = _game.Stage.Root;
        var car = screen.AllInChildren<RoadToGloryCarView>().Single();
        var start = car.Node.AnchoredPosition;
        Assert.Equal(_game.Balance.RoadToGloryCities!.Select(city => city!.Id).Order(), screen.AllInChildren<SmallCityView>().Select(city => city.CityId).Order());
        Assert.Equal(_game.Balance.Story!.Length, screen.AllInChildren<RoadToGloryElementView>().Count());
        Assert.Equal(_game.Balance.RoadToGloryRoutes!.Length, screen.AllInChildren<RouteChestView>().Count());
        Assert.Equal(_game.Balance.Concerts!.Length, screen.AllInChildren<RoadTrack>().Single().Stops);
        _game.Play(5);
        Assert.NotEqual(start, car.Node.AnchoredPosition);
        Assert.Equal(4, Road.LastCarPosition.CurrentValue);
    }

    /// <summary>The map is built when the game opens, long before anybody looks at it.</summary>
    [Theory]
    [InlineData("another career")]
    [InlineData("other tables")]
    [InlineData("a new label")]
    public void TheMapFollowsWhatChangesBeforeItIsLookedAt(string change)
    {
        var expected = Look(isBuiltBefore: false);
        Assert.Equal(expected, Look(isBuiltBefore: true));
        Assert.Contains(expected, line => line.Contains("badge"));

        string[] Look(bool isBuiltBefore)
        {
            _game.Dispose();
            _game = new GameHarness(balance => balance.Quest = [new() { Id = "taps", GoalType = GoalTypes.TapOnStudio, GoalAmount = 10, Weight = 1 }]).Start();
            _game.Play(2);
            Win(9);
            var career = new PlayerData();
            _game.Signals.Fire(new ProgressSignals.SavePlayerData(career));
            Win(14);
            if (isBuiltBefore)
            {
                Assert.NotEmpty(_game.AddLevel().AllInChildren<SmallCityView>(inactive: true));
                _game.Play(1);
            }

            Change(career);
            _game.AddLevel();
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
            _game.Play(6);
            var fromAfar = Describe();
            _game.Signals.Fire(new RoadToGlorySignals.ZoomInRequest());
            _game.Play(2);
            Assert.Empty(_game.Problems);
            return [.. fromAfar, .. Describe()];
        }

        void Change(PlayerData career) => _game.Signals.Fire(change switch
        {
            "another career" => new ProgressSignals.ReplacePlayerData(career, isLocal: true),
            "other tables" => new ProgressSignals.GameDataLoaded(new GameData { RoadToGloryCities = _game.Balance.RoadToGloryCities![1..], Story = _game.Balance.Story![1..] }),
            _ => new PrestigeSignals.PrestigeResetRequest(),
        });

        IEnumerable<string> Describe() =>
            from layer in _game.Stage.Root.Find("Country")!.Children
            where layer.Name != "Clouds"
            from thing in layer.Children
            from graphic in thing.AllInChildren<Graphic>()
            select $"{layer.Name} {thing.AnchoredPosition} {graphic.Node.Name} {graphic.Color} {(graphic as Image)?.Sprite?.Path}{(graphic as Label)?.Text}";
    }

    /// <summary>Nor does its mark, even when the player changes his mind on the way.</summary>
    [Fact]
    public void NoCityJumpsToAnotherSize()
    {
        LookAtTheMap();
        var last = Look();
        foreach (var (isIn, frames) in new[] { (true, 60), (false, 12), (true, 60), (false, 60) })
        {
            Zoom(isIn);
            for (var frame = 0; frame < frames; frame++)
            {
                _game.Play(1 / 60.0);
                var now = Look();
                Assert.All(now.Zip(last), sizes => Assert.InRange(sizes.First / sizes.Second, 0.85f, 1.15f));
                last = now;
            }
        }

        // Two pictures of the same city lie upon each other meanwhile.
        float[] Look()
        {
            var looks = _game.Stage.Root.AllInChildren<BaseCityView>().Where(city => city.CityId == "longBeach").Select(city => (Node[])[PictureOf(city), city.Node.Find("Notification")!])
                .Select(parts => Array.ConvertAll(parts, _game.Stage.Screen.GetScreenRect)).ToArray();
            Assert.All(looks, look => Assert.All(look.Zip(looks[0]), parts => Assert.Equal(0, Vector2.Distance(parts.First.Center, parts.Second.Center), 2f)));
            return Array.ConvertAll(looks[^1], part => part.Width);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATouchOfACityOnItsWayMeansWhatItMeansAtTheEnd(bool isIn)
    {
        LookAtTheMap();
        Zoom(!isIn);
        _game.Play(1);
        Zoom(isIn);
        _game.Play(0.15);
        var (opened, approached) = (0, 0);
        _game.Signals.Subscribe<RoadToGlorySignals.CitySelected>(() => opened++);
        _game.Signals.Subscribe<RoadToGlorySignals.ZoomInRequest>(() => approached++);
        var place = _game.Stage.Root.AllInChildren<BaseCityView>().Where(city => city.CityId == "longBeach").Select(city => _game.Stage.Screen.GetScreenRect(PictureOf(city)).Center).First();
        _game.Stage.Pointers.Press(place);
        _game.Stage.Pointers.Release(place);
        _game.Stage.Play(0.03, 0.01f);
        Assert.Equal(isIn ? (1, 0) : (0, 1), (opened, approached));
    }

    [Fact]
    public void PeopleStayOnTheirPathsAndTurnUpAgainAtADoor()
    {
        _game.Get<CharacterSettings>().MinIdleSeconds = _game.Get<CharacterSettings>().MaxIdleSeconds = 0.2f;
        Win(4);
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Signals.Fire(new RoadToGlorySignals.ZoomInRequest());
        _game.Play(3);
        var city = _game.Stage.Root.AllInChildren<BigCityView>().First();
        var paths = city.Node.AllInChildren<WayPoint>().SelectMany(from => from.NextWayPoints.Select(to => (from.Position, to.Position))).ToArray();
        for (var i = 0; i < 40; i++)
        {
            _game.Play(0.5);
            Assert.All(city.Node.AllInChildren<CharacterView>(), person => Assert.Contains(paths, path => IsBetween(person.Node.AnchoredPosition, path.Item1, path.Item2)));
        }
    }

    private static Node PictureOf(BaseCityView city) => city.Node.Find("CityImage")!.Children[0];

    private void LookAtTheMap()
    {
        Win(4);
        _game.AddLevel();
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Road));
        _game.Play(6);
    }

    private void Zoom(bool isIn) => _game.Signals.Fire(isIn ? new RoadToGlorySignals.ZoomInRequest() : new RoadToGlorySignals.ZoomOutRequest());

    private static bool IsBetween(Vector2 place, Vector2 from, Vector2 to) =>
        Vector2.Distance(from, place) + Vector2.Distance(place, to) - Vector2.Distance(from, to) < 0.5f;

    /// <summary>Whether the reminder is among the windows that open by themselves.</summary>
    private bool ComesUp()
    {
        var views = _game.Get<IViewController>();
        for (var second = 0; second < 300 && !views.IsViewShowing(typeof(RoadToGloryReminderPresenter)); second++)
        {
            views.HideAll();
            _game.Play(1);
        }

        return views.IsViewShowing(typeof(RoadToGloryReminderPresenter));
    }

    private Currency Hard() => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);

    private void Win(int concerts)
    {
        _game.Get<ConcertService>().AddCompletedConcerts(concerts);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
    }

    private void Collect(string route) => _game.Signals.Fire(new RoadToGlorySignals.CollectRouteRewardRequest { Param = route });

    private void Restart()
    {
        _game.Play(12);
        _game = _game.Restart();
    }
}
