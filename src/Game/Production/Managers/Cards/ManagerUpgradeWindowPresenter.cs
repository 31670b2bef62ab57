/*
 * Runs the window of one owned manager, with his level, card progress, income, bonuses and
 * ability, and offers the upgrade. Show looks the manager up and binds the name, the portrait and
 * the upgrade command, and Follow draws the rest through Refresh and subscribes to changes. Level
 * and experience signals redraw everything, while a balance change redraws the progress alone.
 * Hide ends the subscriptions at once, but the pooled rows stay until the hide animation is over.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>An owned manager: what he does, and what his next level costs and brings.</summary>
public sealed partial class ManagerUpgradeWindowPresenter : AnimatedPopUpWithInputView<ManagerUpgradeWindowPresenter.Data>
{
    /// <summary>
    /// Holds the subscriptions for the manager on show. Assigning a new set disposes the one
    /// before, so two managers are never followed at once.
    /// </summary>
    private readonly SerialDisposable _updates = new();
    /// <summary>
    /// True when a further level exists but the manager can't be upgraded yet; the get-more button
    /// is bound to it.
    /// </summary>
    private readonly ReactiveProperty<bool> _lacksCards = new();
    /// <summary>
    /// The bonus rows taken from the pool, remembered so that they can be handed back.
    /// </summary>
    private readonly List<ManagerBonusView> _rows = [];
    private ManagerInventory _managers = null!;
    private CurrencyService _currencies = null!;
    private ViewConfig _viewConfig = null!;
    private GeneralPool _pool = null!;
    private ManagerModel? _manager;

    private LocalizationText _name = null!;
    private ManagerPortraitView _portrait = null!;
    private LocalizationText _level = null!;
    private ProgressView _progress = null!;
    private Image _progressImage = null!;
    private Image _arrow = null!;
    private IconArrowView _arrowAnimation = null!;
    private Node _progressEffect = null!;
    private Label _progressText = null!;
    private Node _progressMaxLevel = null!;
    private Node _incomeBlock = null!;
    private LocalizationText _income = null!;
    private Node _bonusContainer = null!;
    private ManagerAbilityView _ability = null!;
    private GamePriceButton _price = null!;
    private UpgradeManagerButtonCommand _upgrade = null!;
    private ShowGetMoreWindowButton _notEnoughCards = null!;
    private Node _maxLevelStub = null!;

    public override ViewLayer ViewLayer => ViewLayer.ScreenWindow;

    /// <summary>
    /// False before a manager has been shown, since the pattern fails on null. It says nothing
    /// about the balance.
    /// </summary>
    public bool IsUpdatePossible => _manager is { CanUpgrade: true };

    [Inject]
    public void Construct(ManagerInventory managers, CurrencyService currencies, ViewConfig viewConfig, GeneralPool pool)
    {
        (_managers, _currencies, _viewConfig, _pool) = (managers, currencies, viewConfig, pool);
        Life.Add(_updates);
        Life.Add(_lacksCards);
    }

    public override void Show(Data data)
    {
        // A manager who isn't owned has no model, and then nothing is bound or followed.
        if (_managers.GetModelById(data.ManagerId) is { } manager)
        {
            _manager = manager;
            _name.Id = $"{manager.Id}Name";
            _portrait.Show(manager.Id);
            _upgrade.Bind(manager.Id);
            // Comes before base.Show, so the contents are in place when the window starts to open.
            Follow(manager);
        }

        base.Show(data);
    }

    public override void Hide()
    {
        // Ends the updates as soon as hiding starts, so no signal rebuilds the rows of a closing
        // window.
        _updates.Disposable = null;
        base.Hide();
    }

    protected override void OnEndAnimatingHide()
    {
        // Handed back only now, because the rows would otherwise vanish while the window is still
        // animating out.
        _pool.DespawnAll(_rows);
        _ability.Clear();
        base.OnEndAnimatingHide();
    }

    private void Follow(ManagerModel manager)
    {
        var changes = Observable.Merge(
            SignalBus.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable(),
            SignalBus.GetStream<ManagerSignals.ExpirienceChanged>().AsUnitObservable());
        // Null when there is no price for a next level, and then there is no balance to follow.
        var balance = manager.UpgradeManagerPrice is { } price ? _currencies.GetCurrencyAsUnitObservable(price.Currency) : null;
        // Runs before the binding below, so _lacksCards already has the right value when the
        // button gets it.
        Refresh();
        _notEnoughCards.Bind("Cards", _lacksCards, ignoreShopCondition: true);
        // The merged stream redraws on a signal about any manager, but only an upgrade of this one
        // is celebrated. Skip(1) drops the first balance value, as Refresh has just drawn the
        // progress.
        _updates.Disposable = Disposable.Combine(
            changes.Subscribe(_ => Refresh()),
            SignalBus.GetStream<ManagerSignals.LevelUpgraded>().Where(signal => signal.ManagerId == manager.Id).Subscribe(_ => Celebrate()),
            balance?.Skip(1).Subscribe(_ => UpdateProgress(manager)) ?? Disposable.Empty);
    }

    private void Celebrate()
    {
        _portrait.Celebrate();
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_TAKE_STARS));
    }

    private void Refresh()
    {
        if (_manager is not { } manager)
        {
            return;
        }

        _level.SetFormat("level", manager.UpgradeNumber);
        UpdateProgress(manager);
        UpdateButtons(manager);
        UpdateIncome(manager);
        UpdateBonuses(manager);
    }

    private void UpdateProgress(ManagerModel manager)
    {
        // The wallet is asked only when CanUpgrade holds and there is a price. The arrow's motion
        // and the glow need both, while the green sprites need CanUpgrade alone. With enough cards
        // but too little money the bar is therefore green and the arrow at rest.
        var isAffordable = manager is { CanUpgrade: true, UpgradeManagerPrice: { } price } && _currencies.CanPurchaseItem(price);
        _arrowAnimation.SetPlayState(isAffordable);
        _progressEffect.SetActive(isAffordable);
        _progressImage.Sprite = manager.CanUpgrade ? _viewConfig.GreenFilledImage : _viewConfig.BlueFilledImage;
        _arrow.Sprite = manager.CanUpgrade ? _viewConfig.GreenArrowImage : _viewConfig.BlueArrowImage;
        _progress.UpdatePercent(manager.ExperienceProgress);
        // The invariant culture keeps the digits alike in all languages, for example 3/10.
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{manager.ExperienceNumber}/{manager.MaxExperienceNumber}");
        _progressText.Node.SetActive(manager.IsUpgradeExist);
        _progressMaxLevel.SetActive(!manager.IsUpgradeExist);
    }

    private void UpdateButtons(ManagerModel manager)
    {
        // Three cases: without a further level the stub shows, with one that can't be taken yet
        // _lacksCards turns true, and with CanUpgrade the price shows.
        _lacksCards.Value = manager is { IsUpgradeExist: true, CanUpgrade: false };
        _maxLevelStub.SetActive(!manager.IsUpgradeExist);
        _price.Node.SetActive(manager.CanUpgrade);
        // Bound whenever there is a price, even while its node is hidden.
        if (manager.UpgradeManagerPrice is { } price)
        {
            _price.Bind(price);
        }
    }

    private void UpdateIncome(ManagerModel manager)
    {
        // A base income of zero hides the whole row; the text below is still set but stays unseen.
        _incomeBlock.SetActive(manager.Settings.BaseIncomeOverPeriod > 0);
        var now = IncomeAt(manager, manager.UpgradeNumber);
        // The gain is the next level's income less the present one: 120 now and 150 next reads as
        // a green +30. It is blank while the manager can't be upgraded.
        var gain = manager.CanUpgrade
            ? NextLevelText.Green($" +{(IncomeAt(manager, manager.UpgradeNumber + 1) - now).ToAbbreviation(CurrencyType.Inspiration)}")
            : "";
        _income.SetFormat("concertHypeManagerInfo", now.ToAbbreviation(CurrencyType.Inspiration), gain);
    }

    /// <summary>
    /// The level is a parameter so that one formula with the same settings gives both sides of the
    /// gain.
    /// </summary>
    private static Currency IncomeAt(ManagerModel manager, int level) => GameDataHelper.CalculateManagerIncome(
        manager.Settings.BaseIncomeOverPeriod, manager.Settings.IncomeModifier, level, manager.MaxUpgradeNumber, manager.Settings.DeltaMaxMin, [1]);

    private void UpdateBonuses(ManagerModel manager)
    {
        // Refresh runs on every signal, so without this the new rows would pile up under the old
        // ones.
        _pool.DespawnAll(_rows);
        foreach (var bonusId in manager.Settings.BonusesIds)
        {
            var row = _pool.Spawn<ManagerBonusView>(_bonusContainer);
            _rows.Add(row);
            row.InitializeAsBonus(bonusId, manager);
        }

        _ability.Show(manager.Settings.AbilityId, manager);
    }

    public sealed record Data(string ManagerId);
}
