using System.IO.Compression;
using System.Text;

namespace Korvalith.Game.Backend.Client;

/// <summary>The packing of the progress document on its way to and from the backend.</summary>
public static class Gzip
{
    /// <summary>Names the packing in the headers of an answer.</summary>
    public const string Label = "gzip";

    private const int LongestText = 32 * 1024 * 1024;

    public static byte[] Pack(byte[] content)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
        {
            gzip.Write(content);
        }

        return packed.ToArray();
    }

    /// <exception cref="InvalidDataException">The content isn't packed, or is longer than any progress: a few bytes can unpack to more than the memory holds.</exception>
    public static async Task<string> UnpackTextAsync(Stream packed, CancellationToken cancellation)
    {
        await using var gzip = new GZipStream(packed, CompressionMode.Decompress, leaveOpen: true);
        using var text = new MemoryStream();
        var piece = new byte[64 * 1024];
        while (await gzip.ReadAsync(piece, cancellation) is > 0 and var length)
        {
            if (text.Length + length > LongestText)
            {
                throw new InvalidDataException("The packed text is too long");
            }

            text.Write(piece, 0, length);
        }

        text.Position = 0;
        using var reader = new StreamReader(text, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
