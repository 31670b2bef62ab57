using System.Text.Json;
using Korvalith.Game.Analytics;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <summary>A role that this build doesn't know is an ordinary player's.</summary>
    public static bool IsTestUser(this LoginToken token) => token.Role.ToEnum(Role.Player) == Role.Tester;

    /// <summary>Whether the backend names a version newer than this build.</summary>
    public static bool IsAvailableNewVersionOfApp(this ServerMessage.ClientVersion clientVersion) =>
        new ApplicationVersion(clientVersion.AndroidVersion).AreBigger(AppVersion.Current);

    /// <summary>The form in which the progress keeps a purchase that waits for its validation.</summary>
    public static string SerializeIAPEvent(this AnalyticsSignals.IapPurchase purchase) => JsonSerializer.Serialize(purchase);

    /// <exception cref="JsonException">The text is no purchase.</exception>
    public static AnalyticsSignals.IapPurchase DeserializeIAPEvent(this string text) =>
        JsonSerializer.Deserialize<AnalyticsSignals.IapPurchase>(text) ?? throw new JsonException("There is no purchase.");
}
