/*
 * Builds the node tree of the confirm window and ties it to the presenter. The presenter is
 * created first, because the Out calls write the texts and the button into its private fields
 * while the tree is put together. Construct and Show in the other half of the class rely on those
 * fields being filled.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.NewLabel;

public sealed partial class PrestigeConfirmWindowPresenter
{
    [Template]
    private static Node Template()
    {
        // The command exists before the tree because the same instance goes onto the button below
        // and later gets its Activated callback in Construct.
        var view = new PrestigeConfirmWindowPresenter { _reset = new PrestigeButtonCommand() };
        view._terms =
        [
            Term(Surface.CardGold, "newLabelGainTitle", "newLabelGain", Kit.Icon(CurrencyType.Prestige, 112), Kit.Icon("Abilities/speed", 112)),
            Term(Surface.CardLime, "newLabelKeepTitle", "newLabelKeep", Kit.Icon("tabs/Managers", 112), Kit.Icon("tabs/City", 112), Kit.Icon(CurrencyType.Hard, 100)),
            Term(Surface.CardGrey, "newLabelLoseTitle", "newLabelLose", Kit.Icon(CurrencyType.Cash, 112), Kit.Icon("Instruments/electric_guitar", 112), Kit.Icon("tabs/Studio", 112)),
        ];
        var total = Kit.Text(TextLook.Title.Sized(76).In(Palette.Gold)).AcrossTop(100, 130).Out(out view._textTotal);
        return Kit.PopUp(Kit.WindowFrame(
            "newLabelTitle",
            Kit.Text(TextLook.Body, "newLabelIntro", wrap: true).AcrossTop(120).Out(out view._intro),
            total,
            Kit.Column(18).AcrossTop(924, 250).Holding(view._terms),
            Kit.Button(ButtonLook.Gold, "newLabelOk").Sized(620, 160).Bottom().With(view._reset).Out(out view._okButton)).Sized(1010, 1620).Center()).With(view);
    }

    /// <summary>
    /// Three rows of 296 and two gaps of 18 make the 924 that Template gives the column, so another
    /// term or another height needs that number changed too.
    /// </summary>
    private static Node Term(Surface surface, string titleKey, string textKey, params ReadOnlySpan<Node> icons) =>
        Kit.ListRow(296, surface).Named(titleKey).Holding(
            Kit.Text(TextLook.Heading.Left, titleKey).Sized(480, 64).TopLeft(36, 34),
            Kit.Row(8).Sized(380, 116).TopRight(28, 16).Holding(icons),
            Kit.Text(TextLook.Body.Left, textKey, wrap: true).Fill(36, 30, 36, 126));
}
