/*
 * Gathers what a request needs from AuthHelper, the running version and the arguments, so that
 * callers don't set commands or device details themselves. Both sign-ins go through Fill, which
 * keeps their device details alike. Nothing is sent from here: the methods only return filled
 * objects.
 */
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Backend.Messages;

/// <summary>Fills the request records from the device, the running build and the caller's data.</summary>
public static partial class NetworkDataBuilder
{
    private static string RunningVersion => AppVersion.Current.ToString();

    public static ClientMessage.DeviceLoginData CreateDeviceLogInData(AuthHelper device, string? advertisingId) =>
        Fill(new ClientMessage.DeviceLoginData(), device, advertisingId);

    /// <summary>
    /// The provider travels as the name of its enum member, such as "anonymous", so renaming a
    /// member changes what the backend receives.
    /// </summary>
    public static ClientMessage.SocialLoginData CreateSocialClientLoginData(AuthHelper device, IDProviderType type, string? token, string? advertisingId) =>
        Fill(new ClientMessage.SocialLoginData { Token = token, AuthSystem = type.ToString() }, device, advertisingId);

    public static ClientMessage.GameDataChanges CreateGameDataChanges(GameDataVersion version) =>
        new() { GameDataVersion = version.ToString(), AppVersion = RunningVersion };

    public static ClientMessage.SendProfileData CreateSavePlayerData(PlayerData playerData) =>
        new() { Command = "user.saveProfile", Profile = playerData };

    /// <summary>
    /// The spread runs through the sequence at once and copies it, so events that the caller adds
    /// or clears afterwards don't change this request.
    /// </summary>
    public static ClientMessage.SendEventsData CreateSaveEventsData(IEnumerable<object> events) =>
        new() { Command = "user.pushEvents", Events = [.. events] };

    /// <summary>
    /// Many neighbouring parameters are strings, so two swapped arguments still compile; named
    /// arguments at the call guard against that. The receipt ends up in Source, which RequestModels
    /// later encodes.
    /// </summary>
    public static ClientMessage.SendPurchaseData CreatePurchaseData(
        string transactionId, string currency, int quantity, decimal price, string market, string action, string receipt, string bundleId, string deviceId) => new()
        {
            Command = "user.paymentCheck",
            TransactionId = transactionId,
            Currency = currency,
            Qty = quantity,
            Price = price,
            Market = market,
            Action = action,
            Source = receipt,
            BundleId = bundleId,
            DeviceId = deviceId,
        };

    public static ClientMessage.NicknameData CreateCheckNicknameData(string nickname) =>
        new() { Command = "/api/checkNameForInvectives", Nickname = nickname };

    /// <summary>
    /// The report identifies the device by DeviceId, whereas a sign-in sends LoginSecret; keep the
    /// two apart, since a report must not carry the credential. The memory figure is read without
    /// forcing a collection, so it may include garbage, but taking it doesn't cause a pause. The
    /// exception's text includes its type, message, stack trace and inner exceptions.
    /// </summary>
    public static ReportInfo CreateReport(AuthHelper device, GameConfig config, Exception exception, float totalGameTime, string? description, string? socialId) => new()
    {
        UserId = "someUserId",
        MessageId = config.BundleId,
        Document = new ReportData
        {
            BundleId = config.BundleId,
            DeviceInfo = new DeviceInfo
            {
                AppVersion = RunningVersion,
                DeviceId = device.DeviceId,
                DeviceModel = device.DeviceName,
                DevicePlatform = AuthHelper.DeviceType,
                Environment = config.CurrentEnvironment,
                SocialId = socialId,
                UsedMemory = GC.GetTotalMemory(forceFullCollection: false),
                TotalGameTime = totalGameTime,
            },
            ErrorInfo = new ErrorInfo { Exception = exception.ToString() },
            Description = description,
        },
    };

    /// <summary>
    /// Changes the object it is given and returns it under its own type, so a SocialLoginData comes
    /// back with its Token and AuthSystem still in place. A detail added to DeviceLoginData must be
    /// set here to reach both kinds of sign-in.
    /// </summary>
    private static TData Fill<TData>(TData data, AuthHelper device, string? advertisingId)
        where TData : ClientMessage.DeviceLoginData
    {
        data.DeviceId = device.LoginSecret;
        data.DeviceType = AuthHelper.DeviceType;
        data.DeviceName = device.DeviceName;
        data.AdvertisingId = advertisingId;
        data.BaseUtcOffset = device.BaseUtcOffset;
        data.LocalZoneId = device.LocalZoneId;
        data.LocalZoneDisplayName = device.LocalZoneDisplayName;
        data.AppVersion = RunningVersion;
        return data;
    }
}
