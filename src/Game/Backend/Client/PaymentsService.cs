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

/// <summary>Validates purchases.</summary>
public sealed class PaymentsService(HttpTransport transport) : BaseService(transport)
{
    public Task<StrovenixResponse<PackModel[]>> VerifyPaymentAsync(VerifyPaymentModel model) =>
        Transport.PostRequestAsync<PackModel[]>(Route("/api/payment/VerifyPayment"), WireJson.Write(model), requestIsNeedAuth: true);
}
