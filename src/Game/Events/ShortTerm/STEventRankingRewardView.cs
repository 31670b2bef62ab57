/*
 * Shows one band of the ranking as a pooled list row: its places, its prize and how the player
 * stands to it. Template builds the nodes and fills the fields, Construct takes the services, and
 * Initialize ties the row to a band id and starts to watch STEventService. From then on UpdateView
 * redraws the changing parts when the phase, the board or a collected reward is reported.
 * OnDespawn ends the watch, so that a row given back doesn't go on reacting for its old band.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>What a band of places wins when the contest is over.</summary>
public sealed class STEventRankingRewardView : BasePoolable, ISTEventRow
{
    private const float Height = 230;

    private readonly SerialDisposable _watch = new();
    private STEventService _service = null!;
    private SpriteResourcesService _sprites = null!;
    private IViewController _views = null!;
    private ViewConfig _viewConfig = null!;
    private string _id = "";

    private CollectSTEventRankingRewardButtonCommand _collect = null!;
    private LocalizationText _title = null!;
    private LocalizationText _value = null!;
    private Image _background = null!;
    private Image _icon = null!;
    private Node _collected = null!;
    private Node _info = null!;
    private Node _mine = null!;

    [Inject]
    public void Construct(STEventService service, SpriteResourcesService sprites, IViewController views, ViewConfig viewConfig)
    {
        (_service, _sprites, _views, _viewConfig) = (service, sprites, views, viewConfig);
        // Life gets the holder rather than a subscription, since Initialize puts a new one into it
        // for each band.
        Life.Add(_watch);
        // The handler reads _id at the moment of the click, so a reused row opens the chest of its
        // present band.
        _info.Need<Button>().Click.Add(ShowChest);
    }

    /// <summary>
    /// The id must be in the ranking table, for the band is used without a null check; a missing
    /// reward merely leaves the row without icon and info button.
    /// </summary>
    public void Initialize(string id)
    {
        _id = id;
        var band = _service.GetRankingSettingById(id)!;
        var reward = _service.GetEventRewardSettingById(band.RewardId);
        _title.SetFormat(LocalizationConstants.STEvent.RANING_TITLE, PlacesOf(band));
        _value.SetFormat(LocalizationConstants.STEvent.RANING_VALUE, band.Value);
        // Rows at index 0 to 2 have a background each and the rest share index 3: sibling 7 gives
        // Math.Min(3, 7) = 3. The node must have its place in the list by now.
        _background.Sprite = _viewConfig.LeaderBoardBackgrounds[Math.Min(3, Node.SiblingIndex)];
        _icon.Sprite = reward is null ? null : _sprites.GetRewardSprite(reward.RewardType, reward.RewardId);
        _info.SetActive(reward is { RewardType: RewardTypes.Lootbox });
        _collect.Bind(id);
        // The phase is a reactive property and hands over its value on subscribing, so UpdateView
        // runs once right here. The assignment also disposes the watch of an earlier band.
        _watch.Disposable = Observable.Merge(
            _service.IsEventActivePhaseObservable.AsUnitObservable(),
            _service.LeaderboardChangedUnitObservable,
            _service.EventRewardCollected.AsUnitObservable()).Subscribe(_ => UpdateView());
    }

    public override void OnDespawn(Node? parent)
    {
        _watch.Disposable = null;
        _collect.Unbind();
        base.OnDespawn(parent);
    }

    /// <summary>
    /// Places 1 to 1 give "1", places 4 to 10 give "4 - 10".
    /// </summary>
    private static string PlacesOf(STEventRankingSettings band) => band.FromRank == band.ToRank
        ? band.FromRank.ToString(CultureInfo.InvariantCulture)
        : string.Create(CultureInfo.InvariantCulture, $"{band.FromRank} - {band.ToRank}");

    private void UpdateView()
    {
        var isMine = _service.GetCurrentRankingId() == _id;
        _mine.SetActive(isMine);
        // Places can still change in the active phase, so the button waits for its end. Without an
        // event the pattern fails and the button stays hidden.
        _collect.Node.SetActive(isMine && !_service.IsEventActivePhase && _service.CurrentEvent is { IsRankRewardCollected: false });
        _collected.SetActive(_service.CurrentEvent?.RewardedRankId == _id);
    }

    private void ShowChest()
    {
        if (_service.GetRankingReward(_id)?.RewardId is { Length: > 0 } chest)
        {
            _views.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(new(chest, chest + LabelsContainer.NAME_KEY));
        }
    }

    [Template]
    private static Node Template()
    {
        var view = new STEventRankingRewardView { _collect = new() };
        return Kit.ListRow(Height).Out(out view._background).With(view).Holding(
            Kit.Icon(size: 180).Right(40, 6).Out(out view._icon).Holding(
                Kit.RoundButton(ButtonLook.Sky, "ui/info", 76).TopRight(-26, -8).Out(out view._info)),
            Kit.Text(TextLook.Heading.Left).Sized(480, 70).TopLeft(46, 26).Out(out view._title),
            Kit.Text(TextLook.Number.Right).Sized(120, 60).Right(230, -40).Out(out view._value),
            Kit.Picture("ui/rounded", Palette.Ink).Sized(330, 60).BottomLeft(44, 44).Asleep().Out(out view._mine).Holding(
                Kit.Text(TextLook.SmallNumber.In(Palette.Gold), "STEYourPlace").Fill(14, 4, 14, 4)),
            Kit.Button(ButtonLook.Lime, "collect").Sized(360, 108).BottomLeft(40, 20).With(view._collect).Asleep(),
            Kit.Icon("ui/check", 96).BottomRight(14, 14).Asleep().Out(out view._collected));
    }
}
