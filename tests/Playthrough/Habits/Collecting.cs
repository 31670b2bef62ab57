/*
 * Looks for gifts in order of precedence: an open reward card, the daily gift, a parcel on the
 * map, and at last an achievement. The first that is found decides the result, and the rest wait
 * for a later call.
 */
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Playthrough.Habits;

/// <summary>Takes whatever is given: the gift of the day, achievements, parcels in the city.</summary>
internal sealed class Collecting(Visit visit, Hands hands) : IHabit
{
    private readonly DailyRewardService _dailyRewards = visit.Services.Resolve<DailyRewardService>();
    private readonly AchievementService _achievements = visit.Services.Resolve<AchievementService>();
    private readonly AchievementSettingsRegistry _ladders = visit.Services.Resolve<AchievementSettingsRegistry>();
    private readonly MapGiftService _parcels = visit.Services.Resolve<MapGiftService>();

    public bool Act()
    {
        // Stands before the check for free hands, so that an open card is pressed even while they
        // are not free.
        if (visit.Root.AllInChildren<FXSingleRewardView>().FirstOrDefault(card => card.Node.ActiveInHierarchy) is { } card)
        {
            card.Node.Need<Button>().Press();
            return true;
        }

        if (!hands.AreFree)
        {
            return false;
        }

        if (_dailyRewards.CanCollectReward)
        {
            return hands.Fetch($"the gift of day {_dailyRewards.DailyRewardDay.CurrentValue}", "Rewards", "Take it!");
        }

        // The window that opens may double it.
        if (_parcels.IsGiftsAvailable.CurrentValue)
        {
            return hands.Fetch("a parcel", "City", "Parcel");
        }

        // The step is read only for a ladder whose reward can be collected, which is why it is
        // taken to exist. One star is fetched per call.
        return _ladders.GetItems().FirstOrDefault(ladder => _achievements.CanCollectCurrentAchievementReward(ladder.Id)) is { } ladder
            && hands.Fetch($"the star {_achievements.GetCurrentStep(ladder.Id)!.Id}", "Rewards", $"{hands.TextOf(ladder.Id)}/Collect");
    }
}
