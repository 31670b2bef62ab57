/*
 * Sends a purchase to the backend for checking and lists offers and their packs. Each call needs a
 * sign-in; without one the transport answers Unauthorized and sends nothing. Offers arrive as
 * OfferModelInternal and are converted before they leave this service.
 */
namespace Korvalith.Game.Backend.Client;

public sealed class VerifyPaymentModel
{
    public string? TransactionId { get; init; }
    public string? BundleId { get; init; }
    public string? DeviceId { get; init; }
    public string? Currency { get; init; }
    public decimal Price { get; init; }
    public int Quantity { get; init; }
    public string? Market { get; init; }
    public int Reward { get; init; }

    /// <summary>The store's receipt, in Base64.</summary>
    public string? PaymentPayload { get; init; }
}

public sealed record PackModel(int RewardId, int Count);

/// <summary>Validates purchases and lists offers.</summary>
public sealed class PaymentsService(HttpTransport transport) : BaseService(transport)
{
    /// <summary>
    /// A lost connection or timeout comes back as an unsuccessful answer with GatewayTimeout, which
    /// doesn't tell whether the backend handled the purchase.
    /// </summary>
    public Task<StrovenixResponse<PackModel[]>> VerifyPaymentAsync(VerifyPaymentModel model) =>
        Transport.PostRequestAsync<PackModel[]>(Route("/api/payment/VerifyPayment"), WireJson.Write(model), requestIsNeedAuth: true);

    public async Task<StrovenixResponse<OfferModel[]>> GetOffersAsync()
    {
        var answer = await Transport.GetRequestAsync<OfferModelInternal[]>(Route("/api/offer/list"), requestIsNeedAuth: true);
        // The value is an empty array after a failure as well, so check IsSuccessed before
        // concluding that there are no offers.
        return answer.With<OfferModel[]>([.. (answer.Value ?? []).Select(offer => offer.ToOfferModel())]);
    }

    /// <summary>
    /// Escaping keeps a slash in the bundle id from splitting the path. The value can be null here,
    /// unlike that of GetOffersAsync.
    /// </summary>
    public Task<StrovenixResponse<PackModel[]>> GetOfferPacksAsync(string bundleId) =>
        Transport.GetRequestAsync<PackModel[]>(Route($"/api/offer/pack/{Uri.EscapeDataString(bundleId)}/list"), requestIsNeedAuth: true);
}
