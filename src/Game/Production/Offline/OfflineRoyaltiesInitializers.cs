/*
 * Sets up the offline income window for players with ads and for those without.
 * OfflineRoyaltiesPresenter asks the factory for the initializer that fits the current ads
 * behaviour and calls its Setup at each showing. Both initializers share OfferDouble, and differ
 * in the buttons they show and in the cooldown that follows a doubling.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Offline;

public sealed class OfflineRoyaltiesInitializerFactory(IContainer container)
    : AdsBehaviourFactory<IAdsViewInitializer<OfflineRoyaltiesPresenter>, AdsOfflineRoyaltiesPresenterInitializer, NoAdsOfflineRoyaltiesPresenterInitializer>(container);

public abstract class BaseOfflineRoyaltiesInitializer(OfflineService offline, IViewController views)
{
    /// <summary>The income is paid already, so as much again doubles it; once, though the window still stands a moment longer.</summary>
    protected void OfferDouble(OfflineRoyaltiesPresenter view, Action? onDoubled = null)
    {
        // The amount is fixed here, so LastOfflineIncome has to be set before the window opens.
        // After 500 was paid, the reward is another 500.
        var reward = new RewardItem(nameof(CurrencyType.Cash), RewardTypes.Currency, offline.LastOfflineIncome);
        view.AdSignalButton.Bind(AdType.DoubleOfflineRewardVideo, reward, () =>
        {
            view.AdSignalButton.ChangeInteractability(false);
            onDoubled?.Invoke();
            views.HideView(view);
            // Passes on the reward alone, because DoubleProfitPresenter does the doubling for
            // display itself.
            views.ShowView<DoubleProfitPresenter, DoubleProfitPresenter.Data>(new(reward.RewardGain));
        });
    }
}

public sealed class AdsOfflineRoyaltiesPresenterInitializer(OfflineService offline, IViewController views)
    : BaseOfflineRoyaltiesInitializer(offline, views), IAdsViewInitializer<OfflineRoyaltiesPresenter>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    public void Setup(OfflineRoyaltiesPresenter view)
    {
        view.AdSignalButton.Node.SetActive(true);
        view.SkipButton.SetActive(true);
        view.DailyBonus.SetActive(false);
        OfferDouble(view);
    }
}

public sealed class NoAdsOfflineRoyaltiesPresenterInitializer(OfflineService offline, IViewController views, NoAdsService noAds)
    : BaseOfflineRoyaltiesInitializer(offline, views), IAdsViewInitializer<OfflineRoyaltiesPresenter>
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public void Setup(OfflineRoyaltiesPresenter view)
    {
        // Asked once and used for both buttons, so exactly one of doubling and skipping is on
        // show.
        var isDoublingDue = noAds.IsEligibleAdsBonus(AdType.DoubleOfflineRewardVideo);
        view.AdSignalButton.Node.SetActive(isDoublingDue);

        // Nobody turns down what costs nothing.
        view.SkipButton.SetActive(!isDoublingDue);
        view.DailyBonus.SetActive(noAds.IsEligibleNoAdsCurrencyBonus());
        view.DailyBonusAmount.Init(noAds.NoAdsCurrencyBonusType, noAds.NoAdsCurrencyBonusAmount);
        // The cooldown restarts inside the reward's callback, so merely opening the window doesn't
        // use up the free doubling.
        OfferDouble(view, () => noAds.RestartAdsBonusCooldown(AdType.DoubleOfflineRewardVideo));
    }
}
