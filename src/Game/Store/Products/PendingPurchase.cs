using System.Text.Json;
using System.Text.Json.Nodes;
using Korvalith.Game.Analytics;
using R3;

namespace Korvalith.Game.Store.Products;

/// <summary>
/// A purchase on its way from the platform's store to the player. It ends when the player has the goods, the backend has judged the receipt
/// and the platform's store knows that both are safe, in whatever order that comes about.
/// </summary>
public sealed class PendingPurchase(AnalyticsSignals.IapPurchase purchase)
{
    private const string NotGrantedMark = "notGranted";
    private const string CheckedMark = "checked";
    private const string CompletedMark = "completed";

    public AnalyticsSignals.IapPurchase Purchase { get; } = purchase;

    public string TransactionId => Purchase.TransactionID ?? "";

    public string Sku => Purchase.Definition?.StoreSpecificId ?? "";

    /// <summary>The player has the goods.</summary>
    public bool IsGranted { get; set; }

    /// <summary>He got them since the program started.</summary>
    public bool IsGrantedLately { get; set; }

    /// <summary>The backend takes the receipt for a fake, so he isn't to get any.</summary>
    public bool IsRefused { get; set; }

    /// <summary>There is nothing to hand over any more.</summary>
    public bool IsSettled => IsGranted || IsRefused;

    /// <summary>The backend has judged the receipt.</summary>
    public bool IsChecked { get; set; }

    /// <summary>A stored progress holds it.</summary>
    public bool IsSaved { get; set; }

    /// <summary>The platform's store won't tell of it again.</summary>
    public bool IsCompleted { get; set; }

    /// <summary>The goods may be handed over, and nobody waits for them at the counter.</summary>
    public bool IsOwed { get; set; }

    /// <summary>The backend is being asked, or the player stands at the counter.</summary>
    public bool IsUnderWay => Patience is not null || Buyer is not null;

    public bool IsOver => IsSettled && IsChecked && IsCompleted;

    /// <summary>The counter at which the player waits; none for what the store delivered by itself.</summary>
    public Subject<bool>? Buyer { get; set; }

    /// <summary>Runs while the backend is being asked; its end takes the backend's place.</summary>
    public IDisposable? Patience { get; set; }

    public static PendingPurchase? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text) is JsonObject saved && saved.Deserialize<AnalyticsSignals.IapPurchase>() is { TransactionID: not null } purchase
                ? new PendingPurchase(purchase)
                {
                    IsGranted = !saved.ContainsKey(NotGrantedMark),
                    IsChecked = saved.ContainsKey(CheckedMark),
                    IsCompleted = saved.ContainsKey(CompletedMark),
                }
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public string Write()
    {
        var saved = JsonSerializer.SerializeToNode(Purchase)!.AsObject();
        saved.Remove(nameof(AnalyticsSignals.IapPurchase.HasReceipt));
        if (!IsSettled)
        {
            saved[NotGrantedMark] = true;
        }

        if (IsChecked)
        {
            saved[CheckedMark] = true;
        }

        if (IsCompleted)
        {
            saved[CompletedMark] = true;
        }

        return saved.ToJsonString();
    }
}
