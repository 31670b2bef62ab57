using System.Net;

namespace Korvalith.Game.Backend.Client;

/// <summary>The answer of every backend request. Only status 200 counts as success.</summary>
public record StrovenixResponse(bool IsSuccessed, string ErrorMessage, HttpStatusCode StatusCode, string ResultText = "")
{
    /// <summary>False when the client refused the request itself, which tells nothing about the backend.</summary>
    public bool WasSent { get; init; } = true;

    /// <summary>No usable answer came: the status is the client's own.</summary>
    public bool IsException { get; init; }

    /// <summary>The same outcome with a value.</summary>
    public StrovenixResponse<T> With<T>(T? value) => new(value, IsSuccessed, ErrorMessage, StatusCode, ResultText) { WasSent = WasSent, IsException = IsException };
}

/// <summary>An answer whose body was read into a value.</summary>
public sealed record StrovenixResponse<T>(T? Value, bool IsSuccessed, string ErrorMessage, HttpStatusCode StatusCode, string ResultText = "")
    : StrovenixResponse(IsSuccessed, ErrorMessage, StatusCode, ResultText);
