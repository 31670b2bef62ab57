/*
 * Fills one pooled row of the bonus list, either as a bonus in force or as one that still waits
 * for a level. The template builds the nodes and hands the parts to the private fields, after
 * which one of the two Initialize methods sets what differs and leaves the rest to Show. Since a
 * row may have served the other case before, Show sets the visibility of both the icon and the
 * level text each time.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Bonuses.List;

/// <summary>A bonus that is in force, or the level that it waits for.</summary>
public sealed class BonusView : BasePoolable
{
    private const string LevelKey = "level";

    private readonly Color _unlockedColor = new(165 / 255f, 212 / 255f, 212 / 255f);
    private readonly Color _lockedColor = new(186 / 255f, 215 / 255f, 252 / 255f);
    private LocalizationText _unlockLevelTextLocalization = null!;
    private LocalizationText _descriptionTextLocalization = null!;
    private Image _bonusIcon = null!;
    private Image _bonusBack = null!;

    public void InitializeUnlocked(Sprite? bonusIcon, string descriptionLocalizationId, double value)
    {
        // Has to come before Show, which looks at the sprite to decide whether the icon is seen.
        // Null hides it.
        _bonusIcon.Sprite = bonusIcon;
        Show(_unlockedColor, isUnlocked: true, descriptionLocalizationId, value);
    }

    public void InitializeLocked(int unlockLevel, string descriptionLocalizationId, double value)
    {
        // The icon's sprite may stay from an earlier use, because Show hides the icon of a locked
        // row in any case.
        _unlockLevelTextLocalization.SetFormat(LevelKey, unlockLevel);
        Show(_lockedColor, isUnlocked: false, descriptionLocalizationId, value);
    }

    private void Show(Color back, bool isUnlocked, string description, double value)
    {
        _bonusBack.Color = back;
        _descriptionTextLocalization.SetFormat(description, value.ToShortNumber());
        _bonusIcon.Node.SetActive(isUnlocked && _bonusIcon.Sprite is not null);
        _unlockLevelTextLocalization.Node.SetActive(!isUnlocked);
    }

    [Template]
    private static Node Template()
    {
        var view = new BonusView();
        return Kit.ListRow(78, Surface.Inset).Out(out view._bonusBack).With(view).Holding(
            Kit.Text(TextLook.Name.Left.Sized(38)).Fill(30, 8, 300, 10).Out(out view._descriptionTextLocalization),
            Kit.Icon(size: 60).Right(30, 2).Out(out view._bonusIcon),
            Kit.Text(TextLook.Note.Right).Fill(560, 8, 30, 10).Out(out view._unlockLevelTextLocalization));
    }
}
