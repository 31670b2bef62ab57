using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>Sums up what a group of rewards will bring.</summary>
public sealed class RewardsInfoWindowPresenter : AnimatedPopUpWithInputView<RewardsInfoWindowPresenter.Data>
{
    private LocalizationText _caption = null!;
    private Image _logo = null!;
    private ExpectedRewardsView _rewards = null!;

    public override void Show(Data data)
    {
        base.Show(data);
        (_logo.Sprite, _caption.Id) = (data.Logo, data.TitleId);
        _rewards.Show(data.ManagersAmountFunc, data.CurrencyAmountFunc);
    }

    protected override void OnEndAnimatingHide()
    {
        _rewards.Clear();
        base.OnEndAnimatingHide();
    }

    [Template]
    private static Node Template()
    {
        var view = new RewardsInfoWindowPresenter();
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._caption),
            Kit.Icon(size: 280).Top().Out(out view._logo),
            ExpectedRewardsView.Build(out view._rewards).AcrossTop(480, 310),
            Kit.Button(ButtonLook.Gold, "ok").Sized(460, 140).Bottom().With(new HideViewButtonCommand()));
        return Kit.PopUp(frame.Sized(1010, 1200).Center().Holding(Kit.CloseButton())).With(view);
    }

    /// <param name="ManagersAmountFunc">The number of manager cards to expect of a rarity.</param>
    /// <param name="CurrencyAmountFunc">The amount to expect of a currency.</param>
    /// <param name="Logo">Where the rewards come from.</param>
    /// <param name="TitleId">The key of the caption.</param>
    public sealed record Data(Func<string, double> ManagersAmountFunc, Func<string, double> CurrencyAmountFunc, Sprite? Logo, string TitleId);
}
