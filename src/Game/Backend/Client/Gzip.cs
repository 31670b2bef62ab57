using System.IO.Compression;
using System.Text;

namespace Korvalith.Game.Backend.Client;

/// <summary>The packing of the progress document on its way to and from the backend.</summary>
public static class Gzip
{
    public static byte[] Pack(byte[] content)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal))
        {
            gzip.Write(content);
        }

        return packed.ToArray();
    }

    public static async Task<string> UnpackTextAsync(Stream packed, CancellationToken cancellation)
    {
        await using var gzip = new GZipStream(packed, CompressionMode.Decompress, leaveOpen: true);
        using var reader = new StreamReader(gzip, Encoding.UTF8);
        return await reader.ReadToEndAsync(cancellation);
    }
}
