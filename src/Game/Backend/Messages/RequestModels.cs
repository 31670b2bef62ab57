using System.Text;
using Korvalith.Game.Backend.Client;

namespace Korvalith.Game.Backend.Messages;

/// <summary>Turns the game's request records into what travels.</summary>
public static class RequestModels
{
    public static DeviceLoginModel ToDeviceLoginModel(this ClientMessage.DeviceLoginData data) => new()
    {
        DeviceId = data.DeviceId,
        DeviceType = data.DeviceType,
        DeviceName = data.DeviceName,
        AdvertisingId = data.AdvertisingId,
        BaseUtcOffset = data.BaseUtcOffset,
        LocalZoneId = data.LocalZoneId,
        LocalZoneDisplayName = data.LocalZoneDisplayName,
        AppVersion = data.AppVersion,
    };

    public static OAuthLoginModel ToOAuthLoginModel(this ClientMessage.SocialLoginData data) => new()
    {
        AuthSystem = data.AuthSystem,
        Token = data.Token,
        DeviceId = data.DeviceId,
        DeviceType = data.DeviceType,
        DeviceName = data.DeviceName,
        AdvertisingId = data.AdvertisingId,
        BaseUtcOffset = data.BaseUtcOffset,
        LocalZoneId = data.LocalZoneId,
        LocalZoneDisplayName = data.LocalZoneDisplayName,
        AppVersion = data.AppVersion,
    };

    public static VerifyPaymentModel ToVerifyPaymentModel(this ClientMessage.SendPurchaseData data) => new()
    {
        TransactionId = data.TransactionId,
        BundleId = data.BundleId,
        DeviceId = data.DeviceId,
        Currency = data.Currency,
        Price = data.Price,
        Quantity = data.Qty,
        Market = data.Market,
        PaymentPayload = Convert.ToBase64String(Encoding.UTF8.GetBytes(data.Source ?? "")),
    };
}
