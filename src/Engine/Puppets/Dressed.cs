/*
 * Resolves an attachment into a sprite, a rectangle centred on the origin and a matrix onto the
 * bone, or into null when there is no attachment or its sprite isn't found.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Puppets;

/// <summary>What a slot shows at present: a picture and where it lies on the bone.</summary>
internal readonly record struct Dressed(Sprite Sprite, Rect Target, Matrix3x2 Place)
{
    public static Dressed? Of(AttachmentData? attachment, ISpriteSource sprites)
    {
        if (attachment is null || sprites.Find(attachment.Sprite) is not { } sprite)
        {
            return null;
        }

        // The width alone decides: at 0 the attachment's height is ignored too.
        var size = attachment.Width > 0 ? new Vector2(attachment.Width, attachment.Height) : sprite.Size;
        var place = Matrix3x2.CreateRotation(attachment.Angle * MathF.PI / 180);
        // Set after the rotation, so the picture turns about its own centre.
        place.Translation = new Vector2(attachment.X, attachment.Y);
        return new Dressed(sprite, new Rect(-size / 2, size), place);
    }
}
