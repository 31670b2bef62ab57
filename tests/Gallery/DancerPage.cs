/*
 * Puts three dancers on a stage and changes their clothes as time passes. Each puppet shares its
 * node with a Wardrobe, which counts the seconds in Update and picks new skins when a bar is over.
 * The dancer's number chooses the dance, shifts the moment of the change and varies the clothes.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>Avatars on stage, in new clothes every bar.</summary>
internal sealed class DancerPage : IGalleryPage
{
    private static readonly string[] Dances = ["Dance1", "Dance2", "Dance3"];
    private static readonly Vector2 StageSize = new(1125, 2436);

    public string Name => "dancer";

    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        root.Children.Add(new Node("Stage") { SizeDelta = StageSize, Components = { new Image { Sprite = stage.Sprites.Find("backgrounds/club_back") } } });
        Add(root, "female", "White", new Vector2(-350, -400), 0);
        Add(root, "male", "Black", new Vector2(350, -400), 1);
        Add(root, "female", "Black", new Vector2(0, -470), 2);
    }

    private static void Add(Node root, string figure, string skin, Vector2 feet, int number)
    {
        var data = PuppetLibrary.Shipped[figure];
        var puppet = new Puppet { Data = data };
        root.Children.Add(new Node(figure) { LocalPosition = new Vector3(feet, 0), Components = { puppet, new Wardrobe(puppet, skin, number) } });
        // The number is an index into the dances, so it must stay between 0 and 2.
        puppet.Play(Dances[number], loops: true);
    }

    private sealed class Wardrobe(Puppet puppet, string skin, int number) : Component, IUpdated
    {
        private const float Bar = 2;

        /// <summary>
        /// A head start of half a second per number keeps the dancers from changing together:
        /// number 2 begins at 1 and changes after one second.
        /// </summary>
        private float _seconds = number * 0.5f;
        /// <summary>
        /// No look has this number, so the first update dresses the puppet.
        /// </summary>
        private int _worn = -1;

        public void Update(float seconds)
        {
            _seconds += seconds;
            if ((int)(_seconds / Bar) is var look && look != _worn)
            {
                // Must be set before the picks, which read it.
                _worn = look;
                puppet.SetSkin($"SkinType/{skin}", Pick("LowerBody"), Pick("UpperBody"), Pick("Head"), Pick("Accessory"));
            }
        }

        private string Pick(string slot)
        {
            var choice = puppet.Data.Skins.Keys.Where(name => name.StartsWith(slot, StringComparison.Ordinal)).ToList();
            // With look 1, number 2 and 8 choices this is (3 + 10) % 8 = 5. A slot without skins
            // would divide by zero.
            return choice[((_worn * 3) + (number * 5)) % choice.Count];
        }
    }
}
