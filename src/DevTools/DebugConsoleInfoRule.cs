/*
 * Fills the console with facts about the build, the player, the clock and the economy. Initialize
 * registers them as functions, which the console calls when a report is written, so most show the
 * state of the services at that moment. Two subscriptions add more facts later: one for each user
 * that signs in, one for the data versions when the game comes on. Dispose ends these
 * subscriptions but leaves the facts in the console.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.DevTools;

/// <summary>Tells the console who plays what, and how the economy stands.</summary>
public sealed class DebugConsoleInfoRule(
    SignalBus signals,
    DebugConsole console,
    GameConfig config,
    IdentificationService identification,
    AuthHelper device,
    AdsIDService ads,
    GameDataService gameData,
    PlayerModel player,
    TimeService time,
    OfflineService offline,
    StudioService studios,
    ConcertService concerts,
    SongService songs,
    CommonBonusesService bonuses,
    PhoneMarketingEventService phone) : IGameRule, IInitializable, IDisposable
{
    private const string Game = "Korvalith";
    private const string Clock = "Time";
    private const string Economy = "Economy";

    private readonly CompositeDisposable _life = [];
    /// <summary>
    /// A timestamp rather than a date, so that a change of the system clock doesn't distort the
    /// elapsed time.
    /// </summary>
    private readonly long _start = TimeProvider.System.GetTimestamp();
    /// <summary>
    /// Makes the title of each user's fact unique, because AddInfo replaces a fact of the same
    /// category and title.
    /// </summary>
    private int _userIdIndex;

    public void Initialize()
    {
        PlatformLog.Info($"Current region {RegionInfo.CurrentRegion}");
        console.AddInfo(Game, "Current Region", () => RegionInfo.CurrentRegion.Name);
        console.AddInfo(Game, "Environment", () => config.CurrentEnvironment);
        console.AddInfo(Game, "Version", AppVersion.ToString);
        console.AddInfo(Game, "Device ID", () => device.DeviceId);
        console.AddInfo(Game, "Advertising ID", () => ads.AdsIDProperty.Value);
        // No user and a user with the Id "0" both count as not connected.
        console.AddInfo(Game, "Signed in", () => identification.UserReactiveProperty.CurrentValue is { Id: not "0" } ? "connected" : "not connected");
        console.AddInfo(Game, "Test user", () => player.IsTestUser.ToString());
        // The property hands over its current value on subscribing, so a user who is already known
        // is listed at once.
        _life.Add(identification.UserReactiveProperty.Subscribe(UpdateUserOption));
        _life.Add(signals.GetStream<GameSignals.GameOnSignal>().Subscribe(_ =>
        {
            // Both versions are read when the signal comes, not when somebody looks, so the facts
            // keep the state of that moment. A further signal replaces them, since the titles stay
            // the same.
            var (balance, progress) = (gameData.CurrentGameDataVersion.ToString(), player.Version);
            console.AddInfo(Game, "Game data version", () => balance);
            console.AddInfo(Game, "Player data version", () => progress.ToString(CultureInfo.InvariantCulture));
        }));
        AddTimes();
        AddEconomy();
    }

    public void Dispose() => _life.Dispose();

    private static string Amount(Currency amount, CurrencyType type) => amount.ToAbbreviation(type);

    // Who signs in another way has been somebody else before, and reports may be about either.
    private void UpdateUserOption(UserID? user)
    {
        if (user is not null)
        {
            // The title, with the provider and the number, is fixed here, once for each user: the
            // first gets 0, the next 1. Inside the function the number would grow with each look.
            console.AddInfo(Game, $"User ID {identification.IDProviderTypeProperty.CurrentValue} {_userIdIndex++}", () => user.Id);
        }
    }

    private void AddTimes()
    {
        // The backslashes keep the unit letters and spaces literal: 93784 seconds read "1d 2h 3m
        // 4s".
        console.AddInfo(Clock, "Elapsed time", () => TimeProvider.System.GetElapsedTime(_start).ToString(@"d\d\ h\h\ m\m\ s\s", CultureInfo.InvariantCulture));
        console.AddInfo(Clock, "Game seconds", () => time.GameNowTotalSeconds.ToString(CultureInfo.InvariantCulture));
        console.AddInfo(Clock, "Real date", () => time.RealNowDateTime.ToString(CultureInfo.InvariantCulture));
        // Once the end has passed the difference is negative and shows as 0: an end at 500 seen at
        // 620 gives 0, not -120.
        console.AddInfo(Clock, "Phone's levels are kept for", () => Math.Max(phone.AdsEventResetLevelEndTime - time.GameNowTotalSeconds, 0).ToString(CultureInfo.InvariantCulture));
        console.AddInfo(Clock, "Paused", () => time.IsGameOnPause.Value.ToString());
        console.AddInfo(Clock, "Offline mode", () => offline.IsOfflineMode.ToString());
    }

    private void AddEconomy()
    {
        console.AddInfo(Economy, "ConcertHype", () => Amount(studios.ConcertTotalHype, CurrencyType.Inspiration));
        console.AddInfo(Economy, "StudioHype", () => $"+{studios.StudioTotalHype.ToAbbreviationWithoutDivider(CurrencyType.Nope)}%");
        console.AddInfo(Economy, "SongIncome", () => Amount(songs.SongIncome, CurrencyType.Cash));
        console.AddInfo(Economy, "Offline cash of an hour", () => Amount(offline.GetOfflineCash(3600), CurrencyType.Cash));
        // The product starts at 1, so without such a bonus the fact reads 1; bonuses of 2 and 1.5
        // give 3.
        console.AddInfo(Economy, "Offline bonus x", () => bonuses.GetBonuses(UpgradeCategories.Song)
            .Where(bonus => bonus.BonusType == BonusTypes.OfflineIncomeMultiplier)
            .Aggregate(1.0, (product, bonus) => product * bonus.BonusValue).ToString(CultureInfo.InvariantCulture));
        console.AddInfo(Economy, "Offline hype of a second", () => Amount(offline.GetInstrumentsOfflineIncome(1), CurrencyType.Inspiration));
        // Level 0 has no concert before it, and the lookup would otherwise ask for level -1.
        console.AddInfo(Economy, "Prev concert target hype", () => concerts.ConcertLevel == 0
            ? "none" : Amount(concerts.GetConcertTargetValue(concerts.ConcertLevel - 1), CurrencyType.Inspiration));
        console.AddInfo(Economy, "Concert target hype", () => Amount(concerts.TargetConcertProgress, CurrencyType.Inspiration));
        // Each pass has its own variable, so each function keeps asking for its own category. A
        // new enum value gets its fact without a change here.
        foreach (var category in Enum.GetValues<UpgradeCategories>())
        {
            console.AddInfo("Bonuses", category.ToString(), () => DebugBonuses.Describe(bonuses.GetBonuses(category)));
        }
    }
}
