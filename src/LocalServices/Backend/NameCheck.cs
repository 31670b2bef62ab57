using System.Text;

namespace Korvalith.LocalServices.Backend;

/// <summary>Refuses rude nicknames and gives the others a number that tells namesakes apart.</summary>
internal sealed class NameCheck
{
    private static readonly string[] Refused = ["fuck", "shit", "cunt", "bitch", "whore", "nigg", "fagg", "rapist", "hitler", "nazi"];

    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/v1/Word/CheckNameForInvectives"] = Route.Get(request => Reply.Text(Check(request.Query("value"), request.Account))),
    };

    private static string Check(string name, string account) =>
        name.Length == 0 || Array.Exists(Refused, Plain(name).Contains) ? "" : $"{name}#{Convert.ToUInt16(account[..4], 16) % 9000 + 1000}";

    /// <summary>The name as it is read, whatever digits and signs stand in for letters.</summary>
    private static string Plain(string name)
    {
        var letters = new StringBuilder();
        foreach (var sign in name.ToLowerInvariant())
        {
            var letter = sign switch { '0' => 'o', '1' or '!' => 'i', '3' => 'e', '4' or '@' => 'a', '5' or '$' => 's', '7' => 't', _ => sign };
            if (char.IsLetter(letter))
            {
                letters.Append(letter);
            }
        }

        return letters.ToString();
    }
}
