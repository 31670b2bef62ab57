/*
 * Paints a row of six stars from a count of passed milestones. SetLevel splits the count into a
 * tier and a number of lit stars, gives the lit ones the look of that tier and the rest that of
 * the tier before, and blinks those that changed unless effects are off.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Six stars for the milestones of an instrument. A full row starts over in the colour of the next tier.</summary>
public sealed class TierStarsView(Image[] icons) : Component
{
    public const int StarsCount = 6;

    private const float BlinkTime = 0.2f;
    private const float BlinkScale = 0.2f;

    /// <summary>
    /// The last blink of each star, kept so that a new one can finish it first.
    /// </summary>
    private readonly Tween?[] _fx = new Tween?[StarsCount];
    private ViewConfig _viewConfig = null!;

    [Inject]
    public void Construct(ViewConfig viewConfig) => _viewConfig = viewConfig;

    public void SetZeroLevel() => SetLevel(0, false);

    public void SetLevel(int bonusesCount, bool dontUseFx)
    {
        if (icons.Length != StarsCount)
        {
            PlatformLog.Warning("sprites initialization failed!");
            return;
        }

        var tiers = _viewConfig.InstrumentBonusTiers;
        // A count of 8 gives tier 2 with 2 stars lit. A count of 6 gives tier 2 with none lit, so
        // the whole row wears tier 1.
        var (tier, lit) = ((bonusesCount / StarsCount) + 1, bonusesCount % StarsCount);
        // Past the last full row no further tier exists: with 5 tiers, 24 would ask for tier 5 and
        // gets tier 4 fully lit instead.
        if (lit == 0 && tier >= tiers.Length)
        {
            (tier, lit) = (tiers.Length - 1, StarsCount);
        }

        var current = Array.Find(tiers, row => row.Tier == tier);
        var previous = Array.Find(tiers, row => row.Tier + 1 == tier) ?? tiers.FirstOrDefault();
        if (current is null || previous is null)
        {
            return;
        }

        for (var i = 0; i < StarsCount; i++)
        {
            // Paint stands first in the condition because it must run for every star, even those
            // that don't blink.
            if (Paint(icons[i], i < lit ? current : previous) && i < lit && !dontUseFx)
            {
                _fx[i]?.Complete();
                _fx[i] = Blink(icons[i]);
            }
        }
    }

    /// <summary>Swells and turns white, and back.</summary>
    private static Tween Blink(Image star)
    {
        // Two loops of 0.1 seconds, out and back, leave the star at its normal look and scale.
        return Tweens.Float(star, () => 0, Show, 1, BlinkTime / 2).SetLoops(2, LoopKind.Yoyo);

        void Show(float light) => (star.Look, star.Node.LocalScale) = (new Look(0, light), new Vector3(1 + (BlinkScale * light)));
    }

    /// <returns>Whether the star looks different now.</returns>
    private static bool Paint(Image star, ViewConfig.InstrumentBonusTierInfo tier)
    {
        // A tier without an icon only tints the present sprite, while one with an icon shows it
        // untinted.
        var (sprite, color) = tier.StarIcon is null ? (star.Sprite, tier.StarColor) : (tier.StarIcon, Color.White);
        var changed = star.Sprite != sprite || star.Color != color;
        (star.Sprite, star.Color) = (sprite, color);
        return changed;
    }
}
