/*
 * Copies the game's sign-in and purchase data into the client's models, member by member. A member
 * added on one side is lost without an error until it is copied here as well.
 */
using System.Text;
using Korvalith.Game.Backend.Client;

namespace Korvalith.Game.Backend.Messages;

/// <summary>Turns the game's request records into what travels.</summary>
public static class RequestModels
{
    public static DeviceLoginModel ToDeviceLoginModel(this ClientMessage.DeviceLoginData data) => new DeviceLoginModel().Fill(data);

    public static OAuthLoginModel ToOAuthLoginModel(this ClientMessage.SocialLoginData data) =>
        new OAuthLoginModel { AuthSystem = data.AuthSystem, Token = data.Token }.Fill(data);

    /// <summary>
    /// Command and Action stay behind. The receipt is sent as Base64 of its UTF-8 bytes, so "abc"
    /// becomes "YWJj", and a missing receipt becomes an empty text instead of throwing.
    /// </summary>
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

    /// <summary>
    /// The type parameter lets the same copying serve both models and still return an
    /// OAuthLoginModel as such.
    /// </summary>
    private static TModel Fill<TModel>(this TModel model, ClientMessage.DeviceLoginData data)
        where TModel : DeviceLoginModel
    {
        model.DeviceId = data.DeviceId;
        model.DeviceType = data.DeviceType;
        model.DeviceName = data.DeviceName;
        model.AdvertisingId = data.AdvertisingId;
        model.BaseUtcOffset = data.BaseUtcOffset;
        model.LocalZoneId = data.LocalZoneId;
        model.LocalZoneDisplayName = data.LocalZoneDisplayName;
        model.AppVersion = data.AppVersion;
        return model;
    }
}
