/*
 * Carries plain data from the game to INetworkDataService. NetworkDataBuilder fills most of these
 * classes, and RequestModels turns the logins and the purchase into the models that travel. The
 * login classes have setters because one shared step fills them after they are built; the others
 * are fixed once created.
 */
namespace Korvalith.Game.Backend.Messages;

/// <summary>What the game hands to the network data service.</summary>
public static partial class ClientMessage
{
    public class BaseClientMessage;

    public class ClientMessageWithCommand : BaseClientMessage
    {
        /// <summary>
        /// Names the operation as text, such as "user.saveProfile" from NetworkDataBuilder.
        /// </summary>
        public string? Command { get; init; }
    }

    public class DeviceLoginData : BaseClientMessage
    {
        /// <summary>
        /// NetworkDataBuilder puts the device's LoginSecret here, not its DeviceId, so treat the
        /// value as a credential and keep it out of logs.
        /// </summary>
        public string? DeviceId { get; set; }
        public string? DeviceType { get; set; }
        public string? DeviceName { get; set; }
        public string? AdvertisingId { get; set; }
        public string? BaseUtcOffset { get; set; }
        public string? LocalZoneId { get; set; }
        public string? LocalZoneDisplayName { get; set; }
        public string? AppVersion { get; set; }
    }

    /// <summary>
    /// Inherits the device's details, so a social sign-in sends them as well, next to the token and
    /// the name of the system that issued it.
    /// </summary>
    public sealed class SocialLoginData : DeviceLoginData
    {
        public string? Token { get; init; }
        public string? AuthSystem { get; init; }
    }

    public sealed class GameDataChanges : BaseClientMessage
    {
        public string? GameDataVersion { get; init; }
        public string? AppVersion { get; init; }
    }

    public sealed class SendProfileData : ClientMessageWithCommand
    {
        public required PlayerData Profile { get; init; }
    }

    public sealed class SendEventsData : ClientMessageWithCommand
    {
        /// <summary>
        /// Typed as object because events share no base class here; NetworkDataBuilder copies them
        /// into a list of their own.
        /// </summary>
        public required IReadOnlyList<object> Events { get; init; }
    }

    public sealed class SendPurchaseData : ClientMessageWithCommand
    {
        public string? TransactionId { get; init; }
        public string? Currency { get; init; }
        public int Qty { get; init; }
        public decimal Price { get; init; }
        public string? Market { get; init; }
        public string? Action { get; init; }

        /// <summary>The store's receipt.</summary>
        public string? Source { get; init; }
        public string? BundleId { get; init; }
        public string? DeviceId { get; init; }
    }

    public sealed class NicknameData : ClientMessageWithCommand
    {
        public required string Nickname { get; init; }
    }

    public sealed class FightData : BaseClientMessage
    {
        public string? FightId { get; init; }
    }

    /// <summary>
    /// CreateBetRequestData serializes this class directly, so the property names are the names in
    /// the JSON: renaming one changes what is sent.
    /// </summary>
    public sealed class BetData
    {
        public string? FightId { get; init; }
        public string? AccountId { get; init; }

        /// <summary>The name of a <see cref="BetOutcome"/>.</summary>
        public string? Outcome { get; init; }
        public int Amount { get; init; }
    }

    public sealed class EventStatusData
    {
        public EventStatus EventStatus { get; init; }
        /// <summary>
        /// Empty rather than null when nothing is set, so it can be looped over without a check.
        /// </summary>
        public BetsInfo[] BetsInfos { get; init; } = [];
    }

    public static class STEvent
    {
        public sealed class EventData : BaseClientMessage
        {
            public string? EventId { get; init; }
            public string? SettingsId { get; init; }
            public long EventStartTimeUtc { get; init; }
            public long EventEndTimeUtc { get; init; }
        }
    }
}
