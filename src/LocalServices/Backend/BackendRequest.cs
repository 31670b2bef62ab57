/*
 * Gives route handlers access to one HTTP request: its query values, a JSON body or the parts of a
 * form. The cancellation token goes into each read of the body, so a long upload can be broken
 * off. JsonAsync and FormAsync both dispose the stream they read, so a handler calls one of them,
 * once.
 */
using System.Text.Json;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Net.Http.Headers;

namespace Korvalith.LocalServices.Backend;

/// <summary>A request whose sender is known: whatever it reads or writes belongs to that account.</summary>
internal sealed class BackendRequest(HttpRequestMessage message, string account, CancellationToken cancellation)
{
    /// <summary>
    /// In bytes and for each part on its own: 16 × 1,048,576 = 16,777,216. Reading beyond it
    /// throws.
    /// </summary>
    private const int LargestPart = 16 << 20;

    public string Account => account;

    /// <summary>Scheme and host under which the client reached this backend.</summary>
    public string Host => message.RequestUri!.GetLeftPart(UriPartial.Authority);

    /// <summary>
    /// A missing name gives an empty string; the values of a repeated name are joined by commas.
    /// </summary>
    public string Query(string name) =>
        QueryHelpers.ParseQuery(message.RequestUri!.Query).TryGetValue(name, out var values) ? values.ToString() : "";

    public async Task<T> JsonAsync<T>()
    {
        await using var body = await message.Content!.ReadAsStreamAsync(cancellation);
        return await JsonSerializer.DeserializeAsync<T>(body, cancellationToken: cancellation) ?? throw new JsonException("The body is null");
    }

    /// <summary>The parts of a form by their names.</summary>
    public async Task<Dictionary<string, byte[]>> FormAsync()
    {
        // The header may carry the boundary in quotes, which the reader would take for a part of
        // it.
        var boundary = HeaderUtilities.RemoveQuotes(MediaTypeHeaderValue.Parse(message.Content!.Headers.ContentType!.ToString()).Boundary).ToString();
        await using var body = await message.Content.ReadAsStreamAsync(cancellation);
        var reader = new MultipartReader(boundary, body) { BodyLengthLimit = LargestPart };
        var parts = new Dictionary<string, byte[]>();
        while (await reader.ReadNextSectionAsync(cancellation) is { } section)
        {
            using var content = new MemoryStream();
            await section.Body.CopyToAsync(content, cancellation);
            var name = ContentDispositionHeaderValue.Parse(section.ContentDisposition).Name;
            // Of two parts with the same name the last one stays.
            parts[HeaderUtilities.RemoveQuotes(name).ToString()] = content.ToArray();
        }

        return parts;
    }
}
