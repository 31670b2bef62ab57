/*
 * Gathers the shapes of one kind for Batch, in the order they are to be drawn. Begin empties it
 * for a new kind but keeps the arrays. Batch then asks HasRoom and Touches to choose a layer,
 * marks the shape's cells with Cover and gets space from Add; Draw sends it all.
 */
using Korvalith.Engine.Drawing;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>Triangles that the device draws in one call, and roughly where they lie.</summary>
internal sealed class Layer
{
    /// <summary>
    /// Indices are shorts: with 32768 corners the highest is 32767, the most a short holds.
    /// </summary>
    private const int MostVertices = 32768;

    /// <summary>
    /// One entry per row of the grid, one bit per column.
    /// </summary>
    private readonly ulong[] _covered = new ulong[Cells.Side];
    private PaintVertex[] _vertices = new PaintVertex[64];
    private short[] _indices = new short[96];
    private int _vertexCount;
    private int _indexCount;

    public Batch.Kind Kind { get; private set; }

    /// <summary>Every pixel of a picture falls on one of the screen.</summary>
    public bool IsExact { get; private set; }

    /// <summary>Something in it is greyed, lightened or darkened.</summary>
    public bool IsDressed { get; private set; }

    public void Begin(in Batch.Kind kind)
    {
        Kind = kind;
        (IsExact, IsDressed) = (true, false);
        _vertexCount = _indexCount = 0;
        Array.Clear(_covered);
    }

    public bool HasRoom(int vertices) => _vertexCount + vertices <= MostVertices;

    /// <summary>
    /// One inexact shape makes the whole layer inexact, and one with a look makes it dressed, since
    /// a call has one sampler and one shader.
    /// </summary>
    public Batch.Shape Add(int vertices, int indices, bool isExact, Look look)
    {
        IsExact &= isExact;
        IsDressed |= look != default;
        var (firstVertex, firstIndex) = (_vertexCount, _indexCount);
        _vertexCount += vertices;
        _indexCount += indices;
        Grow(ref _vertices, _vertexCount);
        Grow(ref _indices, _indexCount);
        return new Batch.Shape(_vertices.AsSpan(firstVertex, vertices), _indices.AsSpan(firstIndex, indices), firstVertex);
    }

    public void Cover(in Cells cells)
    {
        for (var row = cells.Top; row <= cells.Bottom; row++)
        {
            _covered[row] |= cells.Columns;
        }
    }

    public bool Touches(in Cells cells)
    {
        for (var row = cells.Top; row <= cells.Bottom; row++)
        {
            if ((_covered[row] & cells.Columns) != 0)
            {
                return true;
            }
        }

        return false;
    }

    public void Draw(GraphicsDevice device) =>
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, _vertices, 0, _vertexCount, _indices, 0, _indexCount / 3);

    /// <summary>
    /// At least doubles, so that many small shapes cause few copies.
    /// </summary>
    private static void Grow<T>(ref T[] array, int length)
    {
        if (length > array.Length)
        {
            Array.Resize(ref array, Math.Max(length, array.Length * 2));
        }
    }
}
