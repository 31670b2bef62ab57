/*
 * Fills a reward card with what was won and later counts the win into it. InitializeRewardInfo
 * picks a branch by reward type; each branch reads what the player has from the inventory,
 * wardrobe or wallet, hands pictures and text keys to Show, and then adds what its own type needs.
 * The manager and currency branches also leave their starting figures in fields, from which
 * CountIn and UpdateView work out the new ones. InitializeRewardInfo therefore has to run first,
 * and before the reward itself is applied, or the win would be counted twice.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Progression.Rewards;

public sealed partial class RewardInfoView
{
    private SignalBus _signals = null!;
    private CurrencyService _wallet = null!;
    private PrestigeService _prestige = null!;
    private ViewConfig _viewConfig = null!;
    private SpriteResourcesService _sprites = null!;
    private ManagerInventory _managers = null!;
    private ManagerSettingsRegistry _managerTable = null!;
    private RarityUpgradeSettingsRegistry _rarities = null!;
    private AvatarItemSettingsRegistry _avatarItems = null!;
    private AvatarItemInventory _wardrobe = null!;
    /// <summary>
    /// The balance before this win. UpdateView adds to it without writing the sum back, so each
    /// call counts from the same start.
    /// </summary>
    private Currency _shownTotal;
    private int _cards;
    /// <summary>
    /// Zero makes WriteProgress leave the text empty, and Share give a full bar instead of dividing
    /// by it.
    /// </summary>
    private int _neededCards;
    private bool _isNewManager;

    /// <summary>
    /// Template creates the view without arguments, so its services arrive here, and have to be
    /// there before InitializeRewardInfo.
    /// </summary>
    [Inject]
    public void Construct(
        SignalBus signals,
        CurrencyService wallet,
        PrestigeService prestige,
        ViewConfig viewConfig,
        SpriteResourcesService sprites,
        ManagerInventory managers,
        ManagerSettingsRegistry managerTable,
        RarityUpgradeSettingsRegistry rarities,
        AvatarItemSettingsRegistry avatarItems,
        AvatarItemInventory wardrobe)
    {
        (_signals, _wallet, _prestige, _viewConfig, _sprites) = (signals, wallet, prestige, viewConfig, sprites);
        (_managers, _managerTable, _rarities) = (managers, managerTable, rarities);
        (_avatarItems, _wardrobe) = (avatarItems, wardrobe);
    }

    /// <param name="reward">What the card shows.</param>
    /// <param name="before">How much of a currency was won just before, and is yet to reach the wallet.</param>
    public void InitializeRewardInfo(RewardItem reward, Currency before = default)
    {
        // The amount stays hidden while the card flies; ShowAnimation reveals it on arrival. A
        // caller that skips the animation has to call ShowRewardAmount.
        HideRewardAmount();
        switch (reward.RewardType)
        {
            // The guard looks the id up and keeps the result. An id that the table doesn't know
            // matches no other case, so nothing on the card is filled in.
            case RewardTypes.Manager when _managerTable.GetById(reward.RewardId) is { } manager:
                ShowManager(manager, reward.RewardGain);
                break;
            case RewardTypes.Currency:
                ShowCurrency(reward.RewardId.ToEnum(CurrencyType.Nope), reward.RewardGain, before);
                break;
            case RewardTypes.AvatarItem when _avatarItems.GetById(reward.RewardId) is { } item:
                ShowClothes(item);
                break;
        }
    }

    /// <summary>Adds what was won to what the card says the player has.</summary>
    public void CountIn(RewardItem reward)
    {
        // The argument's type chooses the overload: whole cards for a manager, a Currency for
        // money. Avatar items have no figure to count up.
        if (reward.RewardType == RewardTypes.Manager)
        {
            UpdateView(reward.RewardGain.ToInteger());
        }
        else if (reward.RewardType == RewardTypes.Currency)
        {
            UpdateView(reward.RewardGain);
        }
    }

    /// <summary>Counts the won amount into the shown balance.</summary>
    public void UpdateView(Currency amount) => _total.ChangeAmount(_shownTotal + amount);

    /// <summary>Adds the won cards to the shown progress. A new manager is hired with the first of them.</summary>
    public void UpdateView(int newProgress)
    {
        // With 3 cards owned and 5 won this gives 8. For a new manager _cards is 0, and 5 won give
        // 4, as one card went into the hiring.
        var cards = _cards + newProgress - (_isNewManager ? 1 : 0);
        WriteProgress(cards);
        _progress.UpdatePercent(Share(cards));
    }

    private void ShowManager(ManagerSettings settings, Currency gain)
    {
        // Null when the player doesn't have this manager yet; the fallbacks below then describe
        // one at the very start.
        var owned = _managers.GetModelById(settings.Id);
        var rarity = _rarities.GetById(settings.RarityType.ToString());
        var hasNext = owned?.IsUpgradeExist ?? true;
        var amount = owned is null ? "unlocked" : owned.WriteCards(gain.ToDouble());
        // Show has to come before the panel is switched on further down, because it switches both
        // panels off.
        Show(_sprites.GetRewardSprite(RewardTypes.Manager, settings.Id), CardOf(settings.RarityType), $"{settings.Id}Name", $"{settings.RarityType}Manager", amount);
        _halo.Color = Palette.Of(settings.RarityType);
        _isNewManager = owned is null;
        _cards = owned?.ExperienceNumber ?? 0;
        // For a manager not yet owned, the goal is worked out from the upgrade data of the rarity
        // at step 0, or from an empty list if the rarity is unknown.
        _neededCards = owned?.MaxExperienceNumber ?? GameDataHelper.CalculateManagerMaxExperianceNumber(rarity?.ManagerUpgradeData ?? [], 0);
        // Never below 1, so a manager who is new or has no upgrades reads as level 1.
        _level.SetFormat("level", Math.Max(1, owned?.UpgradeNumber ?? 0));
        _managerProgress.SetActive(true);
        _maxLevel.SetActive(!hasNext);
        _arrow.Node.SetActive(hasNext);
        WriteProgress(_cards);
        _progress.Init(Share(_cards));
        PlaySound(GameConstants.SOUND_LOOTBOX_WIN_MANAGER);
    }

    // What hangs in the wardrobe already is paid out instead.
    private void ShowClothes(AvatarItemSettings item)
    {
        // The pattern matches whenever the item is owned, and the text is then its purchase price
        // with the currency's icon. Otherwise it is the key "unlocked".
        var amount = _wardrobe.GetModelById(item.Id) is { PurchasePrice: var price } ? $"+{price.Amount.ToAbbreviation(price.Currency)} <sprite name={price.Currency}>" : "unlocked";
        Show(_sprites.GetRewardSprite(RewardTypes.AvatarItem, item.Id), CardOf(item.RarityType), $"{item.Id}Name", $"{item.Id}Description", amount);
        _halo.Color = Palette.Of(item.RarityType);
    }

    private void ShowCurrency(CurrencyType currency, Currency gain, Currency before)
    {
        Show(
            _sprites.GetRewardSprite(RewardTypes.Currency, currency.ToString()), _viewConfig.GetCurrencyInfo(currency)?.Background,
            $"Currency{currency}Name", $"Currency{currency}Description", $"+{gain.ToAbbreviation(currency)}");
        _halo.Color = _viewConfig.GetCurrencyColor(currency);
        // With 100 in the wallet and 20 in before, the card starts at 120, and UpdateView(50)
        // takes it to 170. For Prestige the kept points are part of the balance too.
        _shownTotal = _wallet.GetCurrency(currency) + before + (currency == CurrencyType.Prestige ? _prestige.KeptPrestigePoints.CurrentValue : Currency.Zero);
        _currencyTotal.SetActive(true);
        _total.Init(currency, _shownTotal);
        switch (currency)
        {
            case CurrencyType.Cash:
                PlaySound(GameConstants.SOUND_TAKE_CASH);
                break;
            case CurrencyType.Prestige:
                PlaySound(GameConstants.SOUND_TAKE_PRESTIGE);
                break;
            case CurrencyType.Talent:
                PlaySound(GameConstants.SOUND_TAKE_STARS);
                break;
        }
    }

    /// <param name="icon">The thing itself.</param>
    /// <param name="background">By its rarity.</param>
    /// <param name="nameKey">Its name.</param>
    /// <param name="descriptionKey">What it is.</param>
    /// <param name="amount">How much of it, or the key of a word instead.</param>
    private void Show(Sprite? icon, Sprite? background, string nameKey, string descriptionKey, string amount)
    {
        (_icon.Sprite, _background.Sprite) = (icon, background);
        (_name.Id, _description.Id, _amount.Id) = (nameKey, descriptionKey, amount);
        // Cards come from a pool and may still show the panel of their last reward. ShowManager
        // and ShowCurrency switch their own panel on afterwards.
        _managerProgress.SetActive(false);
        _currencyTotal.SetActive(false);
    }

    private void WriteProgress(int cards)
    {
        // The count isn't capped: 12 cards of 10 read "12/10", while Share holds the bar at its
        // end.
        _progressText.Text = _neededCards == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"{cards}/{_neededCards}");
        // Also true when _neededCards is 0, so that case gets the green bar and arrow.
        var isFull = cards >= _neededCards;
        _progressImage.Sprite = isFull ? _viewConfig.GreenFilledImage : _viewConfig.BlueFilledImage;
        _arrow.Sprite = isFull ? _viewConfig.GreenArrowImage : _viewConfig.BlueArrowImage;
    }

    /// <summary>
    /// The cast comes before the division, which would otherwise drop the fraction: 3 of 10 gives
    /// 0.3, and 12 of 10 is cut to 1.
    /// </summary>
    private float Share(int cards) => _neededCards == 0 ? 1 : Math.Min(1, (float)cards / _neededCards);

    private Sprite? CardOf(RarityTypes rarity) => _viewConfig.ManagerRarityBackgrounds.Of(rarity);

    private void PlaySound(string key) => _signals.Fire(new AudioSignals.PlayAudioRequest(key));
}
