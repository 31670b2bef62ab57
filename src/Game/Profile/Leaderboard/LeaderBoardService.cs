/*
 * Works out the player's respect from concerts, managers, prestige buildings and avatar items, and
 * sends it to the backend with the player's card. Once the game is on, changes in these sources
 * are gathered into one delayed emission, which sends the score if IsKnown holds at that moment.
 * The arithmetic is left to LeaderBoardScoreAlgorithm, which gets the current inventories and
 * settings on each call, so no score is stored here. The only state is the running subscription in
 * _sending.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Profile.Avatar;
using R3;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>Adds up the player's respect and keeps the common board informed of it.</summary>
public sealed class LeaderBoardService(
    ConcertService concerts,
    INetworkDataService backend,
    ManagerInventory managers,
    PrestigeItemInventory prestigeItems,
    PrestigeCurrencyGeneratorInventory generators,
    AvatarItemInventory avatarItems,
    ConcertSettingsRegistry concertTable,
    RarityUpgradeSettingsRegistry rarities,
    AvatarGeneralSettings avatarGeneral,
    AvatarService avatar,
    PlayerModel player,
    SignalBus signals) : IGameService, IInitializable, IDisposable
{
    /// <summary>
    /// With the default nickname, 2 completed concerts leave IsKnown false and 3 make it true; with
    /// another nickname the count doesn't matter.
    /// </summary>
    private const int MIN_CONCERT_PASSED = 3;

    /// <summary>
    /// Each further change starts the wait anew: changes at 0, 3 and 4 seconds give one emission,
    /// at 9 seconds.
    /// </summary>
    private static readonly TimeSpan _quietTime = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Assigning a new subscription disposes the one before, so a repeated GameOnSignal doesn't
    /// lead to double sending.
    /// </summary>
    private readonly SerialDisposable _sending = new();

    /// <summary>Emits when the score may have changed and nothing followed for a while.</summary>
    public Observable<Unit> TotalLeaderPointsChangedUnitObservable => Observable.Merge(
        concerts.CurrentConcertProgressChanged,
        avatarItems.InventoryChanged,
        managers.InventoryChanged,
        generators.InventoryChanged,
        signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable(),
        signals.GetStream<PrestigeSignals.LevelUpdated>().AsUnitObservable()).Debounce(_quietTime);

    /// <summary>Beginners don't crowd the board, unless they have made a name for themselves.</summary>
    public bool IsKnown => concerts.MaxCompletedConcertNumber >= MIN_CONCERT_PASSED
        || player.AvatarNicknameReactiveProperty.CurrentValue != LabelsContainer.NICKNAME_DEFAULT;

    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() => _sending.Disposable = TotalLeaderPointsChangedUnitObservable
        .Where(_ => IsKnown)
        .Subscribe(_ => SendLeaderboardScoreData(null)));

    /// <summary>
    /// Empty because no score is kept here: the next call reads the inventories as they then are.
    /// </summary>
    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
    }

    public void Dispose() => _sending.Dispose();

    public double GetTotalLeaderPoints() => GetConcertPoints() + GetManagersPoints() + GetPrestigeLeaderPoints() + GetAvatarPoints();

    public double GetConcertPoints() => LeaderBoardScoreAlgorithm.GetConcertLeaderPoints(concerts.ConcertsPassed, concertTable.GetItems());

    /// <summary>
    /// With 10 first points, 50 last points and 4 upgrade rows, a manager at upgrade 1 brings 10,
    /// and at upgrade 3 (50 - 10) / 4 * 2 + 10 = 30.
    /// </summary>
    public double GetManagersPoints() =>
        LeaderBoardScoreAlgorithm.GetManagersLeaderPoints(managers.GetCurrentData(), managers.GetCopyOfSettings(), rarities.GetItems());

    /// <summary>
    /// The number of item settings is the step count for generators too, so a new item row changes
    /// their worth: a generator going from 0 to 100 brings 40 at upgrade 3 with 5 item rows, but 20
    /// with 10.
    /// </summary>
    public double GetPrestigeLeaderPoints() => LeaderBoardScoreAlgorithm.GetPrestigeLeaderPoints(
        generators.GetCurrentData(), prestigeItems.GetCurrentData(), prestigeItems.GetCopyOfSettings(), generators.GetCopyOfSettings());

    /// <summary>Clothes count for whoever owns them, worn or not.</summary>
    public double GetAvatarPoints() => LeaderBoardScoreAlgorithm.GetAvatarItemsLeaderPoints(OwnedItemIds(), avatarItems.GetCopyOfSettings(), avatarGeneral);

    public double GetAvatarItemLeaderPoints(AvatarItemSettings item) => LeaderBoardScoreAlgorithm.GetAvatarItemLeaderPoints(item, avatarGeneral);

    /// <summary>The card that others see of the player.</summary>
    public UserData GetLeaderboardSelfUserData() => new()
    {
        Name = string.IsNullOrEmpty(player.AvatarNickname) ? LabelsContainer.NICKNAME_DEFAULT : player.AvatarNickname,
        AvatarType = avatar.CurrentAvatarType.CurrentValue,
        AvatarItemIds = OwnedItemIds(),
    };

    /// <summary>
    /// Each cast drops the fraction: avatar items worth 10.6 show as 10 here, while the total sent
    /// beside them is rounded only after adding up.
    /// </summary>
    public CompositeScoreUserData GetCompositeScoreUserData() => new(GetLeaderboardSelfUserData())
    {
        Score = new ServerMessage.LeaderBoardScoreData
        {
            ConcertScore = (int)GetConcertPoints(),
            ManagerScore = (int)GetManagersPoints(),
            PrestigeScore = (int)GetPrestigeLeaderPoints(),
            AvatarItemScore = (int)GetAvatarPoints(),
        },
    };

    /// <summary>
    /// Doesn't look at IsKnown itself, so a caller who wants beginners kept off the board has to
    /// ask first.
    /// </summary>
    public void SendLeaderboardScoreData(Action<bool>? callback) =>
        backend.SendLeaderboardScore((long)Math.Round(GetTotalLeaderPoints()), GetCompositeScoreUserData(), callback);

    /// <summary>Answers the top of the board, or nothing when it can't be had.</summary>
    public void LoadScoreData(Action<LeaderBoardData<CompositeScoreUserData>?> callback) => backend.GetLeaderScoreData(callback);

    /// <summary>The player's own row as he is now, without a place.</summary>
    public LeaderBoardUserData<CompositeScoreUserData> GetSelfLocalUserData() => new()
    {
        Id = "",
        Rank = -1,
        Score = (long)GetTotalLeaderPoints(),
        UserData = GetCompositeScoreUserData(),
        ImageUrl = "",
    };

    private string[] OwnedItemIds() => [.. avatarItems.Models.Select(item => item.Id)];
}
