namespace Korvalith.Game.Backend.Client;

/// <summary>A board of the list; the times are UTC texts.</summary>
public sealed record LeaderboardModel(string Name, string Started, string Finished);

/// <summary>The top of a board and the player's own place.</summary>
public sealed record LeaderBoardData<T>(LeaderBoardUserData<T>[] LeaderBoardUserDataArray, LeaderBoardUserData<T> LeaderBoardUserSelf);

/// <summary>One place: ranks count from 0, -1 means none.</summary>
public sealed record LeaderBoardUserData<T>(string Id, int Rank, long Score, T? UserData, string ImageUrl);
