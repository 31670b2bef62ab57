namespace Korvalith.Game.Data.Types;

/// <summary>What earns discs in a short-term event.</summary>
public enum ChallengeType
{
    None = -1,
    UpgradeInstruments,
    UpgradeManagers,
    RecordSongs,
}
