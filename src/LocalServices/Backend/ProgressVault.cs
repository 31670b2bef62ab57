/*
 * Saves and loads one gzip-packed JSON document for each account. SaveAsync unpacks an upload just
 * to check it and then writes the bytes as they came; Load hands out what is stored, or a packed
 * empty object if there is nothing yet. One lock covers the files of all accounts, so a load never
 * overlaps a save.
 */
using System.IO.Compression;
using System.Text.Json;

namespace Korvalith.LocalServices.Backend;

/// <summary>Keeps each account's progress exactly as it was sent.</summary>
internal sealed class ProgressVault(string folder, SealedFile files)
{
    private readonly Lock _lock = new();

    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/Player/Save"] = Route.Post(SaveAsync),
        ["/api/Player/Load"] = Route.Get(Load),
    };

    private static byte[] EmptyProgress()
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            gzip.Write("{}"u8);
        }

        // Closing the gzip stream writes its last bytes, so the array is taken after the inner
        // using; ToArray still works on the closed MemoryStream.
        return packed.ToArray();
    }

    private static void RequireDocument(byte[] packed)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var document = JsonDocument.Parse(gzip);
        // A packed [] is valid JSON too, but is refused here.
        if (document.RootElement.ValueKind != JsonValueKind.Object)
        {
            throw new InvalidDataException("The progress is no document");
        }
    }

    private async Task<HttpResponseMessage> SaveAsync(BackendRequest request)
    {
        var form = await request.FormAsync();
        var progress = form.GetValueOrDefault("profileSave") ?? throw new InvalidDataException("The progress is missing");
        // Throws before anything is written, so a bad upload leaves the earlier progress in place.
        RequireDocument(progress);
        lock (_lock)
        {
            files.Write(PathOf(request.Account), progress);
        }

        return Reply.Done();
    }

    private HttpResponseMessage Load(BackendRequest request)
    {
        lock (_lock)
        {
            return Reply.Bytes(files.Read(PathOf(request.Account)) ?? EmptyProgress());
        }
    }

    private string PathOf(string account) => Path.Combine(folder, $"{account}.progress");
}
