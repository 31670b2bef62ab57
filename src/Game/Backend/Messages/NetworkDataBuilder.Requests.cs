/*
 * Builds the requests that wait in the queue, each with its callback and a bearer header. A bet
 * travels as JSON in Data, while an avatar travels as raw bytes in Image and leaves Data empty.
 */
using System.Text.Json;

namespace Korvalith.Game.Backend.Messages;

public static partial class NetworkDataBuilder
{
    public static ClientMessage.ClientMessageWithCommand CreateLoadPlayerData() => new() { Command = "user.loadProfile" };

    public static ClientMessage.HttpRequestData CreateGetRequest(string url, Action<bool, string>? callback, string token) =>
        new() { RequestType = RequestType.Get, Url = url, Callback = callback, Headers = Bearer(token) };

    public static ClientMessage.HttpRequestData CreateBetRequestData(string url, Action<bool, string>? callback, string token, ClientMessage.BetData bet) =>
        new() { RequestType = RequestType.Post, Url = url, Callback = callback, Headers = Bearer(token), Data = JsonSerializer.Serialize(bet) };

    public static ClientMessage.HttpRequestData CreateAvatarImageUploadRequest(string url, Action<bool, string>? callback, string token, byte[] bytes) =>
        new() { RequestType = RequestType.Post, Url = url, Callback = callback, Headers = Bearer(token), Image = bytes };

    /// <summary>
    /// Makes a new dictionary for each request, so no two share headers. The token "abc" gives the
    /// Authorization value "Bearer abc".
    /// </summary>
    private static Dictionary<string, string> Bearer(string token) => new() { ["Authorization"] = "Bearer " + token };
}
