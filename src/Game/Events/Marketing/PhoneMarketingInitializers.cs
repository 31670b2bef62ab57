/*
 * Fills the marketing event window with its bonus level, description and bonus button, in one way
 * with ads and in another without. The factory is given both initializers; each works out level,
 * ad type and event id in Setup and leaves the rest to the shared Offer. Taking the offer fires
 * the reward request and hides the window.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Marketing;

public sealed class AdsPhoneMarketingInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<MarketingEventWindowPresenter>, AdsPhoneMarketingInitializer, NoAdsPhoneMarketingInitializer>(container);

public abstract class BasePhoneMarketingInitializer(SignalBus signals, IViewController views, PhoneMarketingEventService phone)
{
    protected PhoneMarketingEventService Phone => phone;

    /// <summary>
    /// The eventId serves twice: with "Description" appended it is the key of the text, and
    /// unchanged it is the parameter of the reward request. The optional onTaken runs before that
    /// request.
    /// </summary>
    protected void Offer(MarketingEventWindowPresenter view, string eventId, int reachedLevel, AdType adType, Action? onTaken = null)
    {
        view.NotesView.Initialize(phone.MaxAdsEventsCount);
        view.NotesView.UpdateView(reachedLevel);
        // Level 0 has a text without a number; other levels are formatted into theirs.
        if (reachedLevel == 0)
        {
            view.LevelLocalizationText.Id = "noBonus";
        }
        else
        {
            view.LevelLocalizationText.SetFormat("bonusLevel", reachedLevel);
        }

        view.DescriptionText.Id = eventId + "Description";
        view.AdsPhoneBonusButton.Bind(adType, () =>
        {
            // The window still stands a moment longer.
            view.AdsPhoneBonusButton.ChangeInteractability(false);
            onTaken?.Invoke();
            signals.Fire(new PhoneMarketingEventSignals.ApplyRewardRequest { Param = eventId });
            views.HideView(view);
        });
    }
}

/// <summary>Each ad leads to the next level.</summary>
public sealed class AdsPhoneMarketingInitializer(SignalBus signals, IViewController views, PhoneMarketingEventService phone)
    : BasePhoneMarketingInitializer(signals, views, phone), IAdsViewInitializer<MarketingEventWindowPresenter>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void Setup(MarketingEventWindowPresenter view)
    {
        // The offer is one level above the current one: at level 2 it shows level 3 and asks for
        // MobileVideoLevel3.
        var next = Phone.GetCurrentAdsEventLevel() + 1;
        // The initializer without ads can hide this button, so it is switched on explicitly.
        view.AdsPhoneBonusButton.Node.SetActive(true);
        Offer(view, view.MarketingEventId, next, GetAdType(next));
    }

    private static AdType GetAdType(int level)
    {
        // The ad type is found by its name, so the enum members must keep the form
        // MobileVideoLevel plus number. A level without a member is logged and uses the first
        // level's ad.
        if (Enum.TryParse<AdType>($"MobileVideoLevel{level}", out var type))
        {
            return type;
        }

        PlatformLog.Warning($"There is no ad type for level {level}");
        return AdType.MobileVideoLevel1;
    }
}

/// <summary>One good bonus now and then.</summary>
public sealed class NoAdsPhoneMarketingInitializer(SignalBus signals, IViewController views, PhoneMarketingEventService phone, NoAdsService noAds)
    : BasePhoneMarketingInitializer(signals, views, phone), IAdsViewInitializer<MarketingEventWindowPresenter>
{
    /// <summary>
    /// Has to match the MobileVideoLevel3 that Setup uses, or the text would name another level
    /// than the bonus.
    /// </summary>
    private const int NoAdsBonusLevel = 3;

    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public void Setup(MarketingEventWindowPresenter view)
    {
        // Only the button depends on eligibility; the texts are filled in either case.
        view.AdsPhoneBonusButton.Node.SetActive(noAds.IsEligibleAdsBonus(AdType.MobileVideoLevel3));
        // The id that the service gives for this ad type comes first, and the window's own id
        // steps in for null. Description and reward both follow the chosen id.
        Offer(
            view,
            noAds.GetNoAdsBonusIdByAdType(AdType.MobileVideoLevel3) ?? view.MarketingEventId,
            NoAdsBonusLevel,
            AdType.MobileVideoLevel3,
            () => noAds.RestartAdsBonusCooldown(AdType.MobileVideoLevel3));
    }
}
