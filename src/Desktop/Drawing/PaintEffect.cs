using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// The one shader of the program. It reads any of four textures, so that letters and pictures share a draw call, applies the look
/// (grey, lighten, darken) and fades by the mask that lies over the whole screen. The quick form, for a single texture without a mask,
/// spares machines without a graphics card most of the work.
/// </summary>
internal sealed class PaintEffect : Effect
{
    public const int Slots = 4;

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

    private const string PixelShader = """
        #ifdef GL_ES
        precision mediump float;
        #endif
        uniform sampler2D page0;
        uniform sampler2D page1;
        uniform sampler2D page2;
        uniform sampler2D page3;
        uniform sampler2D mask;
        varying vec4 vPlace;
        varying vec4 vTint;
        varying vec4 vLook;
        void main()
        {
            vec4 c;
        #ifdef QUICK
            c = texture2D(page0, vPlace.xy);
        #else
            if (vLook.w < 0.17) c = texture2D(page0, vPlace.xy);
            else if (vLook.w < 0.5) c = texture2D(page1, vPlace.xy);
            else if (vLook.w < 0.83) c = texture2D(page2, vPlace.xy);
            else c = texture2D(page3, vPlace.xy);
            c *= texture2D(mask, vPlace.zw).a;
        #endif
            c *= vTint;
            float grey = dot(c.rgb, vec3(0.3, 0.59, 0.11));
            c.rgb = mix(c.rgb, vec3(grey), vLook.x);
            c.rgb = mix(c.rgb, vec3(c.a), vLook.y) * (1.0 - vLook.z);
            gl_FragColor = c;
        }
        """;

    private static readonly string[] TextureNames = ["page0", "page1", "page2", "page3", "mask"];

    private static readonly (string Name, VertexElementUsage Usage, byte Index)[] Attributes =
    [
        ("corner", VertexElementUsage.Position, 0),
        ("place", VertexElementUsage.TextureCoordinate, 0),
        ("tint", VertexElementUsage.Color, 0),
        ("look", VertexElementUsage.Color, 1),
    ];

    public PaintEffect(GraphicsDevice device, bool quick)
        : base(device, ShaderFile.Pack(VertexShader, quick ? $"#define QUICK\n{PixelShader}" : PixelShader, Attributes, quick ? TextureNames[..1] : TextureNames))
    {
    }

    public void Begin(ReadOnlySpan<Texture2D> pages, Texture2D mask)
    {
        for (var slot = 0; slot < Parameters.Count; slot++)
        {
            Parameters[slot].SetValue(slot == Slots ? mask : pages[Math.Min(slot, pages.Length - 1)]);
        }

        CurrentTechnique.Passes[0].Apply();
    }
}
