/*
 * Puts three puppets before a studio picture, each moved by its own Visit component. A visit is a
 * cycle of twelve seconds: a new skin, a walk in from the left, a greeting, then talking or idling
 * until the next one. The visits share no state; only the place number sets them apart.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;

namespace Korvalith.Gallery;

/// <summary>Managers who walk into the studio, greet, talk and listen, three at a time.</summary>
internal sealed class ManagersPage : IGalleryPage
{
    public string Name => "managers";

    public void Build(Stage stage)
    {
        var root = KitStage.Phone(stage);
        root.Children.Add(new Node("Studio") { SizeDelta = new Vector2(1125, 2436), Components = { new Image { Sprite = stage.Sprites.Find("backgrounds/loft") } } });
        for (var i = 0; i < 3; i++)
        {
            var puppet = new Puppet { Data = PuppetLibrary.Shipped["managers"] };
            root.Children.Add(new Node($"Manager{i}") { Components = { puppet, new Visit(puppet, i) } });
        }
    }

    private sealed class Visit(Puppet puppet, int place) : Component, IUpdated
    {
        private const float Length = 12;
        private const float Speed = 300;

        /// <summary>
        /// Starts close to a full cycle, so places 0, 1 and 2 set off at about 0, 0.4 and 0.8
        /// seconds.
        /// </summary>
        private float _seconds = Length - (place * 0.4f);
        /// <summary>
        /// The first visit adds 3, so place 0 shows m1, m4, m7, m10 and then m1 again. The places
        /// never meet on a skin.
        /// </summary>
        private int _visitor = place - 3;

        public void Update(float seconds)
        {
            _seconds += seconds;
            if (_seconds >= Length)
            {
                // Subtracting instead of setting to zero keeps the remainder, so the managers stay
                // 0.4 seconds apart.
                _seconds -= Length;
                _visitor += 3;
                puppet.SetSkin($"m{(_visitor % 12) + 1}");
                puppet.Play("Walk", loops: true);
            }

            // The targets are 340, 0 and -340. The longest way, from -800 to 340, takes 3.8
            // seconds at this speed.
            var target = 340 - (340 * place);
            var x = Math.Min(target, -800 + (Speed * _seconds));
            Node.LocalPosition = new Vector3(x, -520 - (place % 2 * 90), 0);
            // Playing the greeting replaces the walk, so this branch runs once per visit.
            if (x >= target && puppet.Current is { Name: "Walk" })
            {
                puppet.Play("Hello", loops: false);
                puppet.Enqueue(place == 1 ? "Talk" : "StudioIdle1", loops: true);
            }
        }
    }
}
