using System.Globalization;

namespace Korvalith.Game.Backend.Client;

/// <summary>A downloaded progress document and the versions that came with it.</summary>
public sealed record PlayerDataContext(uint? PlayerDataMigrationVersion, uint? PlayerDataVersion, string RawPlayerData)
{
    internal static async Task<PlayerDataContext?> ReadAsync(HttpResponseMessage answer, CancellationToken cancellation)
    {
        // Some backends label the packing of the document itself, which is off by now, and some pack it once more.
        var body = await answer.Content.ReadAsByteArrayAsync(cancellation);
        var isUnpacked = answer.Content.Headers.ContentEncoding.Contains(Gzip.Label) && body is not [0x1F, 0x8B, ..];
        return new PlayerDataContext(
            Version(answer, "X-Player-Data-Migration-Version"),
            Version(answer, "X-Profile-Version"),
            isUnpacked ? await answer.Content.ReadAsStringAsync(cancellation) : await Gzip.UnpackTextAsync(new MemoryStream(body), cancellation));
    }

    private static uint? Version(HttpResponseMessage answer, string header) =>
        answer.Headers.TryGetValues(header, out var values) ? uint.Parse(values.First(), CultureInfo.InvariantCulture) : null;
}
