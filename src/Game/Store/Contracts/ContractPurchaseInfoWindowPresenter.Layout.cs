/*
 * Builds the window's node tree and, while doing so, fills the view fields that the other half of
 * the class writes to. Places are shared on purpose: the description and the state lie in one
 * panel, and three buttons lie at the bottom, with UpdateView switching between them.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Contracts;

public sealed partial class ContractPurchaseInfoWindowPresenter
{
    // The colours of the currencies need a dark ground.
    private static readonly TextLook OnDark = TextLook.BodyOnDark.Sized(42);

    [Template]
    private static Node Template()
    {
        // The timer and both commands must exist before the tree is built, because State, Claim
        // and the price button take them from the view.
        var view = new ContractPurchaseInfoWindowPresenter
        {
            _timer = new TimerView(),
            _claim = new CollectContractRewardButtonCommand(),
            _buy = new PurchaseItemButtonCommand(),
        };
        // At most one of the three bottom buttons is active. Claiming needs an unclaimed reward,
        // which rules out renewal, and the price and the way to the store differ by the active
        // screen.
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._title),
            Kit.Showcase(
                Palette.Gold,
                Kit.Icon(size: 320).Center(0, 50).Out(out view._icon),
                Kit.Text(TextLook.Title).AcrossBottom(90, 18, 30).Out(out view._total)).AcrossTop(460),
            Kit.Panel(Surface.InsetDark).AcrossTop(340, 484).Holding(
                Kit.Text(OnDark, wrap: true).Fill(34, 16, 34, 16).Out(out view._description),
                State(view).Fill()),
            Claim(view).Sized(560, 150).Bottom(),
            Kit.PriceButton(ButtonLook.Lime, "contractBuy", out view._price, view._buy).Sized(560, 170).Bottom(),
            Kit.Button(ButtonLook.Gold, "goToShop").Sized(560, 150).Bottom().With(new ShowShopScreenContentButtonCommand(CurrencyType.Talent)).Out(out view._toStore));
        return Kit.PopUp(frame.Sized(960, 1240).Center().Holding(Kit.CloseButton())).With(view);
    }

    /// <summary>
    /// Shown only for a signed contract. The strip with the timer has a node of its own, since it
    /// is hidden apart from the rest while a reward waits.
    /// </summary>
    private static Node State(ContractPurchaseInfoWindowPresenter view) => new Node("State").Out(out view._purchasedInfo).Holding(
        Kit.Text(OnDark).AcrossTop(64, 24, 30).Out(out view._daysLeft),
        Kit.Text(OnDark).AcrossTop(64, 96, 30).Out(out view._claimed),
        Kit.Text(OnDark, wrap: true).AcrossTop(78, 168, 30).Out(out view._nextReward),
        Kit.Picture("ui/progress_frame").Sized(300, 72).Bottom(16).Out(out view._nextTime).Holding(
            Kit.Value(TextLook.Number).Fill(74, 6, 22, 6).With(view._timer),
            Kit.Icon("ui/clock", 88).Left(-14)));

    /// <summary>
    /// No Out is needed here: the presenter reaches the button's node through the command.
    /// </summary>
    private static Node Claim(ContractPurchaseInfoWindowPresenter view) =>
        Kit.Button(ButtonLook.Lime, "takeReward").With(view._claim);
}
