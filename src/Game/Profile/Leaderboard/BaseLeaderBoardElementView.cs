/*
 * Draws one row of a leaderboard: place, portrait, name and score, with a crown and stars for the
 * first three. A derived class calls Build in its template, which creates the nodes and stores
 * them in the fields, and later Fill for each entry the pooled row is to show. Ranks count from
 * zero in the data and from one on screen. Construct needs the name button from Build and opens a
 * hint with the full name on a tap.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Leaderboard;

/// <summary>One player's place on a board.</summary>
/// <param name="maxRank">The player's own place isn't told beyond it.</param>
public abstract class BaseLeaderBoardElementView(int maxRank) : BasePoolable
{
    public const float Height = 148;

    private const float RankInwards = 12;
    private const float RankBelowCrown = -30;
    /// <summary>
    /// Serves as the background index for places below the podium and also as the number of podium
    /// places: ranks 0, 1 and 2 use the indices before it.
    /// </summary>
    private const int OthersBackground = 3;
    private const int OwnBackground = 4;

    private ViewConfig _viewConfig = null!;
    private IViewController _views = null!;
    private string _fullName = "";

    private Image _background = null!;
    private Image _avatar = null!;
    private Image _crown = null!;
    private Node _stars = null!;
    private Label _rank = null!;
    private Label _name = null!;
    private Label _rating = null!;
    private Node _nameButton = null!;

    /// <summary>The account whose place this is.</summary>
    public string Id { get; private set; } = "";

    [Inject]
    public void Construct(ViewConfig viewConfig, IViewController views)
    {
        (_viewConfig, _views) = (viewConfig, views);
        // The lambda reads _fullName when tapped, so a reused row explains the name it shows now.
        _nameButton.Need<Button>().Click.Add(() => _views.ShowView<InfoTextHint, InfoTextHint.Data>(new("fullNameHint", [_fullName], _name.Node.WorldPosition, IsRich: false)));
    }

    /// <summary>
    /// The row may have shown another player before, so each part is set here in both directions,
    /// on the podium and off it.
    /// </summary>
    protected void Fill<TCard>(LeaderBoardUserData<TCard> entry, long score, bool isSelf)
        where TCard : UserData
    {
        Id = entry.Id;
        // An entry without user data is looked up as None; if no row of the config matches, the
        // sprite becomes null.
        _avatar.Sprite = Array.Find(_viewConfig.AvatarDefaultImages, row => row.AvatarType == (entry.UserData?.AvatarType ?? AvatarType.None))?.Sprite;
        // With rich text off, markup inside a player's name shows as it was typed.
        _name.Rich = false;
        // The full name is kept aside because the next call works on the label, while the hint
        // needs the name as it came.
        _name.Text = _fullName = entry.UserData?.Name ?? "";
        _name.RemoveSharpedText();
        _rank.Text = RankText(entry.Rank, isSelf);
        _rating.Text = score.ToString(CultureInfo.InvariantCulture);
        // The lower bound matters: a rank of -1 would otherwise be used as an index into the
        // backgrounds and crowns.
        var isOnPodium = entry.Rank is >= 0 and < OthersBackground;
        // The player's own row takes background 4 even on the podium, but still gets its crown and
        // stars there.
        _background.Sprite = _viewConfig.LeaderBoardBackgrounds[isSelf ? OwnBackground : isOnPodium ? entry.Rank : OthersBackground];
        _crown.Sprite = isOnPodium ? _viewConfig.LeaderBoardRankCrowns[entry.Rank] : null;
        _crown.Node.SetActive(isOnPodium);
        // On the podium the number moves down to make room for the crown; elsewhere it goes back
        // to its usual height.
        _rank.Node.Left(RankInwards, isOnPodium ? RankBelowCrown : 2);
        _stars.SetActive(isOnPodium);
    }

    protected void Explain(string textId, Node place, params object[] parameters) =>
        _views.ShowView<InfoTextHint, InfoTextHint.Data>(new InfoTextHint.Data(textId, parameters, place.WorldPosition));

    /// <param name="scoreIcon">What the score is counted in.</param>
    /// <param name="score">Holds the score.</param>
    protected Node Build(string scoreIcon, out Node score) => Kit.Picture("ui/leaderboard_other").Named("Row").Sized(900, Height).Out(out _background).With(this).Holding(
        Kit.Value(TextLook.Number).Sized(116, 70).Left(RankInwards, 2).Out(out _rank),
        Kit.Icon(size: 72).Left(34, 30).Out(out _crown),
        Kit.Picture("ui/round_cream").Sized(112, 112).Left(136, 2).Holding(Kit.Icon(size: 100).Center(0, 2).Out(out _avatar)),
        new Node("NameButton")
        {
            // Without stars the name moves into the middle.
            Components = { new TouchArea(), new Button(), new ColumnLayout { Align = new(0, 0.5f) } },
        }.Fill(262, 12, 308, 8).Out(out _nameButton).Holding(
            Kit.Value(TextLook.Name.Left).Sized(330, 56).Out(out _name),
            Kit.Row(4).Sized(110, 36).Out(out _stars).Holding(
                Kit.Icon("ui/star_full", 34), Kit.Icon("ui/star_full", 34), Kit.Icon("ui/star_full", 34))),
        new Node("Score").Sized(280, 110).Right(26).Out(out score).Holding(
            Kit.Icon(scoreIcon, 66).Left(4, 2),
            Kit.Value(TextLook.Number.Left).Fill(78, 8, 4, 4).Out(out _rating)));

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The limit holds only for the player's own row. With a maxRank of 1000 his rank 999 reads
    /// 1000 and his rank 1000 reads 1000+, while another player's rank 1000 reads 1001. A negative
    /// own rank gives an empty text.
    /// </summary>
    private string RankText(int rank, bool isSelf) => !isSelf ? Number(rank + 1)
        : rank < 0 ? ""
        : rank >= maxRank ? $"{maxRank}+"
        : Number(rank + 1);
}
