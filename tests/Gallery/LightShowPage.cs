/*
 * Stacks a studio picture, a dark shade and a puppet on the phone stage, then lines up three
 * animations on the puppet. The nodes go in from back to front, so the shade dims the studio and
 * not the lights.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>The light show of a new studio: in, once around, out.</summary>
internal sealed class LightShowPage : IGalleryPage
{
    public string Name => "light-show";

    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        var size = new Vector2(1125, 2436);
        root.Children.Add(new Node("Studio") { SizeDelta = size, Components = { new Image { Sprite = stage.Sprites.Find("backgrounds/pro_studio") } } });
        root.Children.Add(new Node("Shade") { SizeDelta = size, Components = { new Image { Color = Color.Hex("1B0F2E").WithAlpha(0.7f) } } });
        var show = new Puppet { Data = PuppetLibrary.Shipped["lightShow"] };
        root.Children.Add(new Node("Lights") { Components = { show } });
        // Play starts the first animation and each Enqueue puts one behind it. None of them loops,
        // so the show ends with the third.
        show.Play("Start_lightMusic", loops: false);
        show.Enqueue("lightMusic", loops: false);
        show.Enqueue("Finish_lightMusic", loops: false);
    }
}
