/*
 * Builds the HTTP responses that the route handlers return: all but Refuse answer 200 and differ
 * in their content, while Refuse takes an error status and gives the reason as plain text.
 */
using System.Net;
using System.Text;
using System.Text.Json;

namespace Korvalith.LocalServices.Backend;

internal static class Reply
{
    /// <summary>
    /// Properties keep their C# names as JSON keys, so renaming one in a handler changes the
    /// protocol.
    /// </summary>
    public static HttpResponseMessage Json(object value) => Text(JsonSerializer.Serialize(value, value.GetType()), "application/json");

    public static HttpResponseMessage Text(string text, string type = "text/plain") =>
        new(HttpStatusCode.OK) { Content = new StringContent(text, Encoding.UTF8, type) };

    public static HttpResponseMessage Bytes(byte[] bytes) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes) };

    public static HttpResponseMessage Done() => new(HttpStatusCode.OK) { Content = new ByteArrayContent([]) };

    public static HttpResponseMessage Refuse(HttpStatusCode status, string reason) => new(status) { Content = new StringContent(reason) };
}
