using System.Net;

namespace Korvalith.Game.Backend.Client;

/// <summary>The answer of every backend request. Only status 200 counts as success.</summary>
public record StrovenixResponse(bool IsSuccessed, string ErrorMessage, HttpStatusCode StatusCode, string ResultText = "")
{
    public static StrovenixResponse Success { get; } = new(true, "", HttpStatusCode.OK);
}

/// <summary>An answer whose body was read into a value.</summary>
public sealed record StrovenixResponse<T>(T? Value, bool IsSuccessed, string ErrorMessage, HttpStatusCode StatusCode, string ResultText = "")
    : StrovenixResponse(IsSuccessed, ErrorMessage, StatusCode, ResultText)
{
    /// <summary>The same outcome with another value.</summary>
    public StrovenixResponse<TOther> With<TOther>(TOther? value) => new(value, IsSuccessed, ErrorMessage, StatusCode, ResultText);
}
