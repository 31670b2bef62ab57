/*
 * Gathers the questions and actions that marketing events share, so that their services and views
 * need not know the concert, tutorial, screen, network and ad services themselves. Most answers
 * are read afresh from those services on each call, so they can change between two calls. Granting
 * a reward does not change any balance here; it sends a request over the signal bus.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Marketing;

/// <summary>What both kinds of marketing events ask the game.</summary>
public sealed class MarketingEventStage(
    SignalBus signals,
    GeneralSettings general,
    MarketingEventSettingsRegistry events,
    GameConfig config,
    ConcertService concerts,
    GameScreenManager screens,
    ITutorials tutorials,
    StudioService studios,
    NetworkController network,
    NoAdsService noAds,
    PlayerAttention attention)
{
    public SignalBus Signals => signals;

    public GeneralSettings General => general;

    /// <summary>
    /// Converted from seconds once, when the stage is made.
    /// </summary>
    public TimeSpan TickTime { get; } = TimeSpan.FromSeconds(config.TickTime);

    public ReadOnlyReactiveProperty<bool> IsOnline => network.IsInternetActiveReactiveProperty;

    /// <summary>
    /// Needs a connection and a player who has not got rid of ads; either one missing makes it
    /// false.
    /// </summary>
    public bool AreAdsPossible => network.IsInternetActive && !noAds.HasNoAdsStatus.CurrentValue;

    /// <summary>Whether the player stands in a studio of his own with nothing else going on.</summary>
    public bool IsStudioCalm =>
        !tutorials.IsTutorialRunning.CurrentValue
        && studios.IsStudioPurchased(studios.ActiveStudioId)
        && screens.ActiveScreenType == ScreenType.Studio
        && (!concerts.IsConcertActive || concerts.IsConcertComplete(concerts.CurrentConcertId));

    /// <summary>Whether the player is at a concert.</summary>
    public bool IsOnStage => screens.ActiveScreenType == ScreenType.Concert;

    public bool TryCallPlayer() => attention.TryCall();

    public MarketingEventSettings? Find(string? eventId) => events.GetById(eventId);

    /// <summary>
    /// An event counts as an ad only by being listed in the general settings, not by anything in
    /// its own row.
    /// </summary>
    public bool IsAd(string? eventId) => general.AdMarketingEventsIds.Contains(eventId);

    /// <summary>Reports count what managers bring in as the phone's, too.</summary>
    public void Grant(MarketingEventSettings settings, Currency gain) =>
        signals.Fire(new RewardSignals.ApplyRewardRequest([new RewardItem(settings.RewardId, settings.RewardType, gain)], SourceType.Phone));

    /// <summary>
    /// Being offline holds back ad events only. A concert that is complete but still active does
    /// not stand in the way, as IsStudioCalm lets it pass.
    /// </summary>
    public bool CanShow(MarketingEventSettings running) => IsStudioCalm && (network.IsInternetActive || !IsAd(running.Id));
}
