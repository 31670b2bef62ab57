/*
 * Makes signed purchase receipts and checks them when a client sends one to VerifyPath. Issue puts
 * the purchase as JSON text into an outer JSON document beside its HMAC; VerifyAsync unpacks that
 * document from base64, computes the HMAC anew and compares. Both use the same derived key, so a
 * receipt holds only as long as that key stays the same.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Korvalith.Engine.Settings;

namespace Korvalith.LocalServices.Backend;

/// <summary>Seals the receipts of the local store, so that the backend can tell them from forged ones.</summary>
public sealed class ReceiptSeal(UserKey key)
{
    internal const string VerifyPath = "/api/payment/VerifyPayment";

    private readonly byte[] _key = key.Derive("store receipts", 32);

    public string Issue(string productId, string transactionId)
    {
        // The purchase stays a string inside the receipt because the signature covers its exact
        // characters, which writing it anew could change.
        var purchase = JsonSerializer.Serialize(new Purchase(productId, transactionId));
        return JsonSerializer.Serialize(new Receipt(purchase, "", Sign(purchase)));
    }

    internal Dictionary<string, Route> Routes() => new()
    {
        [VerifyPath] = Route.Post(VerifyAsync),
    };

    private async Task<HttpResponseMessage> VerifyAsync(BackendRequest request)
    {
        var payment = await request.JsonAsync<Payment>();
        var receipt = JsonSerializer.Deserialize<Receipt>(Convert.FromBase64String(payment.PaymentPayload))!;
        // A genuine signature isn't enough: the records compare by value, so a receipt for another
        // product or transaction is refused too.
        return Sign(receipt.Json) == receipt.Signature && JsonSerializer.Deserialize<Purchase>(receipt.Json) == new Purchase(payment.BundleId, payment.TransactionId)
            ? Reply.Text("[]", "application/json")
            : Reply.Refuse(HttpStatusCode.BadRequest, "The receipt is not from the store");
    }

    private string Sign(string purchase) => Convert.ToBase64String(HMACSHA256.HashData(_key, Encoding.UTF8.GetBytes(purchase)));

    private sealed record Purchase(string ProductId, string TransactionId);

    private sealed record Receipt(string Json, string DeveloperPayload, string Signature);

    private sealed record Payment(string TransactionId, string BundleId, string PaymentPayload);
}
