/*
 * Converts an offer from the backend's form, with a bare number for its bonus type, into the form
 * the client uses, with a BonusType.
 */
namespace Korvalith.Game.Backend.Client;

public enum BonusType
{
    OneTimePurchase,
    Subscription,
    DailyReward,
}

/// <summary>An offer as the backend tells it.</summary>
public sealed record OfferModelInternal(
    string? BundleId, string? CountryISOId, string? Name, int BonusType, DateTime? Start, DateTime? Finish, decimal Price)
{
    /// <summary>
    /// The number isn't cast to the enum, and the price decides among positive ones: 0 is a
    /// one-time purchase at any price, 2 with price 4.99 a subscription, 2 with price 0 a daily
    /// reward.
    /// </summary>
    public OfferModel ToOfferModel() => new(
        BundleId,
        CountryISOId,
        Name,
        BonusType <= 0 ? Client.BonusType.OneTimePurchase : Price > 0 ? Client.BonusType.Subscription : Client.BonusType.DailyReward,
        Start,
        Finish,
        Price);
}

public sealed record OfferModel(
    string? BundleId, string? CountryISOId, string? Name, BonusType BonusType, DateTime? Start, DateTime? Finish, decimal Price);
