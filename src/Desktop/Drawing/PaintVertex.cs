using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>A corner as the shader reads it: colours are premultiplied, the look's last byte says which texture is meant.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct PaintVertex : IVertexType
{
    public Vector2 Position;
    public Vector2 Texture;
    public uint Color;
    public uint Look;

    private static readonly VertexDeclaration Layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    readonly VertexDeclaration IVertexType.VertexDeclaration => Layout;
}
