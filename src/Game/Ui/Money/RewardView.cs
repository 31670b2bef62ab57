/*
 * Fills a pooled row with the icon, amount and label of one gain, using the fields that Build has
 * set.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Money;

/// <summary>A row that says what was gained and for what.</summary>
public sealed partial class RewardView : BasePoolable
{
    private Image _icon = null!;
    private Label _gainText = null!;
    private LocalizationText _labelTextLocalization = null!;

    /// <summary>
    /// Writes all three parts each time, a null icon included, so nothing of the previous gain
    /// stays.
    /// </summary>
    public void UpdateView(Sprite? itemIcon, CurrencyType currencyType, Currency gain, string label)
    {
        _icon.Sprite = itemIcon;
        _gainText.Text = gain.ToAbbreviation(currencyType);
        _labelTextLocalization.Id = label;
    }
}
