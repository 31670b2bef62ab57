using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <summary>A role that this build doesn't know is an ordinary player's.</summary>
    public static bool IsTestUser(this LoginToken token) => token.Role.ToEnum(Role.Player) == Role.Tester;

    /// <summary>Whether the backend names a version newer than this build.</summary>
    public static bool IsAvailableNewVersionOfApp(this ServerMessage.ClientVersion clientVersion) =>
        new ApplicationVersion(clientVersion.AndroidVersion).AreBigger(AppVersion.Current);
}
