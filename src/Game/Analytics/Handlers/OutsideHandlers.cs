/*
 * Adapts game events to five outside analytics services, one handler for each. A handler gives its
 * base class a platform, a name through NameOf and parameters through ParametersOf; the name is
 * null where its rules leave the event out. Flurry and Singular do so for some lessons and
 * concerts, while the other three fall back to the event's own name when LessonNames has none.
 */
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Analytics.Handlers;

/// <summary>Some services know the first lessons by names of their own.</summary>
internal static class LessonNames
{
    private static readonly (string Id, string Name)[] _names =
    [
        (TutorialIds.Of<TutorialStartGame1>(), "TutorialStart"),
        (TutorialIds.Of<TutorialStartGame2>(), nameof(TutorialStartGame2)),
        (TutorialIds.Of<TutorialStartConcert1>(), "TutorialFinish"),
    ];

    /// <summary>
    /// Takes the first row whose id occurs anywhere in the event name, case included. Without a
    /// match Array.Find returns the default tuple, whose Name is null, and callers rely on that
    /// null. An event name that contains the id of TutorialStartConcert1 comes out as
    /// TutorialFinish.
    /// </summary>
    public static string? Find(string eventName) => Array.Find(_names, row => eventName.Contains(row.Id, StringComparison.Ordinal)).Name;
}

public sealed class FlurryAnalyticsHandler(AnalyticsServices services) : AbstractAnalyticsHandler(AnalyticsPlatform.Flurry, services)
{
    private static readonly int[] _finishedConcertsNumbers = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 15, 30, 50, 100, 150, 299];

    /// <summary>
    /// Concert 11 isn't in the list and gives null; concert 15 falls through to the last arm and
    /// keeps its event name. A lesson outside the LessonNames table gives null too, as there is no
    /// fallback here.
    /// </summary>
    protected override string? NameOf(GameEvent eventItem) => eventItem switch
    {
        CustomConcertFinishedEvent concert when !_finishedConcertsNumbers.Contains(concert.Number) => null,
        CustomTutorialStartEvent => LessonNames.Find(eventItem.EventName),
        _ => eventItem.EventName,
    };

    protected override Dictionary<string, object?> ParametersOf(GameEvent eventItem) => OwnParameters(eventItem);
}

public sealed class FacebookAnalyticsHandler(AnalyticsServices services) : AbstractAnalyticsHandler(AnalyticsPlatform.Facebook, services)
{
    protected override string? NameOf(GameEvent eventItem) => LessonNames.Find(eventItem.EventName) ?? eventItem.EventName;

    protected override Dictionary<string, object?> ParametersOf(GameEvent eventItem) => eventItem.GetDictionaryWithObjectValue(removeNullOrEmptyValueFields: true);
}

public sealed class SingularAnalyticsHandler(AnalyticsServices services) : AbstractAnalyticsHandler(AnalyticsPlatform.Singular, services)
{
    private static readonly string[] _tutorialNames =
        [TutorialIds.Of<TutorialStartConcert1>(), TutorialIds.Of<TutorialManagerAssign>(), TutorialIds.Of<TutorialStartNewLabel>()];

    /// <summary>
    /// A lesson needs one of the three ids above in its event name, and then keeps that name.
    /// Concert 15, which Flurry names, gives null here.
    /// </summary>
    protected override string? NameOf(GameEvent eventItem) => eventItem switch
    {
        CustomTutorialStartEvent when !Array.Exists(_tutorialNames, eventItem.EventName.Contains) => null,
        CustomConcertFinishedEvent { Number: not (10 or 20 or 30) } => null,
        _ => eventItem.EventName,
    };

    protected override Dictionary<string, object?> ParametersOf(GameEvent eventItem) => OwnParameters(eventItem);
}

/// <summary>The engine's own analytics, which only counts names, and only for real players.</summary>
public sealed class VornicAnalyticsHandler(AnalyticsServices services, GameConfig config) : AbstractAnalyticsHandler(AnalyticsPlatform.Vornic, services)
{
    protected override bool CanSendAnyEvent => config.CurrentEnvironment == Const.PROD_ENV && base.CanSendAnyEvent;

    protected override string? NameOf(GameEvent eventItem) => LessonNames.Find(eventItem.EventName) ?? eventItem.EventName;

    protected override Dictionary<string, object?> ParametersOf(GameEvent eventItem) => [];
}

public sealed class AppMetricaHandler(AnalyticsServices services) : AbstractAnalyticsHandler(AnalyticsPlatform.AppMetrica, services)
{
    protected override string? NameOf(GameEvent eventItem) => LessonNames.Find(eventItem.EventName) ?? eventItem.EventName;

    /// <summary>
    /// The lambda states its return type so that the new dictionary has object? values: Dictionary
    /// isn't covariant, so one with a narrower value type wouldn't fit the return type.
    /// </summary>
    protected override Dictionary<string, object?> ParametersOf(GameEvent eventItem) =>
        eventItem.GetDictionary(removeNullOrEmptyValueFields: true).ToDictionary(parameter => parameter.Key, object? (parameter) => parameter.Value);
}
