/*
 * Builds the node tree of the offer window and fills the fields that the rest of the class writes
 * to. The description, the expected rewards and the manager card share one area, and the price and
 * ad buttons share another, so ShowContent and ShowButtons must switch them on and off. The tree
 * holds no offer data; that comes with Show.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Offers;

public sealed partial class GameOfferWindowPresenter
{
    /// <summary>
    /// These fields are set while Template runs, by Out or by its first line, so they can be used
    /// once the tree is built.
    /// </summary>
    private LocalizationText _name = null!;
    private LocalizationText _value = null!;
    private LocalizationText _description = null!;
    private LocalizationText _managerName = null!;
    private Node _valueHolder = null!;
    private Node _managerHolder = null!;
    private Image _icon = null!;
    private Image _managerIcon = null!;
    private Image _managerBack = null!;
    private Label _managerCount = null!;
    private TimerView _time = null!;
    private ExpectedRewardsView _rewards = null!;
    private ButtonWithPriceView _price = null!;
    /// <summary>
    /// Both commands send the same request with the same id; they differ only in the button that
    /// they sit on.
    /// </summary>
    private PurchaseGameOfferButtonCommand _purchase = null!;
    private PurchaseGameOfferButtonCommand _watchAd = null!;

    [Template]
    private static Node Template()
    {
        // The view comes first because each Out below writes into it, and the commands and the
        // timer view are made along with it because they are attached while the tree is built.
        var view = new GameOfferWindowPresenter { _purchase = new(), _watchAd = new(), _time = new TimerView() };
        var limelight = Kit.Panel(Surface.InsetDark).AcrossTop(430).Holding(
            new Node("Rays").Fill(6).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.45f)).Sized(1200, 1200).Center().With(new TurningView())),
            Kit.Icon(size: 340).Center(0, -14).Out(out view._icon),
            Kit.Picture("ui/rounded", Palette.Ink).Sized(420, 66).Bottom(-30).Holding(Kit.Value(TextLook.SmallNumber).Fill(16, 2, 16, 2).With(view._time)));
        // Construct searches the ad button for exactly one LocalizationText and for a child named
        // Icon, so a change to that button has to keep both.
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._name),
            limelight,
            Kit.Picture("ui/ribbon").Sized(560, 126).Top(-34, -170).Out(out view._valueHolder).Holding(Kit.Text(TextLook.Number).Fill(120, 34, 120, 16).Out(out view._value)),
            Kit.Text(TextLook.Body.Sized(42), wrap: true).Fill(30, 170, 30, 460).Out(out view._description),
            ExpectedRewardsView.Build(out view._rewards).Fill(0, 170, 0, 460),
            Manager(view).Fill(0, 170, 0, 460),
            Kit.PriceButton(ButtonLook.Lime, out view._price, view._purchase).Sized(520, 150).Bottom(),
            Kit.Button(ButtonLook.Sky, "watchAdOffer", "ui/ads").Sized(520, 150).Bottom().With(view._watchAd));
        return Kit.PopUp(frame.Sized(1010, 1370).Center().Holding(Kit.CloseButton())).With(view);
    }

    /// <summary>
    /// The common card is just the starting picture; ShowManager replaces it with the background
    /// for the manager's rarity. Name and icon are children of that background and move with it.
    /// </summary>
    private static Node Manager(GameOfferWindowPresenter view) => new Node("Manager").Out(out view._managerHolder).Holding(
        Kit.Picture("Rarity/card_Common").Sized(ManagerView.Width, ManagerView.Height).Center(-80).Out(out view._managerBack).Holding(
            Kit.Icon().Sized(264, 318).Bottom(112).Out(out view._managerIcon),
            Kit.Text(TextLook.Name.Sized(34)).AcrossBottom(58, 38, 40).Out(out view._managerName)),
        Kit.Value(TextLook.Title.Left.Sized(110)).Sized(280, 150).Center(260).Out(out view._managerCount));
}
