/*
 * Runs the building window: fills it from the model of the shown id, sells the building or its
 * next level, and plays the lights for a new one. Show fills it through UpdateWindowView, which
 * runs again when a level changes or game data is loaded while the window is shown. A purchase
 * takes two steps: OnPurchase stores the id and asks for the window to be hidden, and Hide then
 * fires the request. OnEndAnimatingHide puts back what the light animation changed.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Bonuses.List;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>Tells what a building does and sells it or its next level.</summary>
public sealed partial class PrestigeInfoWindowPresenter : AnimatedPopUpWithInputView<PrestigeInfoWindowPresenter.Data>
{
    private const float FlashScale = 1.1f;
    private const float FlashDuration = 1;
    private const float BuildingDuration = 1;
    /// <summary>
    /// The most rows that BonusesAround hands over: with rows for levels 1, 5, 10 and 20 and a
    /// building on level 5, these are 5, 10 and 20.
    /// </summary>
    private const int ShownBonuses = 3;

    private PrestigeService _prestige = null!;
    private PrestigeSettings _settings = null!;
    private PrestigeDescription _description = null!;
    private PrestigeItemSettingsRegistry _items = null!;
    private SpriteResourcesService _sprites = null!;
    private IViewController _views = null!;
    private Sequence? _flashing;
    private Tween? _leap;
    /// <summary>
    /// The building chosen but not yet requested; empty means none. OnPurchase sets it, Hide sends
    /// and clears it.
    /// </summary>
    private string _purchasedId = "";

    private CanvasGroup _buildingGroup = null!;
    private CanvasGroup _flashGroup = null!;
    private CanvasGroup _raysGroup = null!;
    private CanvasGroup _staticFlashGroup = null!;
    private Image _building = null!;
    private LocalizationText _title = null!;
    private LocalizationText _level = null!;
    private LocalizationText _text = null!;
    private UpgradePrestigeItemButtonCommand _upgrade = null!;
    private ButtonWithPriceView _upgradePrice = null!;
    private CustomActionButtonCommand _purchase = null!;
    private ButtonWithPriceView _purchasePrice = null!;
    private Node _maxLevel = null!;
    private BonusesTabPresenter _bonuses = null!;
    private Particles _stars = null!;

    /// <summary>The building that it is about, or was the last time.</summary>
    public string ShownId { get; private set; } = "";

    /// <summary>Where a bought building sets off to its plot.</summary>
    public Node StubHolder { get; private set; } = null!;

    [Inject]
    public void Construct(
        PrestigeService prestige,
        PrestigeSettings settings,
        PrestigeItemSettingsRegistry items,
        PrestigeCurrencyGeneratorsSettingsRegistry generators,
        ViewConfig viewConfig,
        SpriteResourcesService sprites,
        IViewController views)
    {
        (_prestige, _settings, _items, _sprites, _views) = (prestige, settings, items, sprites, views);
        _description = new PrestigeDescription(items, generators, viewConfig);
        // IsShown is asked at each signal, so a hidden window is not refilled; Show does that when
        // it opens again.
        Life.Add(SignalBus.GetStream<PrestigeSignals.LevelUpdated>().Where(_ => IsShown)
            .Subscribe(signal =>
            {
                UpdateWindowView(new Data(signal.ItemId!, ShowFX: false));
                Celebrate();
            }));
        Life.Add(SignalBus.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => IsShown).Subscribe(_ => UpdateWindowView(new Data(ShownId, ShowFX: false))));
    }

    public override void Show(Data data)
    {
        _purchasedId = "";
        // Filled before the base class shows the window, so the content of the previous building
        // does not appear. ShowAnimation comes after the fill and darkens the building for its
        // entrance.
        UpdateWindowView(data);
        base.Show(data);
        if (data.ShowFX)
        {
            ShowAnimation();
        }
    }

    /// <summary>A building that the player chose is bought once the window makes way for it.</summary>
    public override void Hide()
    {
        // The id is cleared after the request, so hiding again does not buy again. A window closed
        // without a choice has an empty id and requests nothing.
        if (_purchasedId.Length > 0)
        {
            SignalBus.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = _purchasedId });
            _purchasedId = "";
        }

        base.Hide();
    }

    protected override void OnEndAnimatingHide()
    {
        // A window closed in the middle of ShowAnimation would otherwise keep a faded building,
        // since UpdateWindowView does not touch _buildingGroup. The static glow is set anew by the
        // next fill.
        _flashing?.Kill();
        _buildingGroup.Alpha = 1;
        _flashGroup.Alpha = _raysGroup.Alpha = _staticFlashGroup.Alpha = 0;
        _flashGroup.Node.LocalScale = Vector3.One;
        base.OnEndAnimatingHide();
    }

    private void UpdateWindowView(Data data)
    {
        var id = ShownId = data.ItemId;
        var model = _prestige.GetModelById(id);
        // A building not yet bought is described as on level 1, which is what the purchase would
        // give.
        var level = model?.UpgradeNumber ?? 1;
        // No model means for sale, a model with an upgrade means the upgrade button, and a model
        // without one means the last level. The three conditions exclude each other and cover
        // every case.
        _upgrade.Node.SetActive(model is { IsUpgradeExist: true });
        _purchase.Node.SetActive(model is null);
        _maxLevel.SetActive(model is { IsUpgradeExist: false });
        _staticFlashGroup.Alpha = model is null ? 0 : 1;
        _level.Node.SetActive(model is not null);
        _level.SetFormat("level", level);
        _title.Id = $"{id}Name";
        _text.SetCustom(texts => _description.GetDescription(texts, id, level, includeNextLevel: model is not null));
        _building.Sprite = _sprites.GetSpriteByLowerValue(SpriteResourcesService.Buildings, $"{id}_", model?.MilestoneLevel ?? 0);
        // For an unbought building the tab gets 0 as the present level, while the list of bonuses
        // still starts from level 1.
        _bonuses.Initialize(model?.UpgradeNumber ?? 0, BonusesAround(id, level));
        if (model is not null)
        {
            _upgrade.Bind(id);
            _upgradePrice.BindToPrice(model.UpgradePrice);
        }
        else
        {
            // The lambda keeps the id of this fill, so each fill for an unbought building binds
            // the button anew.
            _purchase.Bind(() => OnPurchase(id));
            _purchasePrice.BindToPrice(new PricePair(_settings.PurchasePrestigeItemCurrency, new Currency(_prestige.GetPrestigeItemPurchasePrice(id))));
        }
    }

    /// <summary>The present bonus and those that follow it.</summary>
    private IEnumerable<BonusSettings> BonusesAround(string id, int level) =>
        (_items.GetById(id)?.Bonuses ?? []).Where(bonus => bonus.BonusLevel >= level).Take(ShownBonuses);

    private void OnPurchase(string itemId)
    {
        // The button is unbound and disabled first, so a second tap while the window closes starts
        // no second purchase. The id has to be stored before HideView, because Hide reads it.
        _purchase.Unbind();
        _purchase.ChangeInteractability(false);
        _purchasedId = itemId;
        _views.HideView(this);
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUILDING_BUY_BACKGROUND));
    }

    private void Celebrate()
    {
        // Finishing the former leap brings the node back to its resting scale, so quick upgrades
        // do not start from a stretched one.
        _leap?.Complete();
        _leap = StubHolder.PunchScale(new Vector3(0.08f, 0.16f, 0), 0.6f, vibrato: 4);
        _stars.Play();
    }

    /// <summary>Light gathers, bursts, and leaves the new building in its rays.</summary>
    private void ShowAnimation()
    {
        _flashing?.Kill();
        _buildingGroup.Alpha = _flashGroup.Alpha = _raysGroup.Alpha = 0;
        _flashGroup.Node.LocalScale = Vector3.One;
        // In the first second the flash comes up. In the next it fades and grows to 1.1 while the
        // rays appear, and the building is fully visible at 1.5 seconds.
        _flashing = Tweens.Sequence()
            .Append(_flashGroup.FadeTo(1, FlashDuration).SetEase(Ease.InSine))
            .Append(_flashGroup.FadeTo(0, FlashDuration).SetEase(Ease.OutSine))
            .Join(_flashGroup.Node.ScaleTo(FlashScale, FlashDuration).SetEase(Ease.InSine))
            .Join(_buildingGroup.FadeTo(1, BuildingDuration / 2).SetEase(Ease.OutSine))
            .Join(_raysGroup.FadeTo(1, FlashDuration).SetEase(Ease.OutSine));
    }

    /// <param name="ItemId">The building.</param>
    /// <param name="ShowFX">Whether it has just been built.</param>
    public sealed record Data(string ItemId, bool ShowFX);
}
