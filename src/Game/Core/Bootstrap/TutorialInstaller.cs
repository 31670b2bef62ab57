namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the tutorial. When several lessons could begin, the one that stands first does.</summary>
public static class TutorialInstaller
{
    public static void InstallBindings(Roster game)
    {
        game.InstallService("TutorialService", "TutorialViewController");
        game.DeclareSignals(
            "TutorialSignals", "ShowPopup", "FailRequest", "TapAnywhere?", "SkipStep?", "ShowHintArea", "HideAll?", "ScenarioComplete?",
            "TutorialStarted?", "TutorialEnded?", "CompleteAll", "CompleteCurrent", "TutorialStepStarted?", "TutorialProgressUpdated?");
        game.InstallModel(
            "TutorialStartGame1", "TutorialStartGame2", "TutorialStartConcert1", "TutorialManagerAssign", "TutorialManagerLevelUp", "TutorialQuests",
            "TutorialClaimQuestReward", "TutorialShop", "TutorialWheelOfFortune", "TutorialStartNewLabel", "TutorialPurchaseBuilding",
            "TutorialPurchaseStudio", "TutorialRemindStartNewLabel", "TutorialAvatarCloth", "TutorialCasino", "TutorialRoadToGlory2");
        game.InstallRule("PassTutorialsRule");
        game.BindServiceToInterface("ITutorialProvider", "TutorialProvider");
    }
}
