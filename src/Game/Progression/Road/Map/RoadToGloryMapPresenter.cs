/*
 * Lays the road out from the route tables and keeps the van, cities, stories and chests on it in
 * step with the concerts won. Build turns the zones into _concertPoints, by which everything else
 * is placed; while that array is empty there is no road to drive on. Refresh compares the concert
 * reached with the track and starts Drive, whose tween moves track and van together through Place.
 * The screen passes its scale to Follow and its near or far state to SetNear, and ResizeCities
 * joins the two.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The drawn country: the road through the lands of the routes, with everything that stands along it, and the van on its way.</summary>
public sealed partial class RoadToGloryMapPresenter : Component
{
    private const int NumberOfSegmentPoints = 10;
    private const float SecondsPerConcert = 0.45f;
    private const float LongestDrive = 4;
    private const float DriveDelay = 0.5f;
    private const float LookAhead = 0.3f;
    private const float NamedFrom = 0.4f;
    private const float GrowthTime = 0.35f;

    private readonly List<BaseCityView> _cities = [];
    private readonly List<(RoadToGloryElementView View, StorySettings Story)> _stops = [];
    private readonly List<(RouteChestView View, RoadToGloryRouteSettings Route)> _rewards = [];
    private RoadToGloryService _road = null!;
    private ConcertService _concerts = null!;
    private StorySettingsRegistry _storyTable = null!;
    private RoadToGloryGeneralSettings _settings = null!;
    private GeneralPool _pool = null!;
    private SignalBus _signals = null!;
    private Node _zones = null!;
    private Node _smallCities = null!;
    private Node _bigCities = null!;
    private CanvasGroup _bigLooks = null!;
    private Node _stories = null!;
    private Node _chests = null!;
    private RoadTrack _track = null!;
    private RoadToGloryCarView _car = null!;
    /// <summary>
    /// Indexed by concert number from 0. Empty until a build succeeds, which the length checks in
    /// OnEnabled, Refresh and Place rely on.
    /// </summary>
    private Vector3[] _concertPoints = [];
    private string[] _built = [];
    private Tween? _drive;
    private float _driveTime;
    private float _scale = 1;
    private Tween? _growing;
    private float _growth;

    public Node Car => _car.Node;

    /// <summary>How long the car will take to where the label has come since the last look; none if it is there.</summary>
    public float TravelTime => _drive is { IsOver: false } ? _driveTime : 0;

    /// <summary>
    /// The van stands at the concert after the last one won, but not beyond the road: with 12
    /// points and 15 concerts won it is 11. The inner Max keeps the upper bound at 0 for an empty
    /// road, as Clamp throws when the bounds are crossed.
    /// </summary>
    private int CarTarget => Math.Clamp(_concerts.MaxCompletedConcertNumber, 0, Math.Max(0, _concertPoints.Length - 1));

    [Inject]
    public void Construct(
        RoadToGloryService road, ConcertService concerts, StorySettingsRegistry stories, RoadToGloryGeneralSettings settings, GeneralPool pool, SignalBus signals)
    {
        (_road, _concerts, _storyTable, _settings, _pool, _signals) = (road, concerts, stories, settings, pool, signals);
        // Concerts and rewards are passed over while the map is not running; OnEnabled catches up
        // on them through Refresh.
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Where(_ => IsRunning).Subscribe(_ => Refresh()));
        Life.Add(road.RewardCollected.Where(_ => IsRunning).Subscribe(_ => UpdateRewards()));
        // Not bound to IsRunning: changed tables rebuild the map even while it is hidden.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => !_built.SequenceEqual(Plan())).Subscribe(_ => Build()));

        // Behind the loading screen there is time for it, and its pictures are drawn before anybody looks. An error costs the map alone, not the level.
        Grow(0);
        Stage.Guard(Build);
    }

    /// <summary>
    /// Each city is in the list twice. PlaceCities adds the big view first, so that is the one
    /// found; an unknown id gives null.
    /// </summary>
    public Node? FindCity(string cityId) => _cities.Find(city => city.CityId == cityId)?.Node;

    /// <summary>Shows the cities as they look from near or from afar.</summary>
    public void SetNear(bool isNear)
    {
        foreach (var zone in _zones.AllInChildren<RoadToGloryRouteZoneView>(inactive: true))
        {
            zone.ShowDetails(isNear);
        }

        // A touch means at once what it will mean when the map has come to rest.
        _bigLooks.BlocksInput = isNear;
        // The new tween starts from the present _growth, so turning back halfway does not jump.
        _growing?.Kill();
        _growing = Tweens.Float(this, () => _growth, Grow, isNear ? 1 : 0, GrowthTime).SetEase(Ease.InOutSine);
    }

    /// <summary>Keeps what stands on the map readable while the map itself grows and shrinks.</summary>
    public void Follow(float scale)
    {
        _scale = scale;
        // 0 at scale 1 and 1 at the full zoom. With a factor of 3, scale 1.8 gives 0.4, and names
        // appear just above that. The 0.1 keeps a factor of 1 from dividing by zero.
        var nearness = (scale - 1) / Math.Max(0.1f, _settings.ScaleMapFactor - 1);
        ResizeCities();
        // Dividing by the scale takes out the map's own growth. What stands on it then looks 0.58
        // of its size from afar, full size at the zoom factor and at most 1.1 beyond it.
        var size = Math.Clamp(0.58f + (0.42f * nearness), 0.58f, 1.1f) / scale;
        Resize(_stories, size);
        Resize(_chests, size);
        _stops.ForEach(stop => stop.View.SetNear(nearness > NamedFrom));
        Car.LocalScale = new Vector3(size);
    }

    protected override void OnEnabled()
    {
        if (_concertPoints.Length > 0)
        {
            // Puts the van back where the road service last knew it before Refresh compares, so
            // that the drive to new concerts is seen. Min keeps an old position on a road that has
            // become shorter.
            Place(Math.Min(_road.LastCarPosition.CurrentValue, CarTarget));
            Refresh();
        }
    }

    protected override void OnDisabled() => _drive?.Kill();

    private static void Resize(Node layer, float scale)
    {
        foreach (var child in layer.Children)
        {
            child.LocalScale = new Vector3(scale);
        }
    }

    // On their way the near cities lie right above the far ones, which look the same without name and people.
    private void Grow(float growth)
    {
        _growth = growth;
        // Both layers are active only between 0 and 1; at either end one drops out.
        _smallCities.SetActive(growth < 1);
        _bigCities.SetActive(growth > 0);
        _bigLooks.Alpha = growth;
        ResizeCities();
    }

    private void ResizeCities()
    {
        var near = BigCityView.Width * Math.Clamp(_scale / _settings.ScaleMapFactor, 0.72f, 1.1f);
        // Both views of a city get the same width, so one can fade over the other without a jump
        // in size.
        var width = float.Lerp(SmallCityView.Width, near, _growth);
        _cities.ForEach(city => city.Resize(width, _scale));
    }

    // The backend sends its tables at every start; only other ones are worth a new map.
    private string[] Plan() =>
    [
        .. _road.GetCurrentRouteSettings().Select(route => $"{route.Id} {route.StartConcertId} {route.EndConcertId} {route.RewardId}"),
        .. _road.GetCitySettings().Select(city => $"{city.Id} {city.ConcertId}"),
        .. _storyTable.GetItems().Select(story => $"{story.Id} {story.ConcertId} {story.ItemId} {story.Income}"),
    ];

    /// <summary>
    /// Order matters: the points come first, since all the rest is placed by them, the track is
    /// laid before Place asks it for positions, and Follow runs once the new views exist, to give
    /// them their size.
    /// </summary>
    private void Build()
    {
        Clear();
        // Noted before the check below, so a failed build is not tried again until the tables
        // differ.
        _built = Plan();
        // The points of the zones are joined in this order, so it decides which concert lies
        // where.
        RoadToGloryRouteZoneView[] zones = [.. _zones.AllInChildren<RoadToGloryRouteZoneView>(inactive: true).OrderBy(zone => _road.GetRouteNumber(zone.Node.Name))];
        if (zones.Length != _road.GetCurrentRouteSettings().Length)
        {
            PlatformLog.Error("Zones count missmatch");
            return;
        }

        _concertPoints = FindConcertPoints(zones);
        _track.Lay(_concertPoints);
        PlaceCities();
        PlaceStories();
        PlaceChests(zones);
        Follow(_scale);
        Place(CarTarget);
        UpdateRewards();
    }

    private void Clear()
    {
        _pool.DespawnAll(_cities);
        // The pool gets a new list of the views here, so _stops itself has to be emptied
        // separately. Chests are built and not pooled, and are therefore destroyed.
        _pool.DespawnAll(_stops.ConvertAll(stop => stop.View));
        _stops.Clear();
        _rewards.ForEach(reward => reward.View.Node.Destroy());
        _rewards.Clear();
        _concertPoints = [];
    }

    private Vector3[] FindConcertPoints(RoadToGloryRouteZoneView[] zones)
    {
        foreach (var zone in zones)
        {
            if (_road.GetRouteSetting(zone.Node.Name) is { } route)
            {
                // Gives the zone its range of concerts before ConcertsCount is read from it below
                // and in PlaceChests.
                zone.Bind(_concerts, GameExtensions.ParseConcertNumber(route.StartConcertId), GameExtensions.ParseConcertNumber(route.EndConcertId));
            }
            else
            {
                PlatformLog.Error($"There are no settings for id {zone.Node.Name}");
            }
        }

        // One path runs through the key points of all zones, so the road goes on from one route
        // into the next. It is then divided again zone by zone, between first and last key point,
        // according to the number of concerts.
        var path = GenericExtensions.GetTweenPath([.. zones.SelectMany(zone => zone.KeyPoints)], NumberOfSegmentPoints);
        return [.. zones.SelectMany(zone => GenericExtensions.GetTweenPathBetweenPoints(path, zone.KeyPoints[0], zone.KeyPoints[^1], zone.ConcertsCount))];
    }

    private void PlaceCities()
    {
        foreach (var city in _road.GetCitySettings().Where(city => !string.IsNullOrEmpty(city.ConcertId)))
        {
            var concert = GameExtensions.ParseConcertNumber(city.ConcertId);
            if (concert >= _concertPoints.Length)
            {
                // The first city beyond the road ends the loop, so the settings have to be sorted
                // by concert. Stories are checked one by one instead and may come in any order.
                break;
            }

            foreach (var view in new BaseCityView[] { _pool.Spawn<BigCityView>(_bigCities), _pool.Spawn<SmallCityView>(_smallCities) })
            {
                view.Initialize(city, PointOf(concert));
                _cities.Add(view);
            }
        }

        // Who stands further south stands in front.
        foreach (var view in _cities.OrderByDescending(view => view.Node.AnchoredPosition.Y))
        {
            view.Node.SetAsLastSibling();
        }
    }

    private void PlaceStories()
    {
        foreach (var story in _storyTable.GetItems())
        {
            var concert = GameExtensions.ParseConcertNumber(story.ConcertId);
            if (concert >= 0 && concert < _concertPoints.Length)
            {
                var stop = _pool.Spawn<RoadToGloryElementView>(_stories);
                // Stories hang 44 below the road and chests stand 34 above it, which keeps both
                // visible at the same concert.
                stop.Initialize(story, PointOf(concert) + new Vector2(0, -44));
                _stops.Add((stop, story));
            }
        }
    }

    private void PlaceChests(RoadToGloryRouteZoneView[] zones)
    {
        var last = -1;
        foreach (var zone in zones)
        {
            // Gives the last concert of the zone: after zones of 10 and 12 concerts it is 9 and
            // then 21. A zone without settings still counts, or later chests would stand too
            // early.
            last += zone.ConcertsCount;
            if (_road.GetRouteSetting(zone.Node.Name) is { } route)
            {
                _chests.Children.Add(RouteChestView.Build(out var chest));
                chest.Node.AnchoredPosition = PointOf(last) + new Vector2(0, 34);
                _rewards.Add((chest, route));
            }
        }
    }

    private Vector2 PointOf(int concert) => new(_concertPoints[concert].X, _concertPoints[concert].Y);

    private void Refresh()
    {
        UpdateRewards();
        // Reached is a fraction during a drive, so it is rounded before comparing: at 6.9998 a
        // target of 7 starts nothing.
        if (_concertPoints.Length > 0 && CarTarget is var target && target != (int)MathF.Round(_track.Reached))
        {
            Drive(target);
        }
    }

    private void UpdateRewards()
    {
        foreach (var (view, story) in _stops)
        {
            // The number won is a count and concerts start at 0: with 5 won, stories at 0 to 4 are
            // reached and the van waits at 5.
            view.Show(GameExtensions.ParseConcertNumber(story.ConcertId) < _concerts.MaxCompletedConcertNumber, _road.IsStoryRewardCollected(story.Id));
        }

        _rewards.ForEach(reward => reward.View.Show(reward.Route));
    }

    private void Drive(int target)
    {
        _drive?.Kill();
        var start = _track.Reached;
        // One concert is stretched to 1 second, four take 1.8, and from nine on it stays at 4.
        var seconds = Math.Clamp(Math.Abs(target - start) * SecondsPerConcert, 1, LongestDrive);
        _drive = Tweens.Float(this, () => _track.Reached, concerts =>
            {
                Place(concerts);
                // Rocks by the share of the way covered, so it slows down with the van. From 2 to
                // 6 in 1.8 seconds, concert 4 gives 0.9. Refresh calls only when rounding differs
                // from the target, so start and target lie at least 0.5 apart and the division
                // holds.
                _car.Rock((concerts - start) * seconds / (target - start));
            }, target, seconds)
            .SetEase(Ease.InOutSine)
            .SetDelay(DriveDelay)
            .OnComplete(() =>
            {
                _car.Rock(0);
                _road.SetupNewCarPosition();
            });
        // Includes the delay, as the camera accompanies the van from before it sets off: a drive
        // of 4 seconds counts as 4.5.
        _driveTime = DriveDelay + seconds;
        _signals.Fire(new AudioSignals.PlayAudioRequest("carDrive"));
    }

    private void Place(float concerts)
    {
        _track.Reached = concerts;
        if (_concertPoints.Length > 1)
        {
            // At the end of the road the look goes from just behind to the last point, so there is
            // still a direction: with 20 points and the van at 19 it runs from 18.7 to 19, while
            // at 5 it runs from 5 to 5.3.
            var ahead = Math.Min(concerts + LookAhead, _concertPoints.Length - 1);
            _car.Show(concerts, _track.PlaceAt(concerts), _track.PlaceAt(ahead) - _track.PlaceAt(ahead - LookAhead));
        }
    }
}
