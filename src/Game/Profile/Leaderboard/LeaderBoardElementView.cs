/*
 * Fills a leaderboard row with a composite score, and on a tap on the score explains the parts it
 * is made of. ConstructDetails hangs its handler on the score node, which Template must have built
 * and given a button before.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>One player's place on the common board.</summary>
public sealed class LeaderBoardElementView() : BaseLeaderBoardElementView(maxRank: 1000)
{
    /// <summary>
    /// The tap handler reads this when tapped, so it has to match the entry shown last.
    /// </summary>
    private ServerMessage.LeaderBoardScoreData _score = new();
    private Node _details = null!;

    [Inject]
    public void ConstructDetails() => _details.Need<Button>().Click.Add(
        () => Explain("ratingDetails", _details, _score.ConcertScore, _score.ManagerScore, _score.PrestigeScore, _score.AvatarItemScore));

    public void Initialize(LeaderBoardUserData<CompositeScoreUserData> entry, bool isSelf)
    {
        // An entry without user data or a score gets a blank score object, so neither Fill nor the
        // tap meets a null.
        _score = entry.UserData?.Score ?? new ServerMessage.LeaderBoardScoreData();
        Fill(entry, _score.TotalScore, isSelf);
    }

    [Template]
    private static Node Template()
    {
        var view = new LeaderBoardElementView();
        var row = view.Build("icons/Respect", out view._details);
        view._details.With(new TouchArea(), new Button());
        return row;
    }
}
