namespace Korvalith.Game.Tests.Content;

public sealed class FeatureContentTests
{
    [Fact]
    public void GoalsAndCitiesCanBeSeenAndRead()
    {
        var balance = ContentLint.ReadBalance();
        ContentLint.AssertNone([
            .. ContentLint.MissingFiles(balance.Achievement!.Select(row => $"sprites/Achievements/{row.Id}.svg")),
            .. ContentLint.MissingTexts(balance, [
                .. balance.Achievement!.SelectMany(row => new[] { row.Id, $"{row.Id}Goal" }),
                .. balance.RoadToGloryCities!.Select(row => $"{row.Id}Name"),
                .. balance.Quest!.Select(row => $"{row.Id}Description")])]);
    }
    [Fact]
    public void EveryCallHasItsPhoneAndItsWords()
    {
        var balance = ContentLint.ReadBalance();
        Assert.NotEmpty(balance.General!.Sms);
        ContentLint.AssertNone([
            .. ContentLint.MissingFiles(balance.MarketingEventContainers!.Select(row => $"sprites/MarketingEvents/{row.Id}.svg")),
            .. ContentLint.MissingTexts(balance, [
                .. balance.General.Sms,
                .. balance.General.AdMarketingEventsIds.Select(id => $"{id}Description"),
                .. balance.NoAdsOffer!.NoAdsBonuses.Where(bonus => bonus.AdType == AdType.MobileVideoLevel3).Select(bonus => $"{bonus.BonusId}Description")])]);
    }

    /// <summary>The other rewards have no wait at all.</summary>
    [Fact]
    public void WhoPlaysFreeOfAdsWaitsNoLongerThanWhoWatchesThem()
    {
        var balance = ContentLint.ReadBalance();
        var bonuses = balance.NoAdsOffer!.NoAdsBonuses.ToDictionary(bonus => bonus.AdType);
        var phone = balance.MarketingEvents!.Single(row => row.Id == bonuses[AdType.MobileVideoLevel3].BonusId);
        (AdType Ad, double Wait)[] watchers =
        [
            (AdType.WheelOfFortuneVideo, LengthOf(bonuses[AdType.WheelOfFortuneVideo].BonusId)),
            (AdType.DoubleOfflineRewardVideo, 0),
            (AdType.DoubleMapGiftVideo, balance.General!.MapGiftRechargeTime),
            (AdType.ExtendConcertTimeVideo, balance.General.ConcertResetForAdSecondsCooldown),
            (AdType.AdFreeChestVideo, balance.Chests!.Single(chest => chest.Id == balance.General.ShopFreeChestForAdId).Timeout),
            (AdType.MobileVideoLevel3, LengthOf(phone.RewardId)),
        ];
        ContentLint.AssertNone(watchers.Where(watcher => bonuses[watcher.Ad].Cooldown > watcher.Wait)
            .Select(watcher => $"{watcher.Ad} comes every {watcher.Wait} s for an ad and every {bonuses[watcher.Ad].Cooldown} s without"));

        double LengthOf(string? boost) => balance.BonusEvents!.Single(row => row.Id == boost).Duration;
    }

    [Fact]
    public void EveryChallengeHasItsSceneAndItsRules()
    {
        var balance = ContentLint.ReadBalance();
        var kinds = balance.STEventChallenge!.Select(row => row.ChallengeType).Distinct().ToArray();
        ContentLint.AssertNone([
            .. ContentLint.MissingFiles(kinds.Select(kind => $"sprites/Events/ShortTerm/{kind}.svg")),
            .. ContentLint.MissingTexts(balance, [.. kinds.Select(kind => $"STE{kind}Title"), .. kinds.Select(kind => $"STE{kind}Rules"), "STEDowntimeRules"])]);
    }
}
