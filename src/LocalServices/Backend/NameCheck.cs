using Korvalith.Game.Profile.Nickname;

namespace Korvalith.LocalServices.Backend;

/// <summary>Refuses rude nicknames and gives the others a number that tells namesakes apart.</summary>
internal sealed class NameCheck
{
    public Dictionary<string, Route> Routes() => new()
    {
        ["/api/v1/Word/CheckNameForInvectives"] = Route.Get(request => Reply.Text(Check(request.Query("value"), request.Account))),
    };

    private static string Check(string name, string account) =>
        name.Length == 0 || SwearWords.AreIn(name) ? "" : $"{name}#{Convert.ToUInt16(account[..4], 16) % 9000 + 1000}";
}
