/*
 * Shows the ability of a manager as one pooled bonus row with an icon, an effect time and a
 * recharge time. Build makes the nodes and fills the fields that Show writes to, so a view comes
 * from Build and has its services injected before Show is called. The row belongs to the pool, and
 * the owner of the view gives it back with Clear when the card closes.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Managers.Cards;

/// <summary>What a manager's ability does, for how long and how often.</summary>
public sealed class ManagerAbilityView : Component
{
    private readonly List<ManagerBonusView> _rows = [];
    private AbilitySettingsRegistry _abilities = null!;
    private SpriteResourcesService _sprites = null!;
    private GeneralPool _pool = null!;

    private Node _container = null!;
    private Image _icon = null!;
    private LocalizationText _cooldown = null!;
    private LocalizationText _duration = null!;

    [Inject]
    public void Construct(AbilitySettingsRegistry abilities, SpriteResourcesService sprites, GeneralPool pool) =>
        (_abilities, _sprites, _pool) = (abilities, sprites, pool);

    /// <param name="abilityId">Hidden without one.</param>
    /// <param name="manager">None for a card that isn't owned, which shows the first level.</param>
    public void Show(string? abilityId, ManagerModel? manager)
    {
        // Comes before the lookup, so that a card without an ability also gives back the row of
        // the card shown before.
        Clear();
        var ability = _abilities.GetById(abilityId);
        Node.SetActive(ability is not null);
        if (ability is not null)
        {
            var row = _pool.Spawn<ManagerBonusView>(_container);
            _rows.Add(row);
            // The row looks the ability up again by its id and takes the level from the manager,
            // or the first level when there is none.
            row.InitializeAsAbility(ability.Id, manager);
            _icon.Sprite = _sprites.GetSprite($"AbilitiesAlt/{ability.Id}");
            // The key names a sentence with a gap, and SetDuration puts the seconds into it in the
            // short time format of the player's language.
            _cooldown.SetDuration("cooldownKey", ability.RechargeSeconds);
            _duration.SetDuration("durationKey", ability.EffectDuration);
        }
    }

    /// <summary>
    /// Show calls this itself. A window also calls it on closing, since otherwise the row would
    /// stay out of the pool until the next Show.
    /// </summary>
    public void Clear() => _pool.DespawnAll(_rows);

    internal static Node Build(out ManagerAbilityView view)
    {
        view = new ManagerAbilityView();
        // The row container is kept apart from the icons and times, which stay in place while the
        // pooled row comes and goes.
        return Kit.ListRow(256, Surface.CardGold).Named("Ability").With(view).Holding(
            Kit.Icon(size: 124).Left(16, 4).Out(out view._icon),
            new Node("Description") { Components = { new ColumnLayout { Stretch = true } } }.Sized(742, 150).TopRight(16, 20).Out(out view._container),
            Kit.Icon("ui/timer", 50).BottomLeft(168, 28),
            Kit.Text(TextLook.Body.Left).Sized(270, 50).BottomLeft(226, 28).Out(out view._duration),
            Kit.Icon("ui/refresh", 50).BottomLeft(500, 28),
            Kit.Text(TextLook.Body.Left).Sized(290, 50).BottomLeft(558, 28).Out(out view._cooldown));
    }
}
