/*
 * Draws a single concert as a numbered icon, with a chest above it where one is due. The panel
 * calls Initialize for the content, then Select on the current concert, and Show for the entrance.
 * Views come from a pool, so Initialize sets text, sprites, size and chest anew, and OnDespawn
 * stops both tweens and resets the icon's look.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Levels;

/// <summary>One concert of a tour: to come, won or lost. The last one carries the chest.</summary>
public sealed class ConcertLevelView(Label number, Image icon, Image chest) : BasePoolable
{
    private const float Duration = 0.375f;
    private const float Overshoot = 3;
    /// <summary>
    /// Seconds for one way of the blink. Brighter and back takes 0.7.
    /// </summary>
    private const float BlinkTime = 0.35f;

    private ViewConfig _viewConfig = null!;
    private SpriteResourcesService _sprites = null!;
    private Tween? _entrance;
    /// <summary>
    /// Loops without end, so it runs until OnDespawn kills it.
    /// </summary>
    private Tween? _blink;

    [Inject]
    public void Construct(ViewConfig viewConfig, SpriteResourcesService sprites) => (_viewConfig, _sprites) = (viewConfig, sprites);

    /// <param name="level">The concert, counted from 0.</param>
    /// <param name="active">Whether it was played.</param>
    /// <param name="last">Whether it ends the tour.</param>
    /// <param name="fail">Whether it was just lost.</param>
    /// <param name="isCurrent">Whether it was just played.</param>
    /// <param name="chestId">What it brings, if anything.</param>
    public void Initialize(int level, bool active, bool last, bool fail, bool isCurrent, string? chestId)
    {
        // Levels count from 0 but players count from 1: level 4 reads "5".
        number.Text = (level + 1).ToString(null, null);
        // The arms for a lost concert must stand before those for a played one, because a concert
        // just lost is also active. So (false, true, true) gives the failed sprite, not the passed
        // one.
        icon.Sprite = (last, fail, active) switch
        {
            (false, true, _) => _viewConfig.ConcertLevel_Failed,
            (false, _, true) => _viewConfig.ConcertLevel_Passed,
            (false, _, _) => _viewConfig.ConcertLevel_Empty,
            (true, true, _) => _viewConfig.ConcertLevel_LastFailed,
            (true, _, true) => _viewConfig.ConcertLevel_LastPassed,
            (true, _, _) => _viewConfig.ConcertLevel_LastEmpty,
        };
        // Set in both cases, as a pooled view may still have the size of its previous use.
        Node.SizeDelta = last ? new(160, 100) : new(130, 75);
        chest.Sprite = string.IsNullOrEmpty(chestId) ? null : _sprites.GetRewardSprite(RewardTypes.Lootbox, chestId);
        // The chest shows on the current concert and on those to come. Concerts before the current
        // one don't show theirs, and neither does a view without a sprite for it.
        chest.Node.SetActive(chest.Sprite is not null && (isCurrent || !active));
    }

    public void Show(float delay)
    {
        Node.SetActive(true);
        // Starts squashed and stays so during the delay, as the node is already active. The easing
        // then takes it a little beyond full size before it settles at 1.
        Node.LocalScale = new(0.7f, 0.3f, 1);
        _entrance = Node.ScaleTo(1, Duration).SetEase(Ease.OutBack, Overshoot).SetDelay(delay);
    }

    public void Hide()
    {
        // Stops an entrance that is still waiting or running, so that it doesn't go on scaling a
        // hidden node.
        _entrance?.Kill();
        Node.SetActive(false);
    }

    /// <summary>Blinks from now on.</summary>
    public void Select() => _blink = Tweens.Float(
        icon, () => 0, value => icon.Look = new Look(0, _viewConfig.ButtonSettings.MaterialBlink.Brighten * value), 1, BlinkTime).SetLoops(-1, LoopKind.Yoyo);

    /// <summary>
    /// Hides the chest, not the level's icon. The panel calls it once the chest has been handed to
    /// the transition.
    /// </summary>
    public void HideIcon() => chest.Node.SetActive(false);

    public override void OnDespawn(Node? parent)
    {
        base.OnDespawn(parent);
        // The tweens must end before the look is reset. A blink still running would write its own
        // look over the normal one.
        _entrance?.Kill();
        _blink?.Kill();
        icon.Look = Look.Normal;
    }

    [Template]
    private static Node Template()
    {
        var icon = Kit.Picture("ui/level_empty").Fill().Out(out Image picture);
        var chest = Kit.Icon(size: 130).Center(0, 96).Out(out Image chestPicture);
        var number = Kit.Value(TextLook.Number).Sized(130, 54).Center(0, -78).Out(out Label text);
        return new Node("Level").Sized(130, 75).With(new ConcertLevelView(text, picture, chestPicture)).Holding(icon, number, chest);
    }
}
