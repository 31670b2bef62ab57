using System.Text.RegularExpressions;

namespace Korvalith.Game.Backend.Messages;

/// <summary>The card that a player shows on leaderboards.</summary>
public partial class UserData
{
    private const int LongestName = 24;

    /// <summary>Other players choose theirs, so it is kept free of markup and short enough for its line.</summary>
    public string? Name
    {
        get;
        init
        {
            var plain = value is null ? null : Markup().Replace(value, "");
            field = plain is { Length: > LongestName } ? plain[..LongestName] : plain;
        }
    }

    public AvatarType AvatarType { get; init; }
    public string[] AvatarItemIds { get; init; } = [];

    [GeneratedRegex("<[^>]*>?")]
    private static partial Regex Markup();
}

/// <summary>The card of the main board, with what the score is made of.</summary>
public sealed class CompositeScoreUserData : UserData
{
    public CompositeScoreUserData()
    {
    }

    public CompositeScoreUserData(UserData card)
    {
        Name = card.Name;
        AvatarType = card.AvatarType;
        AvatarItemIds = [.. card.AvatarItemIds];
    }

    public ServerMessage.LeaderBoardScoreData Score { get; init; } = new();
}
