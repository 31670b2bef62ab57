/*
 * Binds the tutorial service and its view controller, then the lessons as models, and last the
 * rule and the provider. MainInstaller runs it after the core and game installers and before the
 * player state.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Overlay;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds the tutorial. When several lessons could begin, the one that stands first does.</summary>
public static class TutorialInstaller
{
    public static void InstallBindings(Composer composer)
    {
        composer.InstallService<TutorialService>();
        composer.InstallService<TutorialViewController>();
        // The order of these lines ranks the lessons: if TutorialQuests and TutorialShop could
        // both begin, TutorialQuests does. Put a new lesson where its priority belongs, not simply
        // at the end.
        composer.InstallModel<TutorialStartGame1>();
        composer.InstallModel<TutorialStartGame2>();
        composer.InstallModel<TutorialStartConcert1>();
        composer.InstallModel<TutorialManagerAssign>();
        composer.InstallModel<TutorialManagerLevelUp>();
        composer.InstallModel<TutorialQuests>();
        composer.InstallModel<TutorialClaimQuestReward>();
        composer.InstallModel<TutorialShop>();
        composer.InstallModel<TutorialWheelOfFortune>();
        composer.InstallModel<TutorialStartNewLabel>();
        composer.InstallModel<TutorialPurchaseBuilding>();
        composer.InstallModel<TutorialPurchaseStudio>();
        composer.InstallModel<TutorialRemindStartNewLabel>();
        composer.InstallModel<TutorialAvatarCloth>();
        composer.InstallModel<TutorialCasino>();
        composer.InstallModel<TutorialRoadToGlory2>();
        composer.InstallRule<PassTutorialsRule>();
        composer.BindServiceToInterface<ITutorialProvider, TutorialProvider>();
    }
}
