/*
 * Keeps the Studio screen in step with the studio that StudioService has chosen. Requests, game
 * signals and screen changes end in SetCurrentIndex; the service then raises StudioSwitched, and
 * OnStudioSwitched stores the settings and index that the other methods read. UpdateStudioView
 * then rebuilds the cards or the price, while UpdateActivity only shows and hides parts and can
 * run by itself. Changes of income, level or bonus leave the cards in place and refresh them after
 * a delay. Construct must set the fields before it subscribes, since the subscriptions use them.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Production.Studios.Room;

/// <summary>The controls of the Studio screen: the instruments of the studio that is looked at, or its price.</summary>
public sealed partial class StudioWindowPresenter : Component
{
    /// <summary>
    /// The count must exceed this, so the upgrade step appears from the third completed concert on.
    /// </summary>
    private const int ConcertsBeforeUpgradeSteps = 2;
    private const float CardDelay = 0.045f;
    private const float CardSeconds = 0.3f;

    private readonly List<InstrumentView> _instrumentViews = [];
    private readonly List<EmptyInstrumentView> _emptyViews = [];

    private SignalBus _signals = null!;
    private StudioService _studios = null!;
    private InstrumentInventory _instruments = null!;
    private ConcertService _concerts = null!;
    private GameScreenManager _screens = null!;
    private GeneralPool _pool = null!;
    private TimeSpan _updateDelay;
    /// <summary>
    /// Null until the first switch, and for an index outside the table. IsPurchased is then false,
    /// and UpdateStudioView and UpdateActivity return at once.
    /// </summary>
    private StudioSettings? _settings;
    private int _lastSelectedIndex;
    /// <summary>
    /// The owned studio looked at last; it stays put while the player browses studios for sale, so
    /// OnScreenChanged can lead back to it.
    /// </summary>
    private int _lastPurchasedSelectedIndex;

    private Node _cards = null!;
    private ScrollView _scroll = null!;
    private LocalizationText _name = null!;
    private PurchaseStudioButtonCommand _purchase = null!;
    private ButtonWithPriceView _purchasePrice = null!;
    private MoneyTagView _priceTag = null!;
    private Node _buyStudio = null!;
    private Node _pricePanel = null!;
    private Node _purchaseInstruments = null!;
    private Node _firstPurchase = null!;
    private LocalizationText _accessToCharacters = null!;
    private Node _upgradeStep = null!;

    private bool IsPurchased => _studios.IsStudioPurchased(_settings?.Id);

    [Inject]
    public void Construct(
        SignalBus signals,
        StudioService studios,
        InstrumentInventory instruments,
        ConcertService concerts,
        CommonBonusesService bonuses,
        CurrencyService wallet,
        GameScreenManager screens,
        GeneralPool pool,
        GameConfig config)
    {
        (_signals, _studios, _instruments, _concerts) = (signals, studios, instruments, concerts);
        (_screens, _pool) = (screens, pool);
        // Two ticks, so a TickTime of 0.5 gives one second. It must be set before FollowCards,
        // which passes the value on when it builds its streams.
        _updateDelay = TimeSpan.FromSeconds(2 * config.TickTime);
        FollowGame();
        FollowCards(bonuses, wallet);
        studios.StudioSwitched += OnStudioSwitched;
        // The service would otherwise go on calling this presenter after its life has ended.
        Life.Add(Disposable.Create(() => studios.StudioSwitched -= OnStudioSwitched));
    }

    private void FollowGame()
    {
        // This leads to SetCurrentIndex, which raises StudioSwitched even for an unchanged index,
        // so the view is rebuilt in full and not just moved.
        On<StudioSignals.StudioUpdated>(_ => SetLastPurchasedStudio());
        On<ConcertSignals.ConcertCompleted>(_ => UpdateActivity());
        On<ConcertSignals.ConcertHasNotPassed>(_ => UpdateActivity());
        Life.Add(_screens.ActiveScreenTypeAsObservable.Where(screen => screen is ScreenType.Concert or ScreenType.Studio).Subscribe(_ => UpdateActivity()));
        On<GameSignals.GameOnSignal>(_ => SetLastPurchasedStudio());
        On<SignalsToView.SelectScreenRequest>(request => OnScreenChanged(request.ScreenType));
        On<StudioSignals.ChangeStudioRequest>(OnChangeStudioRequest);
        On<ProgressSignals.GameDataLoaded>(_ => PriceAnew());
    }

    /// <summary>
    /// Income and prices are worked out on the ticks after a change, so the cards look a little later, and never in the frame of the
    /// change: in a long one the delay is over before its ticks.
    /// </summary>
    private void FollowCards(CommonBonusesService bonuses, CurrencyService wallet)
    {
        // A burst of changes gives at most a first and a last update per window instead of one for
        // each change. The Cash balance counts only while the upgrade type is Max; in the other
        // modes a change of balance alone doesn't refresh the cards.
        Life.Add(Observable.Merge(
                Changes<ManagerSignals.ManagerSlotChanged>(),
                Changes<InstrumentSignals.InstrumentPurchased>(),
                Changes<InstrumentSignals.LevelUpgraded>(),
                Changes<InstrumentSignals.BonusUnlocked>(),
                Changes<InstrumentSignals.InstrumentsIncomeChanged>(),
                Changes<ManagerSignals.LevelUpgraded>(),
                _studios.UpgradeInstrumentTypeAsObservable.AsUnitObservable(),
                bonuses.BonusesUpdated,
                BalanceOf(wallet).Where(_ => _studios.UpgradeInstrumentTypeAsObservable.CurrentValue == UpgradeInstrumentType.Max))
            .ThrottleFirstLast(_updateDelay)
            .Delay(_updateDelay)
            .DelayFrame(1)
            .Subscribe(_ => UpdateViews()));
        // Not throttled, because each id concerns its own card. The card is looked up after the
        // delay, so if the player has moved to another studio meanwhile, nothing is found and
        // nothing happens.
        Life.Add(Observable.Merge(_instruments.ModelRemoved, _instruments.ModelInitialized)
            .Select(model => model.Id)
            .Delay(_updateDelay)
            .Subscribe(id => FindCard(id)?.Initialize(id)));
        // Runs without the delay, so the bought card changes and shows its effect at once; the
        // delayed refresh above still follows.
        On<InstrumentSignals.InstrumentPurchased>(OnInstrumentPurchased);
    }

    private static Observable<Unit> BalanceOf(CurrencyService wallet) => wallet.GetCurrencyAsUnitObservable(CurrencyType.Cash) ?? Observable.Empty<Unit>();

    private Observable<Unit> Changes<TSignal>()
        where TSignal : class => _signals.GetStream<TSignal>().AsUnitObservable();

    private void On<TSignal>(Action<TSignal> react)
        where TSignal : class => Life.Add(_signals.GetStream<TSignal>().Subscribe(react));

    /// <summary>
    /// Settings and index are stored first, because the steps below and UpdateStudioView read them.
    /// </summary>
    private void OnStudioSwitched(int index)
    {
        _settings = _studios.GetStudioSettingsByIndex(index);
        _lastSelectedIndex = index;
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_STUDIO_SWITCH));
        _accessToCharacters.SetFormat("unlockAccessToCharacters", _settings?.ManagerIds.Length ?? 0);
        _name.Id = _settings?.Name ?? "";
        _signals.Fire(new StudioSignals.StudioSwitched(index));
        // Motion still left in the scroll could carry the new list away from its start, so it is
        // stopped before the position is reset.
        _scroll.Stop();
        _scroll.Content.AnchoredPosition = System.Numerics.Vector2.Zero;
        UpdateStudioView();
    }

    private void UpdateStudioView()
    {
        if (_settings is not { } studio)
        {
            return;
        }

        UpdateActivity();
        // Both kinds of card go back to the pool before the branch, since the studio shown before
        // may have been of the other kind.
        _pool.DespawnAll(_instrumentViews);
        _pool.DespawnAll(_emptyViews);
        if (IsPurchased)
        {
            _lastPurchasedSelectedIndex = _lastSelectedIndex;
            // An owned studio must not keep the id and price of the one for sale shown before it.
            _purchase.Unbind();
            _purchasePrice.Unbind();
            SpawnInstruments(studio);
        }
        else
        {
            var price = new PricePair(studio.PurchaseCurrencyType, GameDataHelper.CalculateStudioPurchasePrice(studio.PurchasePrice));
            _purchasePrice.BindToPrice(price);
            _priceTag.Init(price.Currency, price.Amount);
            _purchase.Bind(studio.Id);
            // The count is the most studios ever owned, the index starts at 0. With a count of 3,
            // index 2 gets one empty card per instrument, while index 3 gets none and shows the
            // first-purchase panel instead.
            if (_studios.UnlockedStudiosCount > _lastSelectedIndex)
            {
                _emptyViews.AddRange(studio.InstrumentIds.Select(_ => _pool.Spawn<EmptyInstrumentView>(_cards)));
            }
        }
    }

    /// <summary>New tables may ask another price for the studio; the cards of one that is owned look for themselves.</summary>
    private void PriceAnew()
    {
        if (_settings is not null && !IsPurchased)
        {
            // Read again by index, because the settings held here come from the table as it was
            // before the load.
            _settings = _studios.GetStudioSettingsByIndex(_lastSelectedIndex);
            UpdateStudioView();
        }
    }

    /// <summary>
    /// The number of cards already in the list gives each one its place and delay, so the list must
    /// be empty at the start. The fourth card waits 3 × 0.045 = 0.135 seconds and is full size at
    /// 0.435.
    /// </summary>
    private void SpawnInstruments(StudioSettings studio)
    {
        foreach (var id in studio.InstrumentIds)
        {
            var card = _pool.Spawn<InstrumentView>(_cards);
            // A pooled card may still have an earlier place among its siblings; moving each to the
            // end keeps the order of InstrumentIds.
            card.Node.SetAsLastSibling();
            card.Node.Get<InstrumentDecorationView>()?.Initialize(_instrumentViews.Count);
            card.Initialize(id);
            card.Node.LocalScale = new System.Numerics.Vector3(0.8f);
            card.Node.ScaleTo(1, CardSeconds).SetEase(Ease.OutBack).SetDelay(_instrumentViews.Count * CardDelay);
            _instrumentViews.Add(card);
        }
    }

    private void UpdateActivity()
    {
        if (_settings is not { } studio)
        {
            return;
        }

        // The offer is hidden during a concert and on the Concert screen. Otherwise an unlocked
        // studio shows the buy button, and a locked one the message and its price.
        var isForSale = !IsPurchased && !_concerts.IsConcertActive && _screens.ActiveScreenType != ScreenType.Concert;
        var isUnlocked = _studios.IsStudioUnlocked(studio.Id);
        // Unlike the offer, this panel stays during a concert; it depends only on whether the
        // label has ever owned that many studios.
        _firstPurchase.SetActive(!IsPurchased && _studios.UnlockedStudiosCount <= _lastSelectedIndex);
        _purchaseInstruments.SetActive(isForSale && !isUnlocked);
        _pricePanel.SetActive(isForSale && !isUnlocked);
        _buyStudio.SetActive(isForSale && isUnlocked);
        _upgradeStep.SetActive(IsPurchased && _concerts.MaxCompletedConcertNumber > ConcertsBeforeUpgradeSteps);
        _scroll.Vertical = IsPurchased;
    }

    /// <summary>
    /// Picks the owned studio that stands last in the table. With none owned the search gives -1,
    /// which SetCurrentIndex would wrap round to the last studio, so 0 is used.
    /// </summary>
    private void SetLastPurchasedStudio() => _studios.SetCurrentIndex(Math.Max(_studios.GetLastPurchasedStudioIndex(), 0));

    private void OnScreenChanged(ScreenType screen)
    {
        // If studios 0 and 1 are owned and the player was looking at 2, a request for the Studio
        // screen leads back to the owned one seen last.
        if (screen == ScreenType.Studio && _lastSelectedIndex != _lastPurchasedSelectedIndex)
        {
            _studios.SetCurrentIndex(_lastPurchasedSelectedIndex);
        }
    }

    private void OnChangeStudioRequest(StudioSignals.ChangeStudioRequest request)
    {
        // SetCurrentIndex wraps an index outside the table: with five studios, 7 would lead to the
        // first and -1 to the last. Such requests are dropped here, as is one for the present
        // studio, which would only rebuild the view.
        if (request.Index >= 0 && request.Index < _studios.TotalStudiosCount && request.Index != _lastSelectedIndex)
        {
            _studios.SetCurrentIndex(request.Index);
        }
    }

    private void UpdateViews()
    {
        foreach (var card in _instrumentViews)
        {
            card.UpdateView();
        }
    }

    private InstrumentView? FindCard(string id) => _instrumentViews.Find(view => view.Id == id);

    private void OnInstrumentPurchased(InstrumentSignals.InstrumentPurchased purchased)
    {
        // An instrument of a studio that isn't on screen has no card, and needs none until its
        // studio is shown.
        if (FindCard(purchased.InstrumentId) is { } card)
        {
            card.Initialize(purchased.InstrumentId);
            card.ShowPurchaseEffect();
        }
    }
}
