/*
 * Opens a popup with an instrument's card above a list of its milestone bonuses. Show clears the
 * last opening, takes a card from the pool and fills the rows for the current level. After that,
 * FollowCard refreshes the card on upgrades, income changes and, while the upgrade type is Max,
 * cash changes, and OnBonusUnlocked rebuilds the rows. _card and _rows hold what came from the
 * pool until Clear returns it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Lists what the milestones of an instrument have brought and will bring.</summary>
public sealed class InstrumentUpgradePresenter : AnimatedPopUpWithInputView<InstrumentUpgradePresenter.Data>
{
    private readonly List<InstrumentUpgradeView> _rows = [];
    private InstrumentInventory _instruments = null!;
    private StudioService _studios = null!;
    private InstrumentBonusTable _bonuses = null!;
    private GeneralPool _pool = null!;
    private LocalizationText _title = null!;
    private Node _cardHolder = null!;
    private Node _list = null!;
    private InstrumentView? _card;

    [Inject]
    public void Construct(
        InstrumentInventory instruments, StudioService studios, InstrumentBonusTable bonuses, CurrencyService wallet, GeneralPool pool, GameConfig config)
    {
        (_instruments, _studios, _bonuses, _pool) = (instruments, studios, bonuses, pool);
        // The handler runs one tick late, when the popup may be closed or show another instrument,
        // so OnBonusUnlocked checks both.
        Life.Add(SignalBus.GetStream<InstrumentSignals.BonusUnlocked>().Delay(TimeSpan.FromSeconds(config.TickTime)).Subscribe(OnBonusUnlocked));
        // FollowCard uses this span twice, to throttle and then to delay: a TickTime of 0.5 gives
        // 1 second for each.
        FollowCard(wallet, TimeSpan.FromSeconds(2 * config.TickTime));
    }

    public override void Show(Data data)
    {
        base.Show(data);
        // Hiding clears too, but only after its animation; this covers a Show that comes earlier.
        Clear();
        _card = _pool.Spawn<InstrumentView>(_cardHolder);
        // The place in the studio's list decides the look of the card; without a studio it is 0.
        _card.Node.Need<InstrumentDecorationView>().Initialize(_studios.GetStudioSettingsByInstrument(data.InstrumentId)?.InstrumentIds.IndexOf(data.InstrumentId) ?? 0);
        _card.Initialize(data.InstrumentId);
        if (_instruments.GetSettings(data.InstrumentId) is { } settings)
        {
            _title.SetCustom(texts => string.Format(null, texts.GetText("instrumentUpgrades"), texts.GetText(settings.Name)));
            // An instrument that is not owned counts as level 0, so its milestones above 0 are
            // still to come.
            SpawnRows(settings, _instruments.GetModelById(data.InstrumentId)?.UpgradeNumber ?? 0);
        }
    }

    /// <summary>The card looks when those in the studio do.</summary>
    private void FollowCard(CurrencyService wallet, TimeSpan delay) => Life.Add(Observable.Merge(
            SignalBus.GetStream<InstrumentSignals.LevelUpgraded>().AsUnitObservable(),
            SignalBus.GetStream<InstrumentSignals.InstrumentsIncomeChanged>().AsUnitObservable(),
            (wallet.GetCurrencyAsUnitObservable(CurrencyType.Cash) ?? Observable.Empty<Unit>())
                .Where(_ => _studios.UpgradeInstrumentTypeAsObservable.CurrentValue == UpgradeInstrumentType.Max))
        .ThrottleFirstLast(delay)
        .Delay(delay)
        .DelayFrame(1)
        .Subscribe(_ => _card?.UpdateView()));

    /// <summary>
    /// Clears only now, so that the card and the rows stay visible while the popup closes.
    /// </summary>
    protected override void OnEndAnimatingHide()
    {
        base.OnEndAnimatingHide();
        Clear();
    }

    private void SpawnRows(InstrumentSettings settings, int level)
    {
        // Bonuses that share a table row become one line in the list; those without a row are
        // dropped first, so the key is not null.
        foreach (var row in settings.LevelBonus.Select(bonus => (Bonus: bonus, Row: _bonuses.GetRow(bonus))).Where(entry => entry.Row is not null).GroupBy(entry => entry.Row!))
        {
            // Sums the milestones up to and including the level. With gains of 2 at 10, 3 at 25
            // and 4 at 50, level 30 gives a total of 5 and a next gain of 4 at 50.
            var total = row.Where(entry => entry.Bonus.BonusLevel <= level)
                .Aggregate(Currency.Zero, (sum, entry) => sum + _bonuses.GetDelta(row.Key, settings, entry.Bonus));
            // Takes the first match in the order of the settings, so their levels must rise for
            // this to be the nearest one.
            var next = row.Select(entry => entry.Bonus).FirstOrDefault(bonus => bonus.BonusLevel > level);
            var view = _pool.Spawn<InstrumentUpgradeView>(_list);
            // When no milestone is left, the next gain is null and its level -1.
            view.Initialize(row.Key, total, next is null ? null : _bonuses.GetDelta(row.Key, settings, next), next?.BonusLevel ?? -1);
            _rows.Add(view);
        }
    }

    private void OnBonusUnlocked(InstrumentSignals.BonusUnlocked unlocked)
    {
        if (_card?.Id == unlocked.InstrumentId && IsShown)
        {
            _card.UpdateView();
            _pool.DespawnAll(_rows);
            SpawnRows(_instruments.GetSettings(unlocked.InstrumentId)!, _instruments.GetModelById(unlocked.InstrumentId)?.UpgradeNumber ?? 0);
        }
    }

    private void Clear()
    {
        _pool.DespawnAll(_rows);
        _pool.Despawn(_card);
        // Keeps a delayed refresh from touching a card that is already back in the pool.
        _card = null;
    }

    [Template]
    private static Node Template()
    {
        var view = new InstrumentUpgradePresenter();
        view._cardHolder = new Node("Card") { Components = { new ColumnLayout { Stretch = true } } }.AcrossTop(InstrumentView.Height, 0, -24);
        view._list = Kit.Column(16, 4);
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._title),
            view._cardHolder,
            new Node("List").Fill(0, 0, 0, InstrumentView.Height + 24).Holding(Kit.Scroll(view._list))).Holding(Kit.CloseButton());
        return Kit.PopUp(frame.Sized(1090, 880)).With(view);
    }

    public sealed record Data(string InstrumentId);
}
