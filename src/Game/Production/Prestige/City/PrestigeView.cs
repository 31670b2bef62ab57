/*
 * Shows one place in the city as locked, for sale or bought, and plays the construction of a new
 * building. Initialize clears what an earlier use left behind; then Unbought or Bought sets the
 * state, with _model null for an unbought building. The buttons open the info window, and the
 * place of its stub is remembered as the start of the flight to the plot. ShowBuildingAnimation
 * ends in Celebrate, which opens the window once more with effects. _subscriptions and
 * _construction hold what must stop when the view is reused.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>A building in the city, or the plot where it will stand.</summary>
public sealed partial class PrestigeView : BasePoolable
{
    private const float FlyEffectDuration = 2.25f;
    /// <summary>
    /// Also the pause between two attempts of Celebrate to open the window.
    /// </summary>
    private const float BuildingDelay = 1.1f;
    /// <summary>
    /// Shared by the hammer blows and the final leap: 2.3 seconds over 4 + 1 parts gives 0.46
    /// seconds each.
    /// </summary>
    private const float BuildingEffectDuration = 2.3f;
    private const int HammerBlows = 4;
    private const string LockedKey = "unlockPrevBuilding";

    /// <summary>
    /// Assigning a new value disposes the one before, so a refresh does not pile up subscriptions,
    /// and null just drops them.
    /// </summary>
    private readonly SerialDisposable _subscriptions = new();
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private CurrencyService _currencies = null!;
    private PrestigeService _prestige = null!;
    private PrestigeSettings _settings = null!;
    private SpriteResourcesService _sprites = null!;
    private GameScreenManager _screens = null!;
    private LocalizationService _texts = null!;
    private BasePrestigeModel? _model;
    private string _id = "";
    /// <summary>
    /// World position of the window's stub at its last opening. It is stored because the flight
    /// starts when the window may already be closing.
    /// </summary>
    private Vector3 _flightStart;
    private Sequence? _construction;

    private Button _plot = null!;
    private Node _dataHolder = null!;
    private Node _effectHolder = null!;
    private Image _building = null!;
    private Node _site = null!;
    private Node _upgradeArrow = null!;
    private Node _maxLevel = null!;
    private Node _levelHolder = null!;
    private Label _level = null!;
    private LocalizationText _name = null!;
    private ButtonWithPriceView _upgradePrice = null!;
    private ButtonWithPriceView _purchasePrice = null!;
    private CustomActionButtonCommand[] _openers = [];
    private Node _generatorHolder = null!;
    private Label _storage = null!;
    private Image _producedCurrency = null!;
    private ProgressView _generatorProgress = null!;
    private CollectPrestigeIncomeButtonCommand _collect = null!;
    private Button _collectButton = null!;

    /// <summary>The place on the map.</summary>
    public int SerialNumber { get; private set; }

    [Inject]
    public void Construct(
        SignalBus signals,
        IViewController views,
        CurrencyService currencies,
        PrestigeService prestige,
        PrestigeSettings settings,
        SpriteResourcesService sprites,
        GameScreenManager screens,
        LocalizationService texts)
    {
        (_signals, _views, _currencies, _prestige, _settings, _sprites, _screens) = (signals, views, currencies, prestige, settings, sprites, screens);
        _texts = texts;
        Life.Add(_subscriptions);
        // Compares with _model at the time of the signal, so one subscription for the whole life
        // of the view serves whichever building it shows.
        Life.Add(signals.GetStream<PrestigeSignals.LevelUpdated>().Where(signal => signal.ItemId == _model?.Id).Subscribe(_ => UpdateView()));
        Array.ForEach(_openers, opener => opener.Bind(() => OpenWindow(showFX: false)));
        // The cast relies on the collect button being active only for a generator. The effect
        // shows five icons whatever the amount collected.
        _collectButton.Click.Add(() => signals.RunEffectManyIconCurrency(
            Enumerable.Repeat(((PrestigeCurrencyGeneratorModel)_model!).IncomeCurrencyType, 5), _collectButton.Node.WorldPosition, FXLayer.Screen));
    }

    /// <summary>
    /// Call it after spawning and before the first Bought or Unbought, since SerialNumber decides
    /// which building the view gets. A construction cut short may have left the site on and the
    /// building off, so both are reset.
    /// </summary>
    public void Initialize(int serialNumber)
    {
        SerialNumber = serialNumber;
        Node.AnchoredPosition = Vector2.Zero;
        _subscriptions.Disposable = null;
        _construction?.Kill();
        _site.SetActive(false);
        _building.Node.SetActive(true);
    }

    /// <param name="id">The building that will stand here.</param>
    /// <param name="visible">Whether it is the next for sale.</param>
    public void Unbought(string id, bool visible)
    {
        // Without this a generator shown here before would go on redrawing the plot.
        _subscriptions.Disposable = null;
        (_id, _model) = (id, null);
        _name.Id = $"{id}Name";
        // An unbought building takes its picture from its place, counted from one: SerialNumber 0
        // gives the number 1. A bought one uses its id and milestone instead.
        _building.Sprite = _sprites.GetSprite(string.Create(CultureInfo.InvariantCulture, $"{SpriteResourcesService.Buildings}{SerialNumber + 1}"));
        _building.Color = Engine.Geometry.Color.White.WithAlpha(visible ? 1 : 0.55f);
        InitializeActivities(isBought: false, visible, reachedMaxLevel: false, isGenerator: false);
        _purchasePrice.BindToPrice(new PricePair(_settings.PurchasePrestigeItemCurrency, new Currency(_prestige.GetPrestigeItemPurchasePrice(id))));
    }

    /// <summary>
    /// Runs at each refresh of the city, not just after a purchase. A refresh in the middle of
    /// construction does not disturb it, because UpdateView leaves the activity of the site and the
    /// building alone.
    /// </summary>
    public void Bought(BasePrestigeModel model, bool playPurchaseAnimation)
    {
        (_id, _model) = (model.Id, model);
        _name.Id = $"{model.Id}Name";
        _building.Color = Engine.Geometry.Color.White;
        UpdateView();
        if (playPurchaseAnimation)
        {
            ShowBuildingAnimation();
        }

        // Money coming in or going out changes only whether the upgrade can be afforded, so the
        // arrow alone is updated. Without a stream for the currency an empty disposable takes its
        // place.
        var arrow = _currencies.GetCurrencyAsUnitObservable(_settings.UpgradePrestigeItemCurrency)?.Subscribe(_ => UpdateArrow());
        // Either stream redraws the whole generator part, which UpdateView itself does not fill.
        _subscriptions.Disposable = Disposable.Combine(arrow ?? Disposable.Empty, model is PrestigeCurrencyGeneratorModel generator
            ? Disposable.Combine(
                generator.StorageProgress.Subscribe(_ => UpdateGenerator(generator)),
                generator.RemainTimeToCollect.Subscribe(_ => UpdateGenerator(generator)))
            : Disposable.Empty);
    }

    public void UpdateView()
    {
        // An unbought place has no model, and its look is set by Unbought alone.
        if (_model is not { } model)
        {
            return;
        }

        InitializeActivities(isBought: true, visible: true, !model.IsUpgradeExist, model is PrestigeCurrencyGeneratorModel);
        _building.Sprite = _sprites.GetSpriteByLowerValue(SpriteResourcesService.Buildings, $"{model.Id}_", model.MilestoneLevel);
        _level.Text = model.UpgradeNumber.ToString(CultureInfo.InvariantCulture);
        _upgradePrice.BindToPrice(model.UpgradePrice);
        UpdateArrow();
    }

    public void UpdateGenerator(PrestigeCurrencyGeneratorModel model)
    {
        _collect.Bind(model.Id);
        _producedCurrency.Sprite = _sprites.GetCurrencySprite(model.IncomeCurrencyType);
        // The bar runs opposite to TimeProgress: 0.25 fills it to 0.75. A full storage shows a
        // full bar whatever the time.
        _generatorProgress.UpdateProgress(model.IsStorageFull ? 1 : 1 - model.TimeProgress);
        // Without upgrade data the capacity is left blank, as in "3/".
        _storage.Text = string.Create(CultureInfo.InvariantCulture, $"{model.StorageProgress.CurrentValue}/{model.UpgradeData?.StorageCapacity}");
        _collectButton.Interactable = model.CanCollectReward;
    }

    public void ShowBuildingAnimation()
    {
        // The flight starts at once, while the sequence waits 1.1 seconds before it shows the
        // site. Four blows last until 2.94 seconds, then the building returns and leaps until 3.4,
        // and Celebrate follows.
        _signals.RunEffectBuildingPurchased(_flightStart, _effectHolder, FlyEffectDuration);
        _construction?.Kill();
        _building.Node.SetActive(false);
        _construction = Tweens.Sequence().Wait(BuildingDelay).Call(() => ShowSite(isUnderConstruction: true));
        for (var blow = 0; blow < HammerBlows; blow++)
        {
            _construction
                .Append(_site.PunchScale(new Vector3(0.08f, -0.1f, 0), BuildingEffectDuration / (HammerBlows + 1), vibrato: 3))
                .JoinCall(() => _signals.RunEffect(FXType.FXCloud, FXLayer.Screen, parent: _effectHolder));
        }

        _construction
            .Call(() => ShowSite(isUnderConstruction: false))
            .Append(_building.Node.PunchScale(new Vector3(0.15f, 0.25f, 0), BuildingEffectDuration / (HammerBlows + 1), vibrato: 4))
            .Call(Celebrate);
    }

    public override void OnDespawn(Node? parent)
    {
        // Both are stopped before the view goes back, or a pooled view could still redraw itself
        // or open the window.
        _subscriptions.Disposable = null;
        _construction?.Kill();
        base.OnDespawn(parent);
    }

    /// <summary>
    /// Listens to the pointer itself, because a locked plot's button is not interactable. The
    /// filter is asked at each click, so the hint stops once the place is for sale or bought.
    /// </summary>
    protected override void OnCreated() => Life.Add(Stage.Pointers.Click(_plot.Node).Where(_ => !_plot.Interactable)
        .Subscribe(_ =>
        {
            _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUTTON));
            _signals.RunEffectAnswer(_texts.GetText(LockedKey), _plot.Node.WorldPosition);
        }));

    /// <summary>Waits for the end of whatever the player reads by then, unless that is about this building.</summary>
    private void Celebrate()
    {
        // These cases end the celebration for good: the player is elsewhere, the place has no
        // model, or the window already shows this building.
        if (_screens.ActiveScreenType != ScreenType.City || _model is null || _views.GetActiveView<PrestigeInfoWindowPresenter>()?.ShownId == _id)
        {
            return;
        }

        if (_views.AllViewsAreClosed(ViewType.Window))
        {
            OpenWindow(showFX: true);
        }
        else
        {
            // Tries again after 1.1 seconds and repeats all the checks. Kept in _construction so
            // that despawning or a new Initialize cancels the wait.
            _construction = Tweens.Sequence().Wait(BuildingDelay).Call(Celebrate);
        }
    }

    private void ShowSite(bool isUnderConstruction)
    {
        _site.SetActive(isUnderConstruction);
        _building.Node.SetActive(!isUnderConstruction);
    }

    /// <summary>
    /// _model has to be set before the call, because UpdateArrow reads it. On a locked place the
    /// purchase button is switched on too, but stays hidden with the data layer.
    /// </summary>
    private void InitializeActivities(bool isBought, bool visible, bool reachedMaxLevel, bool isGenerator)
    {
        _dataHolder.SetActive(visible);
        _plot.Interactable = visible;
        _purchasePrice.Node.SetActive(!isBought);
        _levelHolder.SetActive(isBought);
        _upgradePrice.Node.SetActive(isBought && !reachedMaxLevel);
        _maxLevel.SetActive(reachedMaxLevel);
        _generatorHolder.SetActive(isGenerator);
        UpdateArrow();
    }

    private void UpdateArrow() =>
        _upgradeArrow.SetActive(_model is { IsUpgradeExist: true } model && _currencies.CanPurchaseItem(model.UpgradePrice));

    private void OpenWindow(bool showFX)
    {
        _views.ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new(_id, showFX));
        // The window is asked for after ShowView, so that its stub can be read. If it is not
        // active, the former start of the flight remains.
        if (_views.GetActiveView<PrestigeInfoWindowPresenter>() is { } window)
        {
            _flightStart = window.StubHolder.WorldPosition;
        }
    }
}
