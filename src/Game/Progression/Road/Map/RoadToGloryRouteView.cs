/*
 * Fills a pooled list row with one route's title, range, progress and reward, and keeps it in step
 * with the player's concerts and collected rewards. Template builds the nodes and fills the view's
 * fields, Construct takes the services and subscribes, and Initialize gives the row its route.
 * Construct already uses the info button, so the nodes must exist by then. Initialize sets what is
 * fixed for a route and leaves the changing rest to Refresh, which the signals call as well.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>A route in the list: how far the player has come on it, and what waits at its end.</summary>
public sealed class RoadToGloryRouteView : BasePoolable
{
    private const string TitleFormat = "roadToGloryRouteTitle";
    private const string ProgressFormat = "roadToGloryProgress";

    /// <summary>
    /// Created with the view because Template places it among the components of the collect button;
    /// it gets its route id later, in Initialize.
    /// </summary>
    private readonly CollectRoadToGloryRouteRewardButtonCommand _collect = new();
    private RoadToGloryService _road = null!;
    private ConcertService _concerts = null!;
    private SpriteResourcesService _sprites = null!;
    private Image _panel = null!;
    private Image _reward = null!;
    private Node _check = null!;
    private Node _glow = null!;
    private Button _info = null!;
    private LocalizationText _title = null!;
    private LocalizationText _range = null!;
    private Label _number = null!;
    private ProgressView _progress = null!;
    private RoadToGloryRouteSettings? _route;
    private Beckoning _beckoning = null!;
    private int _min;
    private int _max;

    public string Id => _route?.Id ?? "";

    /// <summary>
    /// Rests on the bounds parsed in Initialize, so it says nothing useful about a row without a
    /// route. The window also asks it which row to scroll to.
    /// </summary>
    public bool IsActiveRoute => _concerts.IsMaxCompletedConcertInRange(_min, _max);

    [Inject]
    public void Construct(RoadToGloryService road, ConcertService concerts, SpriteResourcesService sprites, IViewController views, SignalBus signals)
    {
        (_road, _concerts, _sprites) = (road, concerts, sprites);
        // A row may hear signals before Initialize has given it a route; the filter drops those,
        // as Refresh would work with an empty id and bounds of 0.
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable().Merge(road.RewardCollected).Where(_ => _route is not null).Subscribe(_ => Refresh()));
        _info.Click.Add(() =>
        {
            // The route is read at the click, not captured when subscribing, so a reused row opens
            // the chest of the route it shows now. Rewards other than a lootbox have no such
            // window.
            if (_route is { RewardType: RewardTypes.Lootbox } route)
            {
                views.ShowView(typeof(ChestInfoWindowPresenter), new ChestInfoWindowPresenter.Data(route.RewardId, "rtgchestName"));
            }
        });
    }

    public void Initialize(RoadToGloryRouteSettings route, int number)
    {
        // Must come before Refresh, which reaches the route through Id.
        _route = route;
        _min = GameExtensions.ParseConcertNumber(route.StartConcertId);
        _max = GameExtensions.ParseConcertNumber(route.EndConcertId);
        _title.SetCustom(texts => string.Format(
            CultureInfo.InvariantCulture, texts.GetText(TitleFormat), number, NameOf(texts, route.CityIds.FirstOrDefault()), NameOf(texts, route.CityIds.LastOrDefault())));
        // The bounds are kept as parsed but shown one higher: 4 and 7 appear as 5 and 8. Refresh
        // shifts its numbers in the same way.
        _range.SetFormat(ProgressFormat, _min + 1, _max + 1);
        _collect.Bind(route.Id);
        _reward.Sprite = _sprites.GetRewardSprite(route.RewardType, route.RewardId);
        Refresh();
    }

    /// <summary>
    /// A route without cities yields null from FirstOrDefault and LastOrDefault; that becomes an
    /// empty name instead of a text lookup.
    /// </summary>
    internal static string NameOf(LocalizationService texts, string? cityId) => string.IsNullOrEmpty(cityId) ? "" : texts.GetText(CityViewSetting.NameKeyOf(cityId));

    private void Refresh()
    {
        var completed = _concerts.MaxCompletedConcertNumber;
        // The last concert must lie below the completed number: a route ending at 7 is passed from
        // 8 on. Collecting asks for the same, so the info button is already hidden when the reward
        // can be taken.
        var (isPassed, isCollected, canCollect) = (_max < completed, _road.IsRouteRewardCollected(Id), _road.CanCollectRouteReward(Id));
        _panel.Sprite = Art.Find(IsActiveRoute ? "ui/card_gold" : "ui/card");
        _check.SetActive(isCollected);
        // With bounds 4 and 7 and 6 completed, this is (6 - 4) / 4 = 0.5. The cast comes before
        // the division, which would otherwise drop the fraction. A route that is not active is
        // either full or empty.
        _progress.Init(IsActiveRoute ? (float)(completed - _min) / (_max - _min + 1) : isPassed ? 1 : 0);
        _number.Text = IsActiveRoute ? $"{completed + 1}" : isPassed ? $"> {_max + 1}" : "";
        _info.Node.SetActive(!isPassed && !isCollected);
        _collect.ChangeInteractability(canCollect);
        _reward.Color = _reward.Color.WithAlpha(isCollected ? 0.5f : 1);
        _glow.SetActive(canCollect);
        _beckoning.Switch(canCollect);
    }

    [Template]
    private static Node Template()
    {
        var view = new RoadToGloryRouteView();
        // One node serves both as the button's slab and as the child of the collect node, so it is
        // built ahead of the tree.
        var slab = new Node("Slab").Fill();
        var reward = Kit.Icon(size: 170).Right(36).Out(out view._reward);
        view._beckoning = new Beckoning(reward, 1);
        return Kit.ListRow(206).With(view).Out(out view._panel).Holding(
            Kit.Text(TextLook.Name.Left).Fill(36, 128, 236, 22).Out(out view._title),
            Kit.Text(TextLook.Note.Left).Fill(36, 88, 236, 80).Out(out view._range),
            Kit.PercentBar("gold", out view._progress).Fill(36, 24, 240, 122).Holding(Kit.Value(TextLook.SmallNumber).Fill(20, 2, 20, 2).Out(out view._number)),
            Kit.Picture("ui/glow", Palette.Gold).Sized(280, 280).Right(-20).Out(out view._glow),
            reward,
            new Node("Collect") { Components = { new TouchArea(), new CustomButton { Slab = slab }, view._collect }, Children = { slab } }.Sized(190, 186).Right(26),
            Kit.Icon("ui/check", 84).BottomRight(22, 16).Out(out view._check),
            Kit.RoundButton(ButtonLook.Sky, "ui/info", 70).TopRight(14, 12).Out(out view._info));
    }
}
