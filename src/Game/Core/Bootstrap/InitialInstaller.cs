/*
 * Lays down the first long stretch of the game's order; MainInstaller runs it after the signals
 * and registries and before the core and game installers. The window system comes first, then
 * sign-in, push notifications, the models and services, and last the rules that act on them.
 * Because objects come to life, load and save in binding order, moving a line here changes what is
 * ready when the next object starts.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Backend.Queue;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Backend.Sync;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Profile;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Shell;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds what leads from the program's start to the running game, ahead of every feature.</summary>
public static class InitialInstaller
{
    public static void InstallBindings(Composer composer)
    {
        ViewInstaller.InstallBindings(composer);
        InstallSignIn(composer);
        LocalPushNotificationInstaller.InstallBindings(composer);
        InstallServices(composer);
        // Stands ahead of the other rules, so its Initialize has already subscribed to the player
        // data signals when theirs run. An answer fired that early is then kept for the preloader
        // instead of being missed. It takes GameModel, ILevelLoaderService and IViewController,
        // which the calls above have bound.
        composer.InstallRule<GameStateRule>();
        composer.InstallRule<DataSyncRule>();
        composer.InstallRule<IdentificationRule>();
        composer.InstallRule<AuthenticationRule>();
        composer.InstallRule<AdsIDRule>();
    }

    private static void InstallSignIn(Composer composer)
    {
        composer.SingleSelfOnly<AuthHelper>();
        composer.BindServiceToInterface<IAchievementsHandler, GoogleAchievementsHandler>();
        // The four ID providers are bound eager, unlike the other SingleSelfOnly bindings of this
        // method.
        composer.SingleSelfOnly<GoogleIDProvider>(eager: true);
        composer.SingleSelfOnly<DeviceIDProvider>(eager: true);
        composer.SingleSelfOnly<AnonymousIDProvider>(eager: true);
        composer.SingleSelfOnly<DummyIDProvider>(eager: true);
        composer.InstallService<GameCenterAuthBridge>();
        composer.SingleSelfOnly<RequestQueue>();
        composer.SingleSelfOnly<BackendURLService>();
    }

    private static void InstallServices(Composer composer)
    {
        // GameModel carries the state that GameStateRule reads and advances, so it stands ahead of
        // the services and rules.
        composer.InstallModel<GameModel>();
        composer.InstallModel<PlayerModel>();
        composer.BindServiceToInterface<INetworkDataService, StrovenixDataService>();
        composer.BindServiceToInterface<ILocalDataSyncService, PreferencesLocalDataSync>();
        composer.BindServiceToInterface<IProgressChooser, ProgressChooser>();
        composer.BindServiceToInterface<IProgressNotice, ProgressNotice>();
        composer.BindServiceToInterface<INetworkErrorNotice, NetworkErrorNotice>();
        // GameStateRule asks for the interface, so a different loader can be put in its place here
        // without touching the rule.
        composer.BindServiceToInterface<ILevelLoaderService, LevelLoaderService>();
        composer.BindServiceToInterface<IAdvertisingDataService, AdvertisingDataService>();
        composer.InstallModel<CustomAuthProviderFactory>();
        composer.InstallModel<ShowAdsBehaviourFactory>();
        composer.InstallModel<AdsButtonInitializerFactory>();
        composer.InstallModel<OfflineRoyaltiesInitializerFactory>();
        composer.InstallModel<ConcertResetWindowPresenterInitializerFactory>();
        composer.InstallModel<FreeChestViewInitializerFactory>();
        composer.InstallModel<RunWheelAdsBehaviourFactory>();
        composer.InstallModel<AdsWoFInitializerFactory>();
        composer.InstallModel<AdsPhoneMarketingInitializerFactory>();
        composer.InstallModel<MapGiftViewInitializerFactory>();
        // The order from here on is also the order in which these services load and save, so a new
        // one belongs after those whose loaded state it reads.
        composer.InstallService<GameDataService>();
        composer.InstallService<NetworkController>();
        composer.InstallService<DataManager>();
        composer.InstallService<IdentificationService>();
        composer.InstallService<AuthenticationService>();
        composer.InstallService<AdsIDService>();
        composer.InstallService<GameContext>();
        composer.InstallService<AudioResourcesService>();
        composer.InstallService<AudioService>();
        composer.InstallService<LocalizationService>();
    }
}
