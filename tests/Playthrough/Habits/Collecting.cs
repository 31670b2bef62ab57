using Korvalith.Engine.Composition;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Habits;

/// <summary>Takes whatever is given: the gift of the day, achievements, parcels in the city.</summary>
internal sealed class Collecting(Visit visit, Hands hands) : IHabit
{
    private readonly SignalBus _signals = visit.Services.Resolve<SignalBus>();
    private readonly IViewController _views = visit.Services.Resolve<IViewController>();
    private readonly DailyRewardService _dailyRewards = visit.Services.Resolve<DailyRewardService>();
    private readonly AchievementService _achievements = visit.Services.Resolve<AchievementService>();
    private readonly AchievementSettingsRegistry _ladders = visit.Services.Resolve<AchievementSettingsRegistry>();
    private readonly MapGiftService _parcels = visit.Services.Resolve<MapGiftService>();
    private readonly MapGiftSettingsRegistry _parcelTable = visit.Services.Resolve<MapGiftSettingsRegistry>();

    public bool Act()
    {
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
            _signals.Fire(new RewardSignals.CollectDailyRewardRequest { Param = _dailyRewards.GetReward(_dailyRewards.DailyRewardDay.CurrentValue).Id });
        }
        else if (_parcels.IsGiftsAvailable.CurrentValue)
        {
            _views.ShowView<MapGiftViewPopup, MapGiftViewPopup.Data>(new(_parcelTable.GetItems()[0].Id));
        }

        foreach (var ladder in _ladders.GetItems().Where(ladder => _achievements.CanCollectCurrentAchievementReward(ladder.Id)))
        {
            _signals.Fire(new AchievementSignals.CollectAchievementRewardRequest { Param = _achievements.GetCurrentStep(ladder.Id)!.Id });
        }

        return false;
    }
}
