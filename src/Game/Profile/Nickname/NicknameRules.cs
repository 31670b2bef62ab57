/*
 * Handles the nickname signals: one rule has a wished name checked, one puts a name into effect,
 * and one replaces an empty name by the default. A check only answers through the request's
 * callback; the name changes when ApplyNicknameRequest is fired. The rule for empty names fires
 * that same signal, so its default takes the same path through ApplyNicknameRule as a chosen name.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Profile.Leaderboard;
using R3;

namespace Korvalith.Game.Profile.Nickname;

/// <summary>Asks the backend whether a name may be used.</summary>
public sealed class ChangeNicknameRequestRule(INetworkDataService backend, SignalBus signals) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PlayerSignals.ChangeNicknameRequest>(Check);

    private void Check(PlayerSignals.ChangeNicknameRequest request)
    {
        if (string.IsNullOrEmpty(request.Nickname))
        {
            PlatformLog.Warning("Nickname is empty");
            // The callback is answered here too, so that the asker isn't left waiting for a check
            // that never starts.
            request.ResultCallback?.Invoke(false, "Nickname is empty");
        }
        else
        {
            RemoteValidation(request);
        }
    }

    public void RemoteValidation(PlayerSignals.ChangeNicknameRequest request) =>
        backend.CheckNicknameId(NetworkDataBuilder.CreateCheckNicknameData(request.Nickname), request.ResultCallback);

    /// <summary>Decides without a backend, which then can't tell namesakes apart for certain.</summary>
    public static void LocalValidation(PlayerSignals.ChangeNicknameRequest request)
    {
        var isRude = SwearWords.AreIn(request.Nickname);
        // On success the message carries the full name: "Bob" with a draw of 42 becomes Bob, the
        // separator and 42. Without a backend, the number makes equal names unlikely but not
        // impossible.
        request.ResultCallback?.Invoke(!isRude, isRude ? "" : $"{request.Nickname}{LabelsContainer.NICKNAME_SEPARATOR}{SharedRandom.Range(0, 10_000)}");
    }
}

/// <summary>The player is called so from now on, on the boards as well.</summary>
public sealed class ApplyNicknameRule(SignalBus signals, PlayerModel player, LeaderBoardService leaderBoard, STEventService shortEvents) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PlayerSignals.ApplyNicknameRequest>(request => Apply(request.Param));

    private void Apply(string? nickname)
    {
        if (string.IsNullOrEmpty(nickname))
        {
            PlatformLog.Warning("Nickname is empty");
            return;
        }

        // The name must be set before IsKnown is read, because a name other than the default can
        // by itself make the player known.
        player.SetNickName(nickname);
        if (leaderBoard.IsKnown)
        {
            leaderBoard.SendLeaderboardScoreData(null);
        }

        shortEvents.TrySendDiscs(Currency.Zero);
    }
}

/// <summary>Nobody goes without a name.</summary>
public sealed class CheckEmptyNicknameRule(SignalBus signals, PlayerModel player) : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _watch;

    /// <summary>
    /// A reactive property emits its present value on subscription, so a name that is empty from
    /// the start is caught as well as one emptied later.
    /// </summary>
    public void Initialize() => _watch = player.AvatarNicknameReactiveProperty
        .Where(string.IsNullOrEmpty)
        .Subscribe(_ => signals.Fire(new PlayerSignals.ApplyNicknameRequest { Param = LabelsContainer.NICKNAME_DEFAULT }));

    public void Dispose() => _watch?.Dispose();
}
