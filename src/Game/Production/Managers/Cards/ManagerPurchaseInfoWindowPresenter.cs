/*
 * Fills a pop-up with a manager's portrait, income, bonuses and ability, and offers a purchase
 * when the data holds both a price and an action. Show sets the buttons first, then looks up the
 * manager and fills the rest before the base class shows the window. The same window can be shown
 * again with other data, so bindings and pooled rows of the last time are cleared on the way in.
 * The rows go back to the pool once the hiding animation has ended.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>What the cards of a manager are good for, and if there is a price, the chance to buy them.</summary>
public sealed class ManagerPurchaseInfoWindowPresenter : AnimatedPopUpWithInputView<ManagerPurchaseInfoWindowPresenter.Data>
{
    /// <summary>
    /// Bonus rows borrowed from the pool. The row of the ability is not among them, as
    /// ManagerAbilityView keeps its own.
    /// </summary>
    private readonly List<ManagerBonusView> _rows = [];
    private ManagerInventory _managers = null!;
    private ManagerSettingsRegistry _table = null!;
    private RarityUpgradeSettingsRegistry _rarities = null!;
    private GeneralPool _pool = null!;

    private LocalizationText _name = null!;
    private ManagerPortraitView _portrait = null!;
    private Label _amount = null!;
    private Node _incomeBlock = null!;
    private LocalizationText _income = null!;
    private Node _bonusContainer = null!;
    private ManagerAbilityView _ability = null!;
    private GamePriceButton _price = null!;
    private CustomActionButtonCommand _buy = null!;
    private Node _ok = null!;
    private Node _purchased = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(ManagerInventory managers, ManagerSettingsRegistry table, RarityUpgradeSettingsRegistry rarities, GeneralPool pool) =>
        (_managers, _table, _rarities, _pool) = (managers, table, rarities, pool);

    public override void Show(Data data)
    {
        _pool.DespawnAll(_rows);
        ShowButtons(data);
        if (_table.GetById(data.ManagerId) is { } manager)
        {
            _name.Id = $"{manager.Id}Name";
            var owned = _managers.GetModelById(manager.Id);
            // Set only for an owned manager with no upgrade left. One who is missing, or owned but
            // still able to grow, counts as null and is shown at the first level, so an owned
            // manager at upgrade number 3 with more to come still shows the values of level 1.
            var learned = owned is { IsUpgradeExist: false } ? owned : null;
            _portrait.Show(manager.Id, learned is null ? null : "maxLevelReached");
            // Takes owned and not learned, since WriteCards checks for itself whether upgrades are
            // left. Without an amount a missing manager shows x1, while a fully upgraded one shows
            // the talent that his cards bring.
            _amount.Text = owned.WriteCards(data.Amount ?? 1);
            ShowIncome(manager, learned);
            ShowBonuses(manager, learned);
        }

        base.Show(data);
    }

    public void SetWasPurchased(bool wasPurchased)
    {
        // Swaps the price button for the purchased label and back. The OK button is not touched.
        _price.Node.SetActive(!wasPurchased);
        _purchased.SetActive(wasPurchased);
    }

    protected override void OnEndAnimatingHide()
    {
        // Waits for the end of the animation, so that the rows don't vanish while the window is
        // still in sight.
        _pool.DespawnAll(_rows);
        _ability.Clear();
        base.OnEndAnimatingHide();
    }

    private void ShowButtons(Data data)
    {
        var isForSale = data is { Price: not null, PurchaseAction: not null };
        SetWasPurchased(false);
        // Has to follow SetWasPurchased(false), which switches the price button on in any case.
        // For a window without an offer this line hides it again and the next one shows OK in its
        // place.
        _price.Node.SetActive(isForSale);
        _ok.SetActive(!isForSale);
        // Drops the action of the previous showing, which would otherwise stay bound when this one
        // has nothing to sell.
        _buy.Unbind();
        if (isForSale)
        {
            _price.Bind(data.Price!);
            // The label changes only after the action has returned. If the action throws, the
            // price button stays.
            _buy.Bind(() =>
            {
                data.PurchaseAction!();
                SetWasPurchased(true);
            });
        }
    }

    private void ShowIncome(ManagerSettings manager, ManagerModel? learned)
    {
        var ladder = _rarities.GetById(manager.RarityType.ToString())?.ManagerUpgradeData ?? [];
        // The top level of this rarity's ladder. Steps at levels 1, 5 and 10 give 10, and a
        // missing or empty ladder gives 1, where Max alone would throw.
        var highest = ladder.Select(step => step.Level).DefaultIfEmpty(1).Max();
        var income = GameDataHelper.CalculateManagerIncome(manager.BaseIncomeOverPeriod, manager.IncomeModifier, learned?.UpgradeNumber ?? 1, highest, manager.DeltaMaxMin, [1]);
        // A manager without a base income gets no income row, though its text is still set.
        _incomeBlock.SetActive(manager.BaseIncomeOverPeriod > 0);
        _income.SetFormat("concertHypeManagerInfo", income.ToAbbreviation(CurrencyType.Inspiration), "");
    }

    private void ShowBonuses(ManagerSettings manager, ManagerModel? learned)
    {
        foreach (var bonusId in manager.BonusesIds)
        {
            var row = _pool.Spawn<ManagerBonusView>(_bonusContainer);
            _rows.Add(row);
            // Passing learned keeps these rows on the same level as the income above, which is the
            // first one when it is null.
            row.InitializeAsBonus(bonusId, learned);
        }

        _ability.Show(manager.AbilityId, learned);
    }

    [Template]
    private static Node Template()
    {
        // The command is made first because the price button needs it while the nodes are being
        // built, and ShowButtons binds it later through the field.
        var view = new ManagerPurchaseInfoWindowPresenter { _buy = new CustomActionButtonCommand() };
        // The column of details begins 20 below the portrait, at 580. The price button, OK and the
        // purchased label share one strip at the bottom, and ShowButtons decides which of them is
        // seen.
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._name),
            ManagerPortraitView.Build(out view._portrait, Kit.Value(TextLook.Title.Left.In(Palette.Gold)).AcrossBottom(90, 10).Out(out view._amount)),
            Kit.Column(16).AcrossTop(760, ManagerPortraitView.Height + 20).Holding(
                Kit.ListRow(96, Surface.Inset).Out(out view._incomeBlock).Holding(
                    Kit.Icon(CurrencyType.Hype, 72).Left(22),
                    Kit.Text(TextLook.Name.Left.Sized(38)).Fill(112, 10, 24, 10).Out(out view._income)),
                Kit.Column(16).Fitting(height: true).Out(out view._bonusContainer),
                ManagerAbilityView.Build(out view._ability)),
            new Node("Buttons").AcrossBottom(170).Holding(
                Kit.PriceButton(ButtonLook.Gold, "buyCards", out view._price, view._buy).Sized(520, 170).Center(),
                Kit.Button(ButtonLook.Gold, "ok").Sized(460, 140).Center().With(new HideViewButtonCommand()).Out(out view._ok),
                Kit.Text(TextLook.Heading.In(Palette.Lime), "purchased").Fill().Out(out view._purchased)));
        return Kit.PopUp(frame.Sized(1010, 1700).Center().Holding(Kit.CloseButton())).With(view);
    }

    /// <summary>
    /// Only the id is required. A price without an action, or an action without a price, counts as
    /// no offer and leads to the OK button.
    /// </summary>
    public sealed record Data(string ManagerId, double? Amount = null, Action? PurchaseAction = null, PricePair? Price = null);
}
