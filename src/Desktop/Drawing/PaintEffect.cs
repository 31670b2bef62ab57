/*
 * Builds a shader variant from shared source and binds its textures. The constructor puts the
 * defines for look and mask before the pixel shader, so that a variant contains only the steps it
 * needs. Batch then chooses one per layer and calls Begin just before drawing.
 */
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// The one shader of the program. Where there are any, it applies the look (grey, lighten, darken) and the mask that lies over the whole
/// screen: without a graphics card, what isn't asked of a pixel is time saved.
/// </summary>
internal sealed class PaintEffect : Effect
{
    /// <summary>
    /// Serves as sampler slot, as parameter index and as the number of textures without a mask.
    /// </summary>
    public const int MaskSlot = 1;

    /// <summary>
    /// Corners arrive in device coordinates, from which the place in the mask follows: (-1, 1)
    /// becomes (0, 0), the left top.
    /// </summary>
    private const string VertexShader = """
        #ifdef GL_ES
        precision highp float;
        #endif
        uniform vec4 posFixup;
        attribute vec4 corner;
        attribute vec4 place;
        attribute vec4 tint;
        attribute vec4 look;
        varying vec4 vPlace;
        varying vec4 vTint;
        varying vec4 vLook;
        void main()
        {
            gl_Position = vec4(corner.xy, 0.0, 1.0);
            vPlace = vec4(place.xy, corner.x * 0.5 + 0.5, 0.5 - corner.y * 0.5);
            vTint = tint;
            vLook = look;
            gl_Position.y = gl_Position.y * posFixup.y;
            gl_Position.xy += posFixup.zw * gl_Position.ww;
        }
        """;

    /// <summary>
    /// Colours are premultiplied, so white is the pixel's own alpha: (0.5, 0, 0, 0.5) fully
    /// lightened becomes 0.5 throughout.
    /// </summary>
    private const string PixelShader = """
        #ifdef GL_ES
        precision mediump float;
        #endif
        uniform sampler2D page;
        uniform sampler2D mask;
        varying vec4 vPlace;
        varying vec4 vTint;
        varying vec4 vLook;
        void main()
        {
            vec4 c = texture2D(page, vPlace.xy) * vTint;
        #ifdef MASKED
            c *= texture2D(mask, vPlace.zw).a;
        #endif
        #ifdef DRESSED
            float grey = dot(c.rgb, vec3(0.3, 0.59, 0.11));
            c.rgb = mix(c.rgb, vec3(grey), vLook.x);
            c.rgb = mix(c.rgb, vec3(c.a), vLook.y) * (1.0 - vLook.z);
        #endif
            gl_FragColor = c;
        }
        """;

    private static readonly string[] TextureNames = ["page", "mask"];

    /// <summary>
    /// Usage and index must match the elements of PaintVertex, the names those in the vertex
    /// shader.
    /// </summary>
    private static readonly (string Name, VertexElementUsage Usage, byte Index)[] Attributes =
    [
        ("corner", VertexElementUsage.Position, 0),
        ("place", VertexElementUsage.TextureCoordinate, 0),
        ("tint", VertexElementUsage.Color, 0),
        ("look", VertexElementUsage.Color, 1),
    ];

    public PaintEffect(GraphicsDevice device, bool dressed, bool masked)
        : base(device, ShaderFile.Pack(
            VertexShader,
            (dressed ? "#define DRESSED\n" : "") + (masked ? "#define MASKED\n" : "") + PixelShader,
            Attributes,
            masked ? TextureNames : TextureNames[..MaskSlot]))
    {
    }

    /// <summary>
    /// Give a mask only to a masked variant; the others have no such texture. Apply comes last, as
    /// it passes on the values set before.
    /// </summary>
    public void Begin(Texture2D page, Texture2D? mask)
    {
        Parameters[0].SetValue(page);
        if (mask is not null)
        {
            Parameters[MaskSlot].SetValue(mask);
        }

        CurrentTechnique.Passes[0].Apply();
    }
}
