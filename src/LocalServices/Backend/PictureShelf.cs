/*
 * Stores one picture for each pair of board and account. KeepAsync files an upload under the
 * sender's own account, while Show takes the account from the query, so players can see each
 * other's pictures. Both get the place from PathOf and meet at the same file only if board and
 * account match exactly.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Korvalith.LocalServices.Backend;

/// <summary>Keeps the picture that each account shows on a board.</summary>
internal sealed class PictureShelf(string folder, SealedFile files)
{
    /// <summary>
    /// The first bytes of PNG and JPEG files. A picture is accepted on these alone; the rest of it
    /// is not decoded.
    /// </summary>
    private static readonly byte[][] Formats = [[0x89, (byte)'P', (byte)'N', (byte)'G'], [0xFF, 0xD8, 0xFF]];

    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/v1/Leaderboard/UploadImage"] = Route.Post(KeepAsync),
        ["/api/v1/Leaderboard/DownloadImage"] = Route.Get(Show),
    };

    private async Task<HttpResponseMessage> KeepAsync(BackendRequest request)
    {
        var form = await request.FormAsync();
        if (!form.TryGetValue("file", out var picture) || !form.TryGetValue("leaderboardName", out var board) || !Array.Exists(Formats, start => picture.AsSpan().StartsWith(start)))
        {
            return Reply.Refuse(HttpStatusCode.BadRequest, "Neither a PNG nor a JPEG picture");
        }

        files.Write(PathOf(Encoding.UTF8.GetString(board), request.Account), picture);
        return Reply.Done();
    }

    private HttpResponseMessage Show(BackendRequest request) =>
        files.Read(PathOf(request.Query("leaderboardName"), request.Query("accountId"))) is { } picture
            ? Reply.Bytes(picture)
            : Reply.Refuse(HttpStatusCode.NotFound, "No picture");

    // Both names come from outside and must not choose a place on the disk.
    private string PathOf(string board, string account) =>
        Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{board}\n{account}"))) + ".picture");
}
