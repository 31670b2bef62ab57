/*
 * Sets out one puppet per skin of the chest data in two columns and starts them one after another.
 * A single counter gives both the place and the delay of a chest.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>Every kind of chest as it drops in and bursts open.</summary>
internal sealed class ChestPage : IGalleryPage
{
    public string Name => "chest";

    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        root.Children.Add(new Node("Night") { SizeDelta = new Vector2(1125, 2436), Components = { new Image { Color = Color.Hex("3B1D5A") } } });
        var data = PuppetLibrary.Shipped["chest"];
        var place = 0;
        foreach (var skin in data.Skins.Keys)
        {
            var chest = new Puppet { Data = data };
            // Places 0 and 1 share the row at 500, left and right at -260 and 260; place 2 starts
            // the next row at -120.
            root.Children.Add(new Node(skin) { LocalPosition = new Vector3(place % 2 * 520 - 260, 500 - (place / 2 * 620), 0), Components = { chest } });
            chest.SetSkin(skin);
            // A negative time holds the start back: 0, then 0.25, then 0.5 seconds. The counter
            // moves on here, after the position has used it.
            chest.Play("LootBox1_Open2", loops: false)!.Time = -0.25f * place++;
            chest.Enqueue("LootBox1_idle", loops: true);
        }
    }
}
