using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Wraps OpenGL shaders in the container that <see cref="Effect"/> loads. The library's own compiler for it runs on Windows only,
/// and all it adds for OpenGL is this envelope.
/// </summary>
internal static class ShaderFile
{
    private const byte Version = 11;
    private const byte ObjectParameter = 3;
    private const byte TextureParameter = 7;

    /// <param name="vertexShader">Reads its attributes by the names given with <paramref name="attributes"/>.</param>
    /// <param name="pixelShader">Reads its textures by the names given with <paramref name="textures"/>, which are also the effect's parameters.</param>
    public static byte[] Pack(string vertexShader, string pixelShader, (string Name, VertexElementUsage Usage, byte Index)[] attributes, string[] textures)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write("MGFX"u8);
        file.Write(Version);
        file.Write((byte)0);
        file.Write(HashCode.Combine(vertexShader, pixelShader));
        file.Write(0);

        file.Write(2);
        WriteShader(file, isVertex: false, pixelShader);
        file.Write((byte)textures.Length);
        for (byte slot = 0; slot < textures.Length; slot++)
        {
            file.Write([0, slot, slot, 0]);
            file.Write(textures[slot]);
            file.Write(slot);
        }

        file.Write([0, 0]);
        WriteShader(file, isVertex: true, vertexShader);
        file.Write([0, 0, (byte)attributes.Length]);
        foreach (var (name, usage, index) in attributes)
        {
            file.Write(name);
            file.Write([(byte)usage, index, 0, 0]);
        }

        file.Write(textures.Length);
        foreach (var name in textures)
        {
            file.Write([ObjectParameter, TextureParameter]);
            file.Write(name);
            file.Write(new byte[15]);
        }

        WriteOnlyPass(file);
        file.Write("MGFX"u8);
        return bytes.ToArray();
    }

    private static void WriteShader(BinaryWriter file, bool isVertex, string code)
    {
        var text = Encoding.ASCII.GetBytes(code);
        file.Write(isVertex);
        file.Write("paint");
        file.Write(isVertex ? "vertex" : "pixel");
        file.Write(text.Length);
        file.Write(text);
    }

    private static void WriteOnlyPass(BinaryWriter file)
    {
        file.Write(1);
        file.Write("paint");
        file.Write(0);
        file.Write(1);
        file.Write(string.Empty);
        file.Write(0);
        file.Write(1);
        file.Write(0);
        file.Write(new byte[3]);
    }
}
