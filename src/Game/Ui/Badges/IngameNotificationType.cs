namespace Korvalith.Game.Ui.Badges;

/// <summary>What a badge wants to be looked at. The names are parts of badge ids.</summary>
public enum IngameNotificationType
{
    None,
    InvestmentBuilding,
    InvestmentMoney,
    InvestmentMinigame,
    ManagerSlotUnlock,
    Achievements,
    DailyReward,
    ManagerCanUpgrade,
    NewQuests,
    MapGift,
    NewStory,
    GameEventSequenceTaskComplete,
    GameEventSequenceTaskUnlocked,
    GameEventCompleted,
    HasContractReward,
    AvatarItemSlot,
    BonusGameEventTaskCompleted,
    BonusGameEventCompleted,
    RoadToGloryAnyReward,
    HalloweenGameEventCompleted,
    HalloweenTaskCompleted,
    CompletedQuests,
    BoxingPayout,
}
