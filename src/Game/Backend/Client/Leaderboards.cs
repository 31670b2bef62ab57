namespace Korvalith.Game.Backend.Client;

/// <summary>A board of the list; the times are UTC texts.</summary>
public sealed record LeaderboardModel(string Name, string Started, string Finished);

/// <summary>The top of a board and the player's own place.</summary>
public sealed class LeaderBoardData<T>
{
    public LeaderBoardUserData<T>[] LeaderBoardUserDataArray { get; init; } = [];
    public LeaderBoardUserData<T> LeaderBoardUserSelf { get; init; } = new();
}

/// <summary>One place on a board.</summary>
public sealed class LeaderBoardUserData<T>
{
    public string Id { get; init; } = "";

    /// <summary>Counts from 0; -1 means none.</summary>
    public int Rank { get; set; } = -1;
    public long Score { get; init; }
    public T? UserData { get; init; }
    public string ImageUrl { get; init; } = "";
}
