/*
 * Shows a manager's picture, profession, motto and rarity on a background that fits the rarity.
 * Build makes the part and leaves room for a node of the caller's own, Show fills it by manager
 * id, and Celebrate adds a short leap and stars. Pictures and texts are found under keys made from
 * the id, so a new manager needs matching entries.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>A manager in person, with what there is to say about him.</summary>
public sealed class ManagerPortraitView : Component
{
    /// <summary>
    /// Windows use this to place what follows below the portrait.
    /// </summary>
    public const float Height = 560;

    private SpriteResourcesService _sprites = null!;
    private ViewConfig _viewConfig = null!;
    private ManagerSettingsRegistry _table = null!;
    private Image _back = null!;
    private Image _icon = null!;
    private Image _rarityMark = null!;
    private LocalizationText _profession = null!;
    private LocalizationText _motto = null!;
    private LocalizationText _rarity = null!;
    private Particles _stars = null!;
    /// <summary>
    /// The latest leap, kept so that the next one can finish it first. Null until the first
    /// Celebrate.
    /// </summary>
    private Tween? _leap;

    [Inject]
    public void Construct(SpriteResourcesService sprites, ViewConfig viewConfig, ManagerSettingsRegistry table) =>
        (_sprites, _viewConfig, _table) = (sprites, viewConfig, table);

    /// <param name="managerId">Who.</param>
    /// <param name="saying">Said in place of the motto.</param>
    public void Show(string managerId, string? saying = null)
    {
        // Null when the table doesn't know the manager. The interpolated rarity key below is then
        // just "Manager", as null writes nothing.
        var rarity = _table.GetById(managerId)?.RarityType;
        _icon.Sprite = _sprites.GetSprite($"ManagersStudio/{managerId}");
        _back.Sprite = _viewConfig.ManagerRarityFullBackgrounds.Of(rarity);
        _rarityMark.Sprite = _viewConfig.ManagerRarityMini.Of(rarity);
        _profession.Id = $"{managerId}Profession";
        // Both sides are text keys, so a saying has to be a key such as "maxLevelReached" and not
        // the finished sentence.
        _motto.Id = saying ?? $"{managerId}Motto";
        _rarity.Id = $"{rarity}Manager";
    }

    public void Celebrate()
    {
        // Ends a leap that is still running, so that two tweens never pull at the scale of the
        // icon together when Celebrate is called twice within 0.6 seconds.
        _leap?.Complete();
        // The punch is stronger in height than in width, 0.14 against 0.06, which makes the figure
        // stretch upwards.
        _leap = _icon.Node.PunchScale(new Vector3(0.06f, 0.14f, 0), 0.6f, vibrato: 4);
        _stars.Play();
    }

    /// <param name="view">Fills the part.</param>
    /// <param name="corner">Takes a place in the lower right.</param>
    public static Node Build(out ManagerPortraitView view, Node corner)
    {
        // The stars are told not to start by themselves, which leaves them to Celebrate.
        view = new ManagerPortraitView { _stars = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false } };
        // The background is 744 high and the part only 560, so the clip keeps it from covering
        // what stands around the portrait.
        return new Node("Portrait") { Components = { new ClipRect(), view } }.AcrossTop(Height).Holding(
            Kit.Picture("Rarity/full_Common").Sized(930, 744).Center(0, 40).Out(out view._back),
            Kit.Picture("ui/shadow").Sized(330, 70).BottomLeft(60, 2),
            Kit.Icon().Sized(360, 540).BottomLeft(46, 14).Out(out view._icon),
            new Node("Stars") { Components = { view._stars } }.Sized(0, 0).BottomLeft(226, 300),
            new Node("Texts").Fill(420, 20, 24, 28).Holding(
                Kit.Text(TextLook.Heading.Left).AcrossTop(64).Out(out view._profession),
                Kit.Icon("Rarity/mark_Common", 52).TopLeft(0, 74).Out(out view._rarityMark),
                Kit.Text(TextLook.SmallNumber.Left).Sized(410, 52).TopLeft(64, 74).Out(out view._rarity),
                Kit.Panel(Surface.Cream).AcrossTop(200, 144).Holding(Kit.Text(TextLook.Body, wrap: true).Fill(28, 26, 28, 20).Out(out view._motto)),
                corner));
    }
}
