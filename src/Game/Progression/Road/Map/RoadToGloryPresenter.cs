/*
 * Steers the Road screen: buttons, signals and the camera's scale all end in a few methods that
 * keep map, route list, dashboard and buttons in one state, near or far. SetNear is the one place
 * where that state changes, and OnScaled brings the wheel to it as well. Enabling the screen
 * starts LookAround, which centres on the van and then goes to a city called for beforehand or
 * follows the van's drive.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Progression.Quests;
using R3;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The Road screen: the whole country with the list of its routes, or a closer look at a city and its quests.</summary>
public sealed partial class RoadToGloryPresenter : Component
{
    private const string TitleFormat = "roadToGloryTitle";

    /// <summary>From this scale on the map is the near one.</summary>
    private const float NearFrom = 1.3f;

    /// <summary>The wheel reaches a little closer than the buttons.</summary>
    private const float WheelReserve = 1.3f;

    private RoadToGloryService _road = null!;
    private RoadToGloryGeneralSettings _settings = null!;
    private RoadToGloryMapPresenter _map = null!;
    private RoadToGloryWindowPresenter _window = null!;
    private DashboardQuestsPresenter _dashboard = null!;
    private CameraMapController _camera = null!;
    private Node _view = null!;
    private LocalizationText _title = null!;
    private Button _zoomIn = null!;
    private Button _zoomOut = null!;
    private Button _findLocation = null!;
    private bool _isNear;
    /// <summary>
    /// A city selected while the screen was not running. LookAround uses it up once it is found,
    /// and DeselectCity drops it.
    /// </summary>
    private string? _calledTo;

    [Inject]
    public void Construct(SignalBus signals, RoadToGloryService road, RoadToGloryGeneralSettings settings)
    {
        (_road, _settings) = (road, settings);
        _zoomIn.Click.Add(() => ZoomIn(null));
        _zoomOut.Click.Add(ZoomOut);
        _findLocation.Click.Add(() => Find(null));
        _camera.Scaled += OnScaled;
        Life.Add(signals.GetStream<RoadToGlorySignals.ZoomInRequest>().Subscribe(request => ZoomIn(request.Target)));
        Life.Add(signals.GetStream<RoadToGlorySignals.ZoomOutRequest>().Subscribe(_ => ZoomOut()));
        Life.Add(signals.GetStream<RoadToGlorySignals.FindLocationRequest>().Subscribe(request => Find(request.Target)));
        Life.Add(signals.GetStream<RoadToGlorySignals.CitySelected>().Subscribe(request => SelectCity(request.CityId)));
        // A new current route closes the quests just as deselecting the city does.
        Life.Add(signals.GetStream<RoadToGlorySignals.CityDeselected>().AsUnitObservable().Merge(road.CurrentRouteUpdated).Subscribe(_ => DeselectCity()));
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => UpdateTitle()));
    }

    protected override void OnEnabled()
    {
        _camera.WheelScale = _settings.ScaleMapFactor * WheelReserve;
        UpdateTitle();
        UpdateView();
        Run(LookAround());
    }

    private IEnumerator<Wait> LookAround()
    {
        _camera.FindLocation(_map.Car, move: false);
        yield return Wait.Frame;
        // Centred at once, so that the first frame shows the van, and again after a frame has
        // passed.
        _camera.FindLocation(_map.Car, move: false);
        // A city called for goes before the van's drive. If the map does not know it, the call is
        // kept and the van is followed.
        if (_calledTo is not null && _map.FindCity(_calledTo) is { } city)
        {
            _calledTo = null;
            ZoomIn(city);
        }
        else if (_map.TravelTime > 0)
        {
            _camera.Accompany(_map.Car, _map.TravelTime);
        }
    }

    private void ZoomIn(Node? target)
    {
        SetNear(true);
        _camera.ZoomIn(_settings.ScaleMapFactor, target ?? _map.Car).OnComplete(_road.SetupNewCarPosition);
    }

    private void ZoomOut()
    {
        // Needed even though SetNear hides the dashboard too: SetNear does nothing when the view
        // is already far, and a dashboard may be open there.
        DeselectCity();
        SetNear(false);
        _camera.ZoomOut();
    }

    private void Find(Node? target) => _camera.FindLocation(target ?? _map.Car);

    private void OnScaled(float scale)
    {
        _map.Follow(scale);
        // The camera's goal decides, not the scale of the moment. On the way from 1 to 2 the scale
        // passes 1.1, which would count as far and undo what ZoomIn has just set.
        SetNear(_camera.Goal >= NearFrom);
    }

    private void SetNear(bool isNear)
    {
        // OnScaled comes here at every change of scale; without this the list and the cities would
        // start their movement anew each time.
        if (isNear == _isNear)
        {
            return;
        }

        _isNear = isNear;
        _map.SetNear(isNear);
        _window.SlideTo(!isNear);
        if (!isNear)
        {
            _dashboard.Hide();
        }

        UpdateView();
    }

    private void SelectCity(string? cityId)
    {
        if (cityId is not null)
        {
            // Whoever was sent here from another screen finds the city in front of him.
            _calledTo = IsRunning ? null : cityId;
            _dashboard.Show(cityId);
            // Only after Show, since the visible part depends on whether the dashboard is open and
            // how high it is.
            UpdateView();
        }
    }

    private void DeselectCity()
    {
        _calledTo = null;
        _dashboard.Hide();
        UpdateView();
    }

    private void UpdateTitle()
    {
        if (_road.GetCurrentRouteSetting() is not { } route)
        {
            PlatformLog.Error("[RoadToGloryPresenter] UpdateTitle(): routeSetting is NULL!");
            return;
        }

        // Only the first and last named city go into the title, after the route's number. A route
        // with one city shows it twice.
        string[] cities = [.. route.CityIds.Where(id => !string.IsNullOrEmpty(id))];
        _title.SetCustom(texts => string.Format(
            CultureInfo.InvariantCulture,
            texts.GetText(TitleFormat),
            _road.GetRouteNumber(route.Id),
            RoadToGloryRouteView.NameOf(texts, cities.FirstOrDefault()),
            RoadToGloryRouteView.NameOf(texts, cities.LastOrDefault())));
    }
}
