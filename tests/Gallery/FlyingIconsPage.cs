/*
 * Starts several reward flights and rising messages together over the studio, to be looked at in
 * mid-air. Build takes the signal bus from the studio's game, plays a moment, then fires the
 * effects without playing on, so the time that passes afterwards decides how far they have come.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Gallery;

/// <summary>Rewards on their way to the counters, and texts that rise.</summary>
internal sealed class FlyingIconsPage : IGalleryPage
{
    public string Name => "flying-icons";

    public void Build(Stage stage)
    {
        var signals = StudioPage.Show(stage).Resolve<SignalBus>();
        stage.Play(0.1);
        // Each currency gets three icons, one per array element, so twelve are sent off.
        foreach (var currency in new[] { CurrencyType.Cash, CurrencyType.Talent, CurrencyType.Prestige, CurrencyType.Hard })
        {
            signals.RunEffectManyIconCurrency([currency, currency, currency], null, FXLayer.Screen);
        }

        // Start and end are given in the root's own coordinates and turned into world positions,
        // which the effect takes.
        signals.RunEffectReward(Art.Find("Chests/epic"), 0.85f, stage.Root.ToWorld(new(-350, -500, 0)), stage.Root.ToWorld(new(350, -500, 0)), FXLayer.Screen);
        signals.RunEffectMessage(FontType.WhiteBlackOutlineGlow, FXLayer.Screen, null, "<sprite name=Cash>+1.25M", Palette.Lime, 70);
        signals.RunEffectMessage(FontType.BlueShadowGlow, FXLayer.PopUp, null, "All guitars earn 2x!", Color.White, 60, rotationType: RotationType.Positive);
        signals.RunEffectMessage(FontType.WhiteOutline, FXLayer.Screen, stage.Root.ToWorld(new(560, -300, 0)), "Code accepted", Color.White, 60);
    }
}
