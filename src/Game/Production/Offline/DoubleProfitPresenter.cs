/*
 * Celebrates the doubled offline income in a window of its own. It only displays money and pays
 * nothing: the offer in BaseOfflineRoyaltiesInitializer opens it with the amount of the reward.
 * Template builds the nodes and the amount's view, and Show then fills in the figures.
 */
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Offline;

/// <summary>Shows the doubled income.</summary>
public sealed class DoubleProfitPresenter : AnimatedPopUpWithInputView<DoubleProfitPresenter.Data>
{
    private MoneyTagView _amount = null!;

    public override ViewLayer ViewLayer => ViewLayer.Window;

    public override void Show(Data data)
    {
        base.Show(data);
        // Starts from the single amount and moves on to the double, so 500 counts up to 1000. The
        // caller must therefore pass the amount before doubling.
        _amount.Init(CurrencyType.Cash, data.CurrencyValue);
        _amount.ChangeAmount(data.CurrencyValue * 2);
    }

    [Template]
    private static Node Template()
    {
        // Created first, because the same amount view is both kept in the field for Show and
        // placed among the nodes below.
        var view = new DoubleProfitPresenter { _amount = new AnimatedModeyTagView { TweenSpeed = 1.2f } };
        return Kit.PopUp(new Node("Panel").Sized(1000, 1300).Center().Holding(
            Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.5f)).Sized(1700, 1700).Center(0, 120).With(new TurningView()),
            Kit.Text(TextLook.Title.Sized(96).In(Palette.Gold), "offlineDoubled").AcrossTop(130, 60),
            Kit.Icon("Store/cash_3", 480).Center(0, 120),
            Kit.Value(TextLook.Title.Sized(120)).AcrossBottom(150, 270, 30).With(view._amount),
            Kit.Button(ButtonLook.Gold, "offlineCollect").Sized(500, 150).Bottom(40).With(new HideViewButtonCommand(), new WayOut()),
            new Node("Coins") { Components = { new Particles(ParticleLooks.CashRain) } }.Sized(0, 0).Top(-500))).With(view);
    }

    /// <param name="CurrencyValue">What was earned before it was doubled.</param>
    public sealed record Data(Currency CurrencyValue);
}
