using System.Text.Json;
using System.Text.Json.Serialization;

namespace Korvalith.Game.Backend.Messages;

public static partial class ServerMessage
{
    /// <summary>The answer to a queued request.</summary>
    public sealed record RequestResult
    {
        public bool IsSucceeded { get; init; }

        public JsonElement? Result { get; init; }

        public string ErrorText { get; init; } = "";

        /// <summary>The address that was asked.</summary>
        public string Request { get; init; } = "";

        /// <summary>The whole answer as it came.</summary>
        [JsonIgnore]
        public string Text { get; init; } = "";
    }
}
