using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Profile.Rating;

/// <summary>The web form that receives one kind of feedback.</summary>
/// <param name="Id">Names the record.</param>
/// <param name="Type">The kind of feedback.</param>
/// <param name="FormURL">Receives the form.</param>
/// <param name="EntryIds">What the form calls the entries.</param>
public sealed record FeedbackSettings(string Id, FeedbackSettings.FeedbackType Type, string FormURL, params FeedbackSettings.EntryId[] EntryIds) : IRegistryData
{
    public enum FeedbackType
    {
        RateUs,
    }

    public sealed record EntryId(string Name, string RemoteFormId);
}

public sealed class FeedbackSettingsRegistry() : RegistryListBase<FeedbackSettings>(
    new FeedbackSettings(
        "RateUs",
        FeedbackSettings.FeedbackType.RateUs,
        "https://korvalith.example/feedback",
        new FeedbackSettings.EntryId("description", "description"),
        new FeedbackSettings.EntryId("email", "email"),
        new FeedbackSettings.EntryId("uuid", "uuid")));
