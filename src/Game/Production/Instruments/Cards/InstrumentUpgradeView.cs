/*
 * Fills one list row that sums up a kind of bonus: its icon, title, running total and the level
 * that adds to it next. The template builds the nodes and hands the changing ones to the view, and
 * Initialize then writes the data into them. Since the view comes from a pool, Initialize sets
 * both holders and the icon's visibility on each call, so little of the previous bonus can linger.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>One kind of bonus of an instrument: what it has come to, and the level that adds to it.</summary>
public sealed class InstrumentUpgradeView : BasePoolable
{
    private const string Zero = "Zero";

    private InstrumentSettingsRegistry _instruments = null!;
    private InstrumentBonusTable _bonuses = null!;
    private Image _icon = null!;
    private LocalizationText _title = null!;
    private LocalizationText _description = null!;
    private LocalizationText _next = null!;
    private Node _unlockHolder = null!;
    private Node _unlockedHolder = null!;

    [Inject]
    public void Construct(InstrumentSettingsRegistry instruments, InstrumentBonusTable bonuses) => (_instruments, _bonuses) = (instruments, bonuses);

    /// <param name="row">The bonus.</param>
    /// <param name="total">What the reached levels gave.</param>
    /// <param name="next">What the next one will give.</param>
    /// <param name="nextLevel">-1 when every level is reached.</param>
    public void Initialize(InstrumentBonuses row, Currency total, Currency? next, int nextLevel)
    {
        _icon.Sprite = _bonuses.GetLook(row)?.Icon;
        _icon.Node.SetActive(_icon.Sprite is not null);
        _title.Id = row.Name;
        // The first non-empty target id names the instrument in the description. Without a match
        // target stays null, and the description gets an empty string in its place.
        var target = _instruments.GetById(row.TargetIds?.FirstOrDefault(id => id.Length > 0) ?? "")?.Name;
        // A zero total switches to a separate text id, so a Description of "tapBonus" becomes
        // "tapBonusZero".
        var description = total.IsZero() ? row.Description + Zero : row.Description;
        var value = GameDataHelper.GetDeltaBonusValueString(row, total);
        // In the translated text {0} is the formatted total and {1} the translated target name.
        // Both lookups go through the service passed to the lambda, not through strings fixed
        // here.
        _description.SetCustom(texts => string.Format(null, texts.GetText(description), value, target is null ? "" : texts.GetText(target)));
        _unlockedHolder.SetActive(next is null);
        _unlockHolder.SetActive(next is not null);
        if (next is { } amount)
        {
            // nextLevel is read only in this branch, so the -1 for a finished bonus is not shown
            // as long as the caller passes next as null with it.
            _next.SetFormat("nextBonusOnLevel", GameDataHelper.GetDeltaBonusValueString(row, amount) + Suffix(row), nextLevel);
        }
    }

    /// <summary>
    /// Picks the unit after the amount. An IncomeMultiplier on Instruments has none, while the same
    /// type on AllManagers falls through to "%".
    /// </summary>
    private static string Suffix(InstrumentBonuses row) => (row.Bonus.BonusType, row.UpgradeCategory) switch
    {
        (BonusTypes.IncomeTapMultiplier, _) or (BonusTypes.IncomeMultiplier, UpgradeCategories.Instruments) => "",
        _ => "%",
    };

    [Template]
    private static Node Template()
    {
        var view = new InstrumentUpgradeView();
        view._unlockHolder = Kit.Picture("ui/rounded", Palette.Ink.WithAlpha(0.5f)).Sized(250, 110).Right(24, 4)
            .Holding(Kit.Text(TextLook.SmallNumber, wrap: true).Fill(14, 6, 14, 6).Out(out view._next));
        view._unlockedHolder = Kit.Icon("ui/check", 96).Right(90, 4);
        return Kit.ListRow(190).With(view).Holding(
            Kit.Icon(size: 110).Left(28, 4).Out(out view._icon),
            Kit.Text(TextLook.Name.Left).Fill(166, 116, 296, 22).Out(out view._title),
            Kit.Text(TextLook.Body.Left, wrap: true).Fill(166, 26, 296, 78).Out(out view._description),
            view._unlockHolder,
            view._unlockedHolder);
    }
}
