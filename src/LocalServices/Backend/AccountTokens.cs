/*
 * Turns a device id or an outside sign-in into an account id and hands it to the client inside a
 * signed token in JWT form. LogInAsync picks the credential, AccountId derives the id and Issue
 * signs the claims; on later requests AccountOf checks the signature and gives back the id. No
 * account is stored here: one key serves for ids and signatures, so with another key the same
 * player would get another id.
 */
using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalith.Engine.Settings;

namespace Korvalith.LocalServices.Backend;

/// <summary>Signs players in and knows them again by the signed tokens that it gave them.</summary>
internal sealed class AccountTokens(UserKey key, TimeProvider clock)
{
    private static readonly string Header = Base64Url.EncodeToString("""{"alg":"HS256","typ":"JWT"}"""u8);

    private readonly byte[] _signingKey = key.Derive("backend tokens", 32);

    /// <summary>
    /// Read when a token is issued, so a change leaves earlier tokens with the expiry they carry.
    /// </summary>
    public TimeSpan Lifetime { get; set; } = TimeSpan.FromDays(1);

    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/Account/DeviceLogin"] = Route.Post(LogInAsync, needsAccount: false),
        ["/api/Account/OAuthLogin"] = Route.Post(LogInAsync, needsAccount: false),
    };

    public string? AccountOf(HttpRequestMessage request)
    {
        var pieces = request.Headers.Authorization is { Scheme: "Bearer", Parameter: { } token } ? token.Split('.') : [];
        // The signature covers the first two pieces exactly as sent and is checked before the
        // claims are parsed, so the parsing below only meets content signed with this key.
        if (pieces.Length != 3 || !CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(pieces[2]), Encoding.UTF8.GetBytes(Sign($"{pieces[0]}.{pieces[1]}"))))
        {
            return null;
        }

        var claims = JsonSerializer.Deserialize<Claims>(Base64Url.DecodeFromChars(pieces[1]))!;
        return claims.exp > clock.GetUtcNow().ToUnixTimeSeconds() ? claims.nameid : null;
    }

    private async Task<HttpResponseMessage> LogInAsync(BackendRequest request)
    {
        var login = await request.JsonAsync<LogIn>();
        // The system's name goes in front of the credential below, so the same text from two
        // systems gives two accounts.
        var credential = login.AuthSystem is null ? login.DeviceId : login.Token;
        return string.IsNullOrEmpty(credential)
            ? Reply.Refuse(HttpStatusCode.Unauthorized, "The sign-in names nobody")
            : Reply.Json(new { Token = Issue(AccountId($"{login.AuthSystem}:{credential}")) });
    }

    // The credential is a secret and boards show account ids, so one must not lead to the other.
    private string AccountId(string credential) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(_signingKey, Encoding.UTF8.GetBytes(credential)).AsSpan(0, 12));

    private string Issue(string account)
    {
        var claims = new Claims(account, "Player", "korvalith", "game", clock.GetUtcNow().Add(Lifetime).ToUnixTimeSeconds());
        var content = $"{Header}.{Base64Url.EncodeToString(JsonSerializer.SerializeToUtf8Bytes(claims))}";
        return $"{content}.{Sign(content)}";
    }

    private string Sign(string content) => Base64Url.EncodeToString(HMACSHA256.HashData(_signingKey, Encoding.UTF8.GetBytes(content)));

    private sealed record LogIn(string? AuthSystem, string? Token, string? DeviceId);

    /// <summary>
    /// The lowercase names become the keys in the token's JSON; exp counts seconds since 1970.
    /// </summary>
    private sealed record Claims(string nameid, string role, string iss, string aud, long exp);
}
