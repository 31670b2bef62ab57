/*
 * Turns a signed token into account, role and expiry, so that callers needn't touch its claims.
 * The constructor reads them through Jwt and doesn't throw for a malformed token: it falls back to
 * the Player role and an expiry at the earliest moment. The object can't be changed afterwards.
 */
using System.Globalization;
using System.Text.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>A sign-in: the signed token that authorizes requests, and its claims. An unreadable token has long expired.</summary>
public sealed class LoginToken
{
    public static readonly LoginToken Empty = new("", "");

    public LoginToken(string json, string jwtToken)
    {
        Json = json;
        JwtToken = jwtToken;
        try
        {
            var jwt = new Jwt(jwtToken);
            // A claim the token lacks gives the text of Jwt.Missing, not null or an exception;
            // this holds for the role too.
            AccountId = jwt["nameid"];
            Issuer = jwt["iss"];
            Audience = jwt["aud"];
            Role = jwt["role"];
            Expiration = ToMoment(jwt["exp"]);
            TokenFields = jwt.GetValues();
        }
        catch (Exception problem) when (problem is FormatException or JsonException or InvalidOperationException)
        {
            // The reason for the failure stands in for the account, so a filled AccountId is no
            // proof of a readable token. Expiration keeps its initial value.
            AccountId = Issuer = Audience = problem.Message;
            Role = nameof(Client.Role.Player);
            TokenFields = new Dictionary<string, string>();
        }
    }

    public string Json { get; }

    public string JwtToken { get; }

    public string Role { get; }

    public string AccountId { get; }

    public string Issuer { get; }

    public string Audience { get; }

    /// <summary>The end of the token's life in UTC.</summary>
    public DateTime Expiration { get; } = DateTime.SpecifyKind(DateTime.MinValue, DateTimeKind.Utc);

    public IReadOnlyDictionary<string, string> TokenFields { get; }

    private static DateTime ToMoment(string unixSeconds)
    {
        var latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
        // Fractions are kept to the millisecond: "86400.5" becomes 86400500 ms, a day and half a
        // second after the epoch. Text that is no number, negative values and NaN give the
        // earliest moment, and the upper bound keeps AddMilliseconds from throwing.
        return double.TryParse(unixSeconds, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) && seconds >= 0 && Math.Round(seconds * 1000) <= latest
            ? DateTime.UnixEpoch.AddMilliseconds(Math.Round(seconds * 1000))
            : DateTime.SpecifyKind(DateTime.MinValue, DateTimeKind.Utc);
    }
}
