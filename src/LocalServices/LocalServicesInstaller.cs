using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;
using Korvalith.Game.Analytics.Handlers;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Notifications;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Products;
using Korvalith.LocalServices.Ads;
using Korvalith.LocalServices.Analytics;
using Korvalith.LocalServices.Backend;
using Korvalith.LocalServices.Bets;
using Korvalith.LocalServices.Notifications;
using Korvalith.LocalServices.Social;
using Korvalith.LocalServices.Store;

namespace Korvalith.LocalServices;

/// <summary>Binds what a desktop has in place of servers and phone services.</summary>
public static class LocalServicesInstaller
{
    /// <summary>The stored settings by which people choose what the game works with.</summary>
    public static IReadOnlyCollection<string> SettingKeys { get; } = [BackendChoice.AddressKey, BackendFaults.ReceiptKey, LocalStore.FaultKey, SponsorBreaks.FaultKey];

    /// <param name="composer">Takes the bindings.</param>
    /// <param name="folder">The player's data folder.</param>
    /// <param name="preferences">The stored settings, which may name a real backend.</param>
    /// <param name="clock">Tells the stand-in backend the date.</param>
    /// <param name="challenges">Those that it lets take turns.</param>
    public static void InstallBindings(Composer composer, string folder, IPreferences preferences, TimeProvider clock, string[] challenges)
    {
        var key = UserKey.Open(Path.Combine(folder, "user.key"), PlatformLog.Warning);
        var standIn = new StandInBackend(Path.Combine(folder, "backend"), key, clock, challenges);
        standIn.Faults.Read(preferences);
        composer.Instance(key);
        composer.Instance(standIn.Receipts);
        composer.Instance(BackendChoice.Connect(preferences, standIn));
        composer.SingleAs<IBetOffice, BetOffice>();
        composer.SingleAs<ISocialPlatform, LocalSocialPlatform>();
        composer.SingleAs<IAdMediation, SponsorBreaks>();
        composer.SingleAs<IAnalyticsSink, AnalyticsLog>();
        composer.SingleAs<IPushNotificationHandler, DesktopNotifications>();
        composer.SingleAs<IPlatformStore, LocalStore>();
    }
}
