/*
 * Builds a concert out of puppets: a backdrop, the lights, three musicians and the crowd, added in
 * that order from back to front. Add makes a single figure from shipped data, dresses it and loops
 * its animation. The fans are not puppets of their own but rows of one Crowd component.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>A concert: the band, the lights and sixty fans.</summary>
internal sealed class CrowdPage : IGalleryPage
{
    public string Name => "crowd";

    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        root.Children.Add(new Node("Stage") { SizeDelta = new Vector2(1125, 2436), Components = { new Image { Sprite = stage.Sprites.Find("backgrounds/club_back") } } });
        Add(root, "stageLights", new Vector2(0, -390), 1, "Dance1", "Club");
        // A figure is dressed from several skins at once, one each for body, clothes and prop; the
        // names must exist in that figure's data.
        Add(root, "male", new Vector2(-360, -330), 0.9f, "Play Keys", "SkinType/Black", "LowerBody/jeans_Black", "UpperBody/hawaiianShirt_Pink", "Head/beanie_Teal", "Prop/keyboard");
        Add(root, "male", new Vector2(360, -330), 0.9f, "Play Guitar", "SkinType/White", "LowerBody/joggers_Red", "UpperBody/leatherJacket_Black", "Accessory/sunglasses_Gold", "Prop/electric_guitar");
        Add(root, "female", new Vector2(0, -430), 1, "Sing", "SkinType/Black", "LowerBody/skirt_Pink", "UpperBody/suit_White", "Prop/microphone");
        // The rows add up to 14 + 13 + 12 + 11 + 10 = 60 fans.
        var crowd = new Crowd { Data = PuppetLibrary.Shipped["fan"], Rows = [14, 13, 12, 11, 10], Light = Color.Hex("FF9CCB") };
        root.Children.Add(new Node("Crowd") { LocalPosition = new Vector3(0, -870, 0), Components = { crowd } });
        crowd.Play("Dance1");
    }

    private static void Add(Node root, string figure, Vector2 feet, float scale, string animation, params string[] skins)
    {
        // The data is set at creation because the skins and the animation are then chosen from it
        // by name.
        var puppet = new Puppet { Data = PuppetLibrary.Shipped[figure] };
        root.Children.Add(new Node(figure) { LocalPosition = new Vector3(feet, 0), LocalScale = new Vector3(scale), Components = { puppet } });
        puppet.SetSkin(skins);
        puppet.Play(animation, loops: true);
    }
}
