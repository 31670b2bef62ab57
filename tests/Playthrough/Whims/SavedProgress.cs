using System.Text.Json.Nodes;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Store.Products;

namespace Korvalith.Playthrough.Whims;

/// <summary>Finds what a progress lost on its way.</summary>
internal static class SavedProgress
{
    // The time of the save, calls that have stopped, and what the backend tells anew.
    private static readonly string[] Changing = [nameof(PlayerData.Timestamp), nameof(PlayerData.MarketingLastAdsEventId), nameof(STEventData.EventStartTime)];

    // Who closes the game during a concert has lost it, and waits for the next.
    private static readonly string[] ChangingAtConcerts =
    [
        nameof(PlayerData.LastConcertState), nameof(PlayerData.RemainTimeToConcert),
        nameof(PlayerData.TimeToStartConcertIndex), nameof(PlayerData.EndTimeForResetTimerOnConcert),
    ];

    /// <returns>The members that differ, with both values.</returns>
    public static IEnumerable<(string Name, string Values)> Compare(PlayerData before, PlayerData after)
    {
        var (one, other) = (Read(before), Read(after));
        return from member in one
               let left = Describe(member.Key, member.Value)
               let right = Describe(member.Key, other[member.Key])
               where left != right && !(before.LastConcertState == ConcertState.Pending && ChangingAtConcerts.Contains(member.Key))
               select (member.Key, $"{left}\n  {right}");
    }

    private static JsonObject Read(PlayerData progress)
    {
        var members = JsonNode.Parse(GameJson.Write(progress))!.AsObject();

        // Purchases that are over stay only until the program ends.
        members[nameof(PlayerData.IAPsWaitingForValidation)] = new JsonArray(
            [.. progress.IAPsWaitingForValidation.Where(text => PendingPurchase.Read(text) is not { IsOver: true }).Select(text => JsonValue.Create(text))]);
        return members;
    }

    /// <summary>Lists keep no order.</summary>
    private static string Describe(string name, JsonNode? value) => Changing.Contains(name) ? "" : value switch
    {
        JsonArray list => string.Join('\n', list.Select(item => Describe("", item)).Order(StringComparer.Ordinal)),
        JsonObject record => string.Join(',', record.Select(member => $"{member.Key}={Describe(member.Key, member.Value)}")),
        _ => value?.ToJsonString() ?? "",
    };
}
