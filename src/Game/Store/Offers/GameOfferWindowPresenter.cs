/*
 * Fills the window for one running offer and closes it when the offer is gone. Show finds the
 * model and its settings by id, then ShowButtons, ShowTime and ShowContent each fill a part. The
 * field _model tells which offer is on view: the subscriptions from Construct check it, and Hide
 * clears it. The window hides when the time runs out or when an update finds the offer no longer
 * on sale. The buttons do no buying themselves but send a signal with the offer's id.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Offers;

/// <summary>Shows a running offer: a single piece of clothing, a single manager, or a chest with what may be in it.</summary>
public sealed partial class GameOfferWindowPresenter : AnimatedPopUpWithInputView<GameOfferWindowPresenter.Data>
{
    /// <summary>
    /// Setting a new subscription disposes the one before, so at most one offer's time is watched.
    /// </summary>
    private readonly SerialDisposable _watch = new();
    private GameOfferInventory _inventory = null!;
    private StoreService _store = null!;
    private LootboxService _lootboxes = null!;
    private ManagerInventory _managers = null!;
    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    private IViewController _views = null!;
    private GameOfferModel? _model;

    [Inject]
    public void Construct(
        GameOfferInventory inventory,
        StoreService store,
        LootboxService lootboxes,
        ManagerInventory managers,
        SpriteResourcesService sprites,
        ViewConfig viewConfig,
        IViewController views,
        NoAdsService noAds,
        GameOfferService service)
    {
        (_inventory, _store, _lootboxes, _managers, _sprites, _viewConfig, _views) = (inventory, store, lootboxes, managers, sprites, viewConfig, views);
        Life.Add(_watch);
        Life.Add(noAds.HasNoAdsStatus.Subscribe(isWithoutAds =>
        {
            // One button serves both cases: without ads it reads as a plain reward and loses its
            // icon. Single throws unless there is exactly one text, inactive ones included.
            _watchAd.Node.AllInChildren<LocalizationText>(inactive: true).Single().Id = isWithoutAds ? "takeReward" : "watchAdOffer";
            Kit.ShowIcon(_watchAd.Node.Find("Icon")!, !isWithoutAds);
        }));
        // Loaded tables can change the price or its currency, so the buttons are filled again. The
        // filter must pass only an offer with settings, because the subscriber takes both as
        // non-null.
        Life.Add(SignalBus.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => inventory.ContainsSettings(_model?.Id))
            .Subscribe(_ => ShowButtons(inventory.GetSettings(_model!.Id)!)));
        // A purchase or a removal takes the model out of OnSale and then raises OffersUpdated,
        // which closes the window.
        Life.Add(service.OffersUpdated.Where(_ => _model is not null && !inventory.OnSale.Contains(_model)).Subscribe(_ => views.HideView<GameOfferWindowPresenter>()));
    }

    public override void Show(Data data)
    {
        // An offer that is off sale or has no settings ends the call before anything in the window
        // has changed.
        if (Array.Find(_inventory.OnSale, running => running.Id == data.GameOfferId) is not { } model || _inventory.GetSettings(model.Id) is not { } offer)
        {
            return;
        }

        _model = model;
        _name.Id = offer.Id + LabelsContainer.NAME_KEY;
        // A value of 0.0001 or less counts as none. This must come before ShowContent, since
        // ShowManager can only hide the ribbon further.
        _valueHolder.SetActive(offer.OfferValue > 0.0001);
        _value.SetFormat("offerValueAmount", offer.OfferValue);
        // The chest's picture is the default; ShowContent replaces it when the offer is a single
        // piece of clothing.
        _icon.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, offer.ChestId);
        ShowButtons(offer);
        ShowTime(model);
        ShowContent(offer);
        Show();
    }

    public override void Hide()
    {
        _model = null;
        _watch.Disposable = null;
        _purchase.Unbind();
        _watchAd.Unbind();
        base.Hide();
    }

    protected override void OnEndAnimatingHide()
    {
        // The rewards are cleared only after the animation, so they stay visible while the window
        // closes.
        _rewards.Clear();
        base.OnEndAnimatingHide();
    }

    private void ShowButtons(GameOfferSettings offer)
    {
        // The price shown is that of the store's entry with this id, not of the settings passed
        // in. A currency of Nope means the offer is had for an ad. An offer with a price that the
        // store doesn't list shows neither button.
        var inStore = _store.GameOfferSettingses.FirstOrDefault(known => known.Id == offer.Id);
        var isForAd = offer.PriceCurrencyType == CurrencyType.Nope;
        _purchase.Bind(offer.Id);
        _watchAd.Bind(offer.Id);
        _watchAd.Node.SetActive(isForAd);
        _price.Node.SetActive(!isForAd && inStore is not null);
        if (!isForAd && inStore is not null)
        {
            ShowPrice(inStore);
        }
    }

    private void ShowPrice(GameOfferSettings offer)
    {
        // Real money comes with its own currency text, while game currencies are shown as a
        // PricePair.
        if (offer.PriceCurrencyType == CurrencyType.Real)
        {
            _price.BindToPrice(offer.PurchaseCurrencyText, offer.Price);
        }
        else
        {
            _price.BindToPrice(new PricePair(offer.PriceCurrencyType, new Currency(offer.Price)));
        }
    }

    private void ShowTime(GameOfferModel model)
    {
        _time.Initialize(model.GetGameTimeTimer, "offerEndsIn");
        _time.UpdateTimerText(model.OfferTimeRemain.CurrentValue);
        // Subscribing delivers the current value at once, so an offer whose timer has already
        // ended hides the window straight away.
        _watch.Disposable = model.OfferTimeRemain.Where(_ => model.GetGameTimeTimer.IsTimeEnded).Subscribe(_ => _views.HideView<GameOfferWindowPresenter>());
    }

    private void ShowContent(GameOfferSettings offer)
    {
        // Clothes take precedence: a sole manager counts only if clothes is null. Two pieces of
        // clothing make neither piece nor manager, so they are listed among the rewards instead.
        var clothes = _lootboxes.GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes.AvatarItem, offer.ChestId);
        var managers = _lootboxes.GetOnlySpecificChestItemSettingsOrEmpty(RewardTypes.Manager, offer.ChestId);
        var piece = clothes is [var single] ? single : null;
        var manager = clothes is null && managers is [var sole] ? sole : null;
        _description.Node.SetActive(piece is not null);
        _managerHolder.SetActive(manager is not null);
        // A function that returns 0 leaves a kind out. With a sole manager, managers are left out
        // because the card shows him, but currencies stay; with clothes, both are left out.
        _rewards.Show(manager is null && clothes is null ? Expect(RewardTypes.Manager) : _ => 0, clothes is null ? Expect(RewardTypes.Currency) : _ => 0);
        if (piece is not null)
        {
            _description.Id = offer.Id + LabelsContainer.DESCRIPTION_KEY;
            _icon.Sprite = _sprites.GetSprite($"GameOffers/{offer.Id}");
        }
        else
        {
            _rewards.ShowClothes(clothes, Expect(RewardTypes.AvatarItem));
        }

        if (manager is not null)
        {
            ShowManager(manager);
        }

        // Fixes the reward type and the chest, so the rewards view only has to ask by kind for the
        // average value.
        Func<string, double> Expect(RewardTypes type) => kind => _lootboxes.GetAverageValue(type, kind, offer.ChestId);
    }

    private void ShowManager(ChestItemSettings card)
    {
        _managerName.Id = card.RewardId + LabelsContainer.NAME_KEY;
        _managerIcon.Sprite = _sprites.GetRewardSprite(RewardTypes.Manager, card.RewardId);
        _managerBack.Sprite = _viewConfig.ManagerRarityBackgrounds.Of(_managers.GetSettings(card.RewardId)?.RarityType);
        // A missing model doesn't hide the ribbon below; only a model with no upgrade left does.
        // ActiveSelf keeps a ribbon hidden that Show has already switched off.
        var manager = _managers.GetModelById(card.RewardId);
        _managerCount.Text = manager.WriteCards(card.AverageValue);

        // The value is that of the cards.
        _valueHolder.SetActive(_valueHolder.ActiveSelf && manager is not { IsUpgradeExist: false });
    }

    public sealed record Data(string GameOfferId);
}
