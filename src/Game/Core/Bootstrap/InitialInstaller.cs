namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Binds what leads from the program's start to the running game, ahead of every feature.</summary>
public static class InitialInstaller
{
    public static void InstallBindings(Roster game)
    {
        // The developers' tools come only with builds for them.
        game.InstallService("DebugConsole");
        DeclareSignals(game);
        ViewInstaller.InstallBindings(game);
        InstallSignIn(game);
        LocalPushNotificationInstaller.InstallBindings(game);
        InstallServices(game);
        game.InstallRule("GameStateRule", "DataSyncRule", "IdentificationRule", "AuthenticationRule", "AdsIDRule");
    }

    private static void DeclareSignals(Roster game)
    {
        game.DeclareSignals("AuthenticationSignals", "LoginTokenExpired");
        game.DeclareSignals("IdentificationSignals", "Identified?", "SocialLoginRequest?", "SocialLogoutRequest", "GenerateVerificationData");
        game.DeclareSignals("NetworkSignals", "LoginToBackendFailed", "NetworkErrorOccured?", "SendRequest", "MessageReceivedSignal?", "CloseConnectionSignal?");
        game.DeclareSignals(
            "GameSignals", "PreloadingRequestSignal", "StartGameSignal?", "GameOnSignal", "GameQuit", "ShowSystemMessage", "GameplayException?",
            "GamePause", "BugReportActivityChanged");
        game.DeclareSignals("AudioSignals", "PlayAudioRequest", "StopAudioRequest", "SwitchAudioStateRequest");
        game.DeclareSignals("SignalsToView", "BlockScreenUI", "UnblockScreenUI");
        game.DeclareSignals("ProgressSignals", "ReplacePlayerData", "LoadPlayerData", "GameDataLoaded", "GameDataFailed");
        game.DeclareSignals("AnalyticsSignals", "ConnectRequest", "IapPurchase", "SendEventRequest?");
        game.DeclareSignals("LocalizationSignals", "ChangeLanguageRequest", "LanguageChanged?");
    }

    private static void InstallSignIn(Roster game)
    {
        game.InstallSingle("AuthHelper");
        game.BindServiceToInterface("IAchievementsHandler", "GoogleAchievementsHandler");
        game.InstallEagerSingle("GoogleIDProvider");
        game.InstallEagerSingle("DeviceIDProvider", "AnonymousIDProvider", "DummyIDProvider");
        game.InstallService("GameCenterAuthBridge");
        game.InstallSingle("RequestQueue", "BackendURLService");
    }

    private static void InstallServices(Roster game)
    {
        game.InstallModel("GameModel", "PlayerModel");
        game.BindServiceToInterface("INetworkDataService", "StrovenixDataService");
        game.BindServiceToInterface("ILocalDataSyncService", "PreferencesLocalDataSync");
        game.BindServiceToInterface("IProgressChooser", "ProgressChooser");
        game.BindServiceToInterface("IProgressNotice", "ProgressNotice");
        game.BindServiceToInterface("INetworkErrorNotice", "NetworkErrorNotice");
        game.BindServiceToInterface("ILevelLoaderService", "LevelLoaderService");
        game.BindServiceToInterface("IAdvertisingDataService", "AdvertisingDataService");
        game.InstallModel(
            "CustomAuthProviderFactory", "ShowAdsBehaviourFactory", "AdsButtonInitializerFactory", "OfflineRoyaltiesInitializerFactory",
            "ConcertResetWindowPresenterInitializerFactory", "FreeChestViewInitializerFactory", "RunWheelAdsBehaviourFactory",
            "AdsWoFInitializerFactory", "AdsPhoneMarketingInitializerFactory", "MapGiftViewInitializerFactory");
        game.InstallService(
            "GameDataService", "NetworkController", "DataManager", "IdentificationService", "AuthenticationService",
            "AdsIDService", "GameContext", "AudioResourcesService", "AudioService", "LocalizationService", "IndicationStatusService");
    }
}
