/*
 * Shows one player's row on the challenge board. Initialize passes the entry and its score to the
 * base row's Fill, and the template builds that row with the disc picture.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Profile.Leaderboard;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>One player's place in the challenge.</summary>
public sealed class STELeaderboardElementView() : BaseLeaderBoardElementView(maxRank: 5000)
{
    public void Initialize(LeaderBoardUserData<UserData> entry, bool isSelf) => Fill(entry, entry.Score, isSelf);

    [Template]
    private static Node Template() => new STELeaderboardElementView().Build("currency/STDisk", out _);
}
