/*
 * Draws a pooled manager card as owned, as missing but findable, as locked behind a studio, or as
 * a simple portrait with a name. Initialize looks up the model and the studio, sets each part for
 * that state and follows the balance of the upgrade currency, which reruns UpdateProgress. It can
 * be called again on the same card to redraw it. OnSpawn resets what the last use may have
 * changed, and OnDespawn ends the subscription. A tap opens the upgrade window unless the card is
 * set for selection.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Dragging;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>The card of a manager: in colour once owned, a dark shape that tells where to look for him before.</summary>
public sealed partial class ManagerView : BasePoolable, IDraggable, ISelectableButton
{
    /// <summary>
    /// Nearly solid black for a missing manager whose studio is bought; the paler one below is for
    /// a studio that isn't.
    /// </summary>
    private static readonly Color DummyColor = new(0, 0, 0, 0.9f);
    private static readonly Color DummyLockedColor = new(0, 0, 0, 0.5f);
    private static readonly Vector3 UnselectedScale = new(0.88f);

    /// <summary>
    /// Follows the balance of the upgrade currency for the present manager; each Initialize
    /// replaces it.
    /// </summary>
    private readonly SerialDisposable _balance = new();
    private ManagerInventory _managers = null!;
    private ManagerSettingsRegistry _table = null!;
    private StudioService _studios = null!;
    private CurrencyService _currencies = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    private IViewController _views = null!;

    private Image _rarityBack = null!;
    private Image _icon = null!;
    private Image _progressImage = null!;
    private Image _arrow = null!;
    private Node _progressEffect = null!;
    private Node _levelHolder = null!;
    private Node _progressHolder = null!;
    private Node _maxLevel = null!;
    private Node _getFromLootboxes = null!;
    private Label _progressText = null!;
    private LocalizationText _level = null!;
    private LocalizationText _name = null!;
    private LocalizationText _purchaseStudio = null!;
    private ProgressView _progress = null!;
    private IconArrowView _arrowAnimation = null!;
    private Button _cardButton = null!;
    private Button _showGetMore = null!;

    public string Id { get; private set; } = "";

    /// <summary>None for a manager that isn't owned.</summary>
    public ManagerModel? Model { get; private set; }

    public Node DraggableRectTransform => Node;

    public Button EmitButton => _cardButton;

    public bool IsActiveToSelect => true;

    /// <summary>Whether a tap only picks the manager. Otherwise it opens his window.</summary>
    public bool IsForSelection { get; set; }

    /// <summary>
    /// Tells whether CanUpgrade holds, whatever the balance; false for a manager who isn't owned.
    /// </summary>
    public bool IsUpdatePossible => Model is { CanUpgrade: true };

    [Inject]
    public void Construct(
        ManagerInventory managers,
        ManagerSettingsRegistry table,
        StudioService studios,
        CurrencyService currencies,
        SpriteResourcesService sprites,
        ViewConfig viewConfig,
        IViewController views)
    {
        (_managers, _table, _studios, _currencies) = (managers, table, studios, currencies);
        (_sprites, _viewConfig, _views) = (sprites, viewConfig, views);
        Life.Add(_balance);
        // The handler reads Id and IsForSelection at the moment of the tap, so a reused card needs
        // no new one.
        _cardButton.Click.Add(OnTap);
        _showGetMore.Click.Add(() => _views.ShowView(typeof(GetMorePopupPresenter), new GetMorePopupPresenter.Data("Managers")));
    }

    /// <param name="managerId">Whose card it is.</param>
    /// <param name="useSimpleView">Portrait and name alone.</param>
    public void Initialize(string managerId, bool useSimpleView)
    {
        Id = managerId;
        // Null means that the manager isn't owned, and most of the state below hangs on that.
        Model = _managers.GetModelById(managerId);
        var studioId = _studios.GetStudioIdByManagerId(managerId);
        var isOwned = Model is not null;
        var isUnlocked = _studios.IsStudioPurchased(studioId);
        var rarity = _table.GetById(managerId)?.RarityType;
        _name.Id = $"{managerId}Name";
        _icon.Sprite = _sprites.GetSprite(SpriteResourcesService.Managers + managerId);
        // The simple view shows full colour even for a manager who isn't owned. Otherwise a
        // missing one turns dark, by a shade that depends on his studio.
        _icon.Color = isOwned || useSimpleView ? Color.White : isUnlocked ? DummyColor : DummyLockedColor;
        // The rarity shows as soon as the studio is bought, even before the manager is found. The
        // simple view makes no difference here.
        _rarityBack.Sprite = isOwned || isUnlocked
            ? _viewConfig.ManagerRarityBackgrounds.Of(rarity)
            : _viewConfig.DarkManagerBack;
        _purchaseStudio.SetFormat("purchaseStudioForManager", _studios.GetStudioNumber(studioId));

        // Owned shows the level, the bar and the name. Missing with the studio bought shows the
        // name and the get-more button. Without the studio, the purchase text takes the place of
        // the name. The simple view leaves just the name.
        _levelHolder.SetActive(isOwned && !useSimpleView);
        _progressHolder.SetActive(isOwned && !useSimpleView);
        // A missing manager's full card isn't interactable, as the upgrade window has no model to
        // show for him.
        _cardButton.Interactable = isOwned || useSimpleView;
        _cardButton.Enabled = !useSimpleView;
        _name.Node.SetActive(useSimpleView || isUnlocked || isOwned);
        _purchaseStudio.Node.SetActive(!useSimpleView && !isUnlocked && !isOwned);
        _getFromLootboxes.SetActive(!useSimpleView && isUnlocked && !isOwned);
        // Without a model or a price this assigns null, which also drops the subscription left
        // from the previous manager.
        _balance.Disposable = Model?.UpgradeManagerPrice is { } price
            ? _currencies.GetCurrencyAsUnitObservable(price.Currency)?.Subscribe(_ => UpdateProgress())
            : null;
        // Called directly as well, since a card without a subscription would otherwise keep the
        // progress of its last manager.
        UpdateProgress();
    }

    /// <summary>
    /// An unselected card shrinks to 0.88 of its size, so a width of 336 appears as about 296.
    /// </summary>
    public void ChangeState(bool isSelected) => Node.LocalScale = isSelected ? Vector3.One : UnselectedScale;

    public void DisableInteractable() => _cardButton.Interactable = false;

    public override void OnSpawn(Node? parent)
    {
        base.OnSpawn(parent);
        // A card from the pool may still be set up for a selection list, so it starts again as one
        // that opens the window.
        IsForSelection = false;
        // Undoes the shrinking by ChangeState. The anchors that follow stretch the card over its
        // parent without margins.
        Node.LocalScale = Vector3.One;
        (Node.AnchorMin, Node.AnchorMax, Node.AnchoredPosition, Node.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        // Undoes DisableInteractable; Initialize then decides anew by owner and view.
        _cardButton.Interactable = true;
    }

    public override void OnDespawn(Node? parent)
    {
        // A card resting in the pool must not go on redrawing at each balance change.
        _balance.Disposable = null;
        base.OnDespawn(parent);
    }

    private void OnTap()
    {
        // While selecting, the tap is left to those who listen to EmitButton, which is this same
        // button.
        if (!IsForSelection)
        {
            _views.ShowView<ManagerUpgradeWindowPresenter, ManagerUpgradeWindowPresenter.Data>(new(Id));
        }
    }

    private void UpdateProgress()
    {
        // The pattern fails without a model, so a missing manager's card turns off the glow and
        // the arrow before the early return. They come first because the card may have shown an
        // affordable manager before.
        var isAffordable = Model is { CanUpgrade: true, UpgradeManagerPrice: { } price } && _currencies.CanPurchaseItem(price);
        _progressEffect.SetActive(isAffordable);
        _arrowAnimation.SetPlayState(isAffordable);
        if (Model is not { } manager)
        {
            return;
        }

        _level.SetFormat("level", manager.UpgradeNumber);
        // Green depends on CanUpgrade alone, while the glow above also needs the price to be
        // affordable.
        _arrow.Sprite = manager.CanUpgrade ? _viewConfig.GreenArrowImage : _viewConfig.BlueArrowImage;
        _arrow.Node.SetActive(manager.IsUpgradeExist);
        _progressImage.Sprite = manager.CanUpgrade ? _viewConfig.GreenFilledImage : _viewConfig.BlueFilledImage;
        _progress.UpdateProgress(manager.ExperienceProgress);
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{manager.ExperienceNumber}/{manager.MaxExperienceNumber}");
        _progressText.Node.SetActive(manager.IsUpgradeExist);
        _maxLevel.SetActive(!manager.IsUpgradeExist);
    }
}
