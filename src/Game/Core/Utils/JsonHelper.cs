using System.Text.Json;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Core.Utils;

/// <summary>Reads JSON that may be anything.</summary>
public static class JsonHelper
{
    /// <summary>The object in the text, or none with a warning under the tag.</summary>
    public static T? Deserialize<T>(string? message, string tag)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(message ?? throw new JsonException("There is no text."));
        }
        catch (Exception failure) when (failure is JsonException or NotSupportedException)
        {
            new Log().Custom($"[{tag}] deserialize EXCEPTION {typeof(T).Name} : {failure.Message}").PrintError();
            return default;
        }
    }
}
