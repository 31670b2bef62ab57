namespace Korvalith.Game.Backend.Messages;

/// <summary>The card that a player shows on leaderboards.</summary>
public class UserData
{
    private const int LongestName = 24;

    /// <summary>Other players choose theirs, so it is kept short enough for its line. Labels show it as plain text.</summary>
    public string? Name
    {
        get;
        init => field = value is { Length: > LongestName } ? value[..LongestName] : value;
    }

    public AvatarType AvatarType { get; init; }
    public string[] AvatarItemIds { get; init; } = [];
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
