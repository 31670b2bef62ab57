using System.Globalization;

namespace Korvalith.Game.Backend.Client;

/// <summary>A downloaded progress document and the versions that came with it.</summary>
public sealed record PlayerDataContext(uint? PlayerDataMigrationVersion, uint? PlayerDataVersion, string RawPlayerData)
{
    internal static async Task<PlayerDataContext?> ReadAsync(HttpResponseMessage answer, CancellationToken cancellation)
    {
        await using var body = await answer.Content.ReadAsStreamAsync(cancellation);
        return new PlayerDataContext(
            Version(answer, "X-Player-Data-Migration-Version"),
            Version(answer, "X-Profile-Version"),
            await Gzip.UnpackTextAsync(body, cancellation));
    }

    private static uint? Version(HttpResponseMessage answer, string header) =>
        answer.Headers.TryGetValues(header, out var values) ? uint.Parse(values.First(), CultureInfo.InvariantCulture) : null;
}
