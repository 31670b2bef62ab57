using System.Globalization;

namespace Korvalith.Game.Backend.Client;

/// <summary>A downloaded progress document and the versions that came with it.</summary>
public sealed record PlayerDataContext(uint? PlayerDataMigrationVersion, uint? PlayerDataVersion, string RawPlayerData)
{
    public const string MigrationVersionHeader = "X-Player-Data-Migration-Version";

    public const string VersionHeader = "X-Profile-Version";
}
