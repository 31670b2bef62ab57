/*
 * Drives the card of one instrument through its life in a pool. Initialize looks up the settings
 * and the model: without a model the card is for sale, with one it is owned. UpdateView refreshes
 * level, income, price and progress of an owned card, while signals for level-ups and unlocked
 * bonuses trigger effects in between. Construct subscribes once for the life of the view, and
 * those subscriptions compare against the current Id, so a reused card follows whichever
 * instrument it shows now.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>The card of an instrument: for sale, or owned with its level, income and next upgrade.</summary>
public sealed partial class InstrumentView : BasePoolable
{
    private const string PerSecKey = "perSec";
    private const string PlusPerSecKey = "plusPerSec";
    private const string LevelKey = "lvl";
    private const string UpgradeKey = "upgradePlus";
    private const string UnlockKey = "unlockPrevInstrument";

    /// <summary>
    /// Given to the purchase button's price binding as an extra condition. CheckLock is what
    /// updates it.
    /// </summary>
    private readonly ReactiveProperty<bool> _isPreviousBought = new();
    /// <summary>
    /// Holds one subscription at a time: assigning a new one disposes the old, so repeated calls of
    /// Initialize don't pile up handlers.
    /// </summary>
    private readonly SerialDisposable _purchases = new();
    /// <summary>
    /// Sum per bonus row over the acquired bonuses of the current model. UpdateBonuses rebuilds it
    /// and ShowBonus reads it, so it has to be refreshed before anything is shown.
    /// </summary>
    private readonly Dictionary<InstrumentBonuses, Currency> _totalBonusValues = [];

    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private InstrumentInventory _instruments = null!;
    private InstrumentService _service = null!;
    private InstrumentBonusTable _bonuses = null!;
    private SpriteResourcesService _sprites = null!;
    private LocalizationService _texts = null!;
    private ViewConfig _viewConfig = null!;
    private GeneralSettings _general = null!;
    private InstrumentSettings? _settings;
    /// <summary>
    /// Null means the instrument isn't bought yet, or the card is back in the pool.
    /// </summary>
    private InstrumentModel? _model;

    private LocalizationText _name = null!;
    private LocalizationText _level = null!;
    private LocalizationText _income = null!;
    private LocalizationText _upgradeText = null!;
    private Image _back = null!;
    private Image _icon = null!;
    private Button _cardButton = null!;
    private Button _lockButton = null!;
    private Node _levelHolder = null!;
    private Node _maxLevel = null!;
    private ProgressView _levelProgress = null!;
    private BonusValueView _tapValue = null!;
    private BonusValueView _hypeValue = null!;
    private TierStarsView _stars = null!;
    private InstrumentAnimationView _animation = null!;
    private InstrumentRhythm _rhythm = null!;
    private PrestigeGlowHint _hint = null!;
    private PanelWithPriceView _pricePanel = null!;
    private PurchaseInstrumentButtonCommand _purchase = null!;
    private ButtonWithPriceView _purchasePrice = null!;
    private UpgradeInstrumentButtonCommand _upgrade = null!;
    private ButtonWithPriceView _upgradePrice = null!;

    /// <summary>The instrument, once there is one.</summary>
    public string? Id => _settings?.Id;

    [Inject]
    public void Construct(
        SignalBus signals,
        IViewController views,
        InstrumentInventory instruments,
        InstrumentService service,
        InstrumentBonusTable bonuses,
        SpriteResourcesService sprites,
        LocalizationService texts,
        ViewConfig viewConfig,
        GeneralSettings general)
    {
        (_signals, _views, _instruments, _service, _bonuses) = (signals, views, instruments, service, bonuses);
        (_sprites, _texts, _viewConfig, _general) = (sprites, texts, viewConfig, general);
        Life.Add(_isPreviousBought);
        Life.Add(_purchases);
        // Id is read when the signal arrives, not when subscribing, so the filter stays right
        // after the card moves to another instrument.
        Life.Add(signals.GetStream<InstrumentSignals.BonusUnlocked>().Where(unlocked => unlocked.InstrumentId == Id).Subscribe(OnBonusUnlocked));
        Life.Add(signals.GetStream<InstrumentSignals.LevelUpgraded>().Where(upgraded => upgraded.InstrumentId == Id).Subscribe(OnLevelUpgraded));
        // Loading can change what is owned, so the card looks up its settings and model anew.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => instruments.ContainsSettings(Id)).Subscribe(_ => Initialize(Id!)));
    }

    public void Initialize(string instrumentId)
    {
        // The card may still be bound to the upgrade of its previous instrument, and ShowOwned
        // binds again only when there is a model.
        _upgrade.Unbind();
        _upgradePrice.Unbind();
        // Any purchase may be that of the preceding instrument, so the lock is checked again
        // without filtering by id.
        _purchases.Disposable = _signals.GetStream<InstrumentSignals.InstrumentPurchased>().Subscribe(_ => CheckLock());
        _settings = _instruments.GetSettings(instrumentId);
        _model = _instruments.GetModelById(instrumentId);
        _cardButton.Interactable = _model is not null;
        // The hint decides by Id, which follows _settings, so it is updated after the assignment
        // and before the early return. That way it also goes out on a card without settings.
        _hint.UpdateView();
        if (_settings is null)
        {
            return;
        }

        _name.Id = _settings.Name;
        _icon.Sprite = _sprites.GetSprite($"Instruments/{_settings.Icon}");
        _animation.BindSettings(_settings);
        _purchasePrice.Node.SetActive(_model is null);
        _upgradePrice.Node.SetActive(_model is not null);
        _rhythm.IsPlaying = _model is not null;
        // Both values start hidden, and ShowBonus brings back only those with a total above
        // nothing.
        _tapValue.Hide();
        _hypeValue.Hide();
        if (_model is null)
        {
            ShowForSale(_settings);
        }
        else
        {
            ShowOwned(_model);
        }

        // Comes after the binding in ShowForSale, so the purchase button learns of the current
        // lock state through _isPreviousBought.
        CheckLock();
    }

    /// <summary>Shows the instrument's present level, income and price.</summary>
    public void UpdateView()
    {
        if (_model is not { } model)
        {
            return;
        }

        UpdateBack();
        _level.SetFormat(LevelKey, model.UpgradeNumber);
        _income.SetFormat(PerSecKey, Amount(model.IncomePerSecond), 1);
        _upgradeText.SetFormat(UpgradeKey, model.MaxLevelForUpgradeOnes);
        _upgradePrice.BindToPrice(model.UpgradePrice);
        // Progress runs between two milestones: at level 16 between 10 and 25 it is 6 / 15 = 0.4.
        // When both milestones are equal there is nothing left to reach, so the bar is full and no
        // division by zero occurs.
        var span = model.MilestoneNextLevel - model.MilestoneLastLevel;
        _levelProgress.UpdatePercent(span == 0 ? 1 : (float)(model.UpgradeNumber - model.MilestoneLastLevel) / span);
        // Has to come last, because ShowMaxLevel undoes the price binding made above and overrides
        // the progress.
        if (model.UpgradeNumber >= _general.MaxInstrumentsLevel)
        {
            ShowMaxLevel();
        }
    }

    public void ShowPurchaseEffect() => _animation.ShowPurchaseEffect();

    public override void OnSpawn(Node? parent)
    {
        base.OnSpawn(parent);
        _animation.Initialize();
    }

    public override void OnDespawn(Node? parent)
    {
        // Effects stop before the node goes back to the pool. Clearing settings and model makes Id
        // null, so the signals of the former instrument no longer match this card.
        _animation.StopAllEffects();
        (_settings, _model) = (null, null);
        base.OnDespawn(parent);
    }

    protected override void OnCreated()
    {
        // The handler is added once and reads _model at the click, so it opens the instrument
        // shown at that moment and does nothing on a card for sale.
        _cardButton.Click.Add(() =>
        {
            if (_model is not null)
            {
                _views.ShowView(typeof(InstrumentUpgradePresenter), new InstrumentUpgradePresenter.Data(_model.Id));
            }
        });
        _lockButton.Click.Add(ShowWhyLocked);
    }

    private void ShowForSale(InstrumentSettings settings)
    {
        // Nothing is owned yet, so this is the income the instrument would have at level 1, shown
        // with the "plus" text.
        var income = Amount(GameDataHelper.CalculateInstrumentIncome(settings.BaseIncomeOverPeriod, 1, null));
        _income.SetFormat(PlusPerSecKey, income, 1);
        _level.SetFormat(LevelKey, 1);
        _maxLevel.SetActive(false);
        _purchase.Bind(settings.Id, settings.Name);
        _purchasePrice.BindToPrice(
            new PricePair(settings.PurchasePriceCurrencyType, GameDataHelper.CalculateInstrumentPurchasePrice(settings.PurchasePrice)), _isPreviousBought);
        _pricePanel.Lock();
        _levelProgress.UpdateProgress(0);
        _stars.SetZeroLevel();
        UpdateBack();
    }

    private void ShowOwned(InstrumentModel model)
    {
        _upgrade.Bind(model.Id, model.Settings.Name);
        _pricePanel.Unlock();
        // Hidden first, because UpdateView below may turn it on again for an instrument at the
        // highest level.
        _maxLevel.SetActive(false);
        UpdateView();
        UpdateBonuses(updateViewsOnly: true);
    }

    /// <summary>
    /// Takes both price buttons away and fills the bar. Initialize reactivates the right button
    /// when the card is reused.
    /// </summary>
    private void ShowMaxLevel()
    {
        _upgrade.Unbind();
        _upgradePrice.Unbind();
        _upgradePrice.Node.SetActive(false);
        _purchasePrice.Node.SetActive(false);
        _maxLevel.SetActive(true);
        _levelProgress.UpdateProgress(1);
    }

    private void CheckLock()
    {
        // A card without an instrument counts as locked.
        var isOpen = Id is not null && _service.IsPreviousInstrumentBought(Id);
        _lockButton.Node.SetActive(!isOpen);
        _isPreviousBought.OnNext(isOpen);
    }

    /// <summary>
    /// The message appears at the height of this card but at X = 0, whatever the card's own
    /// horizontal position.
    /// </summary>
    private void ShowWhyLocked() => _signals.RunEffectAnswer(_texts.GetText(UnlockKey), Node.WorldPosition with { X = 0 });

    private void UpdateBack()
    {
        var level = _model?.UpgradeNumber ?? 0;
        // Relies on InstrumentTiers being sorted by ascending level: with tiers at 0, 25 and 50,
        // level 30 takes the one at 25. If no tier fits or it has no icon, the present sprite
        // stays.
        _back.Sprite = Array.FindLast(_viewConfig.InstrumentTiers, tier => tier.Level <= level)?.BackIcon ?? _back.Sprite;
    }

    // The new level is there at once; income and price follow with the next tick.
    private void OnLevelUpgraded(InstrumentSignals.LevelUpgraded upgraded)
    {
        _level.SetFormat(LevelKey, upgraded.NewLevel);
        _animation.ShowUpgradeEffect(_levelHolder);
    }

    private void OnBonusUnlocked(InstrumentSignals.BonusUnlocked unlocked)
    {
        _animation.RunBonusUnlockingEffect(unlocked.UnlockedLevelBonuses);
        // The totals must be rebuilt before the loop, since ShowBonus prints them. Passing false
        // leaves the showing to that loop, which adds the effects.
        UpdateBonuses(updateViewsOnly: false);
        foreach (var bonus in unlocked.UnlockedLevelBonuses)
        {
            ShowBonus(bonus, useFx: true);
        }
    }

    /// <summary>
    /// Rebuilds the totals from scratch, so calling it twice doesn't count a bonus twice. With
    /// updateViewsOnly set, it also shows the values and paints the stars without effects.
    /// </summary>
    private void UpdateBonuses(bool updateViewsOnly)
    {
        _totalBonusValues.Clear();
        if (_model is not { } model)
        {
            return;
        }

        foreach (var bonus in model.AcquiredBonuses)
        {
            if (_bonuses.GetRow(bonus) is { } row)
            {
                // Bonuses of the same row add up: deltas of 5 and 10 give one entry of 15. A row
                // seen for the first time starts from the default Currency.
                _totalBonusValues[row] = _totalBonusValues.GetValueOrDefault(row) + _bonuses.GetDelta(row, model.Settings, bonus);
            }
        }

        // A second pass, because a value shown during the summing would be a partial total.
        if (updateViewsOnly)
        {
            foreach (var bonus in model.AcquiredBonuses)
            {
                ShowBonus(bonus, useFx: false);
            }
        }

        _stars.SetLevel(model.PassedMilstonesAmount, updateViewsOnly);
    }

    private void ShowBonus(LevelBonus bonus, bool useFx)
    {
        // Bonuses without a row, without a total or with a total of zero leave the display as it
        // is.
        if (_bonuses.GetRow(bonus) is not { } row || !_totalBonusValues.TryGetValue(row, out var total) || total.IsZero())
        {
            return;
        }

        var text = $"+{GameDataHelper.GetDeltaBonusValueString(row, total)}";
        // Multipliers for AllManagers go to the hype value and tap multipliers to the tap value.
        // Other bonuses have no number here and only play the effect on the income icon.
        switch (row.Bonus.BonusType, row.UpgradeCategory)
        {
            case (BonusTypes.IncomeMultiplier, UpgradeCategories.AllManagers):
                _hypeValue.Show($"{text}%");
                if (useFx)
                {
                    _animation.RunHypeBonusIconEffect();
                }

                break;
            case (BonusTypes.IncomeTapMultiplier, _):
                _tapValue.Show(text);
                if (useFx)
                {
                    _animation.RunTapBonusIconEffect();
                }

                break;
            default:
                if (useFx)
                {
                    _animation.RunTunesBonusIconEffect();
                }

                break;
        }
    }

    /// <summary>
    /// Falls back to Cash while the card has no settings.
    /// </summary>
    private string Amount(Currency income) => income.ToAbbreviation(_settings?.IncomeCurrencyType ?? CurrencyType.Cash);
}
