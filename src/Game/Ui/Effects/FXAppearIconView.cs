/*
 * Lays two copies of an icon over each other and plays them as one sequence, whose end sends the
 * effect back to its pool. Initialize sets position, size, sprite, colour and scale anew, as a
 * pooled instance still has the state in which its last animation ended.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A reward's icon that lights up and is gone.</summary>
public sealed class FXAppearIconView(Image iconLight, Image iconBasic) : BaseEffect
{
    private const float Growth = 2.5f;
    private const float Offset = 200;
    private const float Height = 0.75f;

    public override FXType Type => FXType.FXCollectRewardAppear;

    /// <param name="startPosition">Without one, somewhere in the upper half of the screen.</param>
    /// <param name="icon">What lights up.</param>
    /// <param name="size">Its size at first.</param>
    /// <param name="stayTime">How long it is seen.</param>
    public void Initialize(Vector3? startPosition, Sprite? icon, Vector2 size, float stayTime)
    {
        // Stays hidden until the sequence makes its first call.
        Node.SetActive(false);
        Node.WorldPosition = startPosition ?? AnyPlace();
        Flatten(Node);
        Node.Size = size;
        foreach (var image in new[] { iconLight, iconBasic })
        {
            image.Sprite = icon;
            image.Color = Color.White;
            image.Node.LocalScale = Vector3.One;
        }

        // With a stayTime of 2, the basic icon is gone after 1 second, while the light one grows
        // to 2.5 times its size and fades over both.
        Animate()
            .Call(() => Node.SetActive(true))
            .Append(iconBasic.FadeTo(0, stayTime / 2))
            .Join(iconLight.Node.ScaleTo(Growth, stayTime))
            .Join(iconLight.FadeTo(0, stayTime));
    }

    private Vector3 AnyPlace()
    {
        var screen = Stage.Screen;
        // On a screen of 1000 by 2000, x falls between 300 and 700 and y between 1300 and 1700.
        return screen.ToWorld(new Vector2((screen.Width / 2f) + Chance.Around(0, Offset), (screen.Height * Height) + Chance.Around(0, Offset)));
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Icon")
        .Holding(Kit.Icon().Fill().Out(out Image light), Kit.Icon().Fill().Out(out Image basic))
        .With(new FXAppearIconView(light, basic));
}
