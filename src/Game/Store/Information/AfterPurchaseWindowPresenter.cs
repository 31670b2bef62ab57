/*
 * Fills a pop-up with the words, the icon and the amount of a currency the player has just gained.
 * The template builds the nodes through GainFrame and keeps the changing pieces in the view's
 * fields. Show then overwrites those pieces from its Data before the base class presents the
 * window, so nothing of an earlier purchase stays on it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Information;

/// <summary>Thanks for the purchase of a currency.</summary>
public sealed class AfterPurchaseWindowPresenter : AnimatedPopUpWithInputView<AfterPurchaseWindowPresenter.Data>
{
    private ViewConfig _viewConfig = null!;
    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private Image _icon = null!;
    private MoneyTagView _amount = null!;

    [Inject]
    public void Construct(ViewConfig viewConfig) => _viewConfig = viewConfig;

    public override void Show(Data data)
    {
        // Currency and source must both match, and the first such row wins. With none, both texts
        // get an empty key while the icon and the amount are still filled.
        var words = Array.Find(_viewConfig.AfterPurchaseElements, row => row.CurrencyType == data.Currency && row.SourceType == data.Source);
        _title.Id = words?.TitleName ?? "";
        _description.Id = words?.DescriptionName ?? "";
        _icon.Sprite = _viewConfig.GetCurrencyInfo(data.Currency)?.CaseImage;
        _amount.Init(data.Currency, data.Amount);
        base.Show(data);
    }

    [Template]
    private static Node Template()
    {
        // Made by hand because the out arguments below write into its private fields; With then
        // attaches it to the finished pop-up.
        var view = new AfterPurchaseWindowPresenter();
        return Kit.PopUp(GainFrame.Build(
            Kit.WindowTitle().Out(out view._title),
            out view._icon,
            out view._amount,
            Kit.Paragraph(TextLook.Body.Sized(42)).Sized(780, 60).Out(out view._description))).With(view);
    }

    /// <param name="Currency">What was bought.</param>
    /// <param name="Amount">How much of it the player got.</param>
    /// <param name="Source">Where; the words of thanks depend on it.</param>
    public sealed record Data(CurrencyType Currency, Currency Amount, SourceType Source);
}
