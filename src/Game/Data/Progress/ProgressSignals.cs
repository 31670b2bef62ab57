using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Data.Progress;

public static class ProgressSignals
{
    /// <summary>Something worth keeping happened: save to the device at the next second.</summary>
    public sealed class ForceSaveStateRequest;

    /// <summary>The backend serves a newer version of the game.</summary>
    public sealed class GameDataFailed;

    public sealed class GameDataLoaded(GameData? gameData)
    {
        public GameData? GameData { get; } = gameData;
    }

    public sealed class LoadPlayerData(PlayerData playerData)
    {
        public PlayerData PlayerData { get; } = playerData;

        /// <summary>Whether somebody couldn't take his part, so that the next save will lack it.</summary>
        public bool IsIncomplete { get; set; }
    }

    /// <summary>Carries the document that every persistent part writes its fields into.</summary>
    public sealed class SavePlayerData(PlayerData playerData)
    {
        public PlayerData PlayerData { get; } = playerData;
    }

    /// <summary>The document is safe on this device.</summary>
    public sealed class PlayerDataSaved(PlayerData playerData)
    {
        public PlayerData PlayerData { get; } = playerData;
    }

    /// <summary>The player is about to be asked with which progress he goes on.</summary>
    public sealed class ProgressChoiceDue
    {
        /// <summary>Whether he is busy with something that neither of them holds yet.</summary>
        public bool MustWait { get; set; }
    }

    public sealed class ReplacePlayerData(PlayerData playerData, bool isLocal)
    {
        public PlayerData PlayerData { get; } = playerData;

        public bool IsLocal { get; } = isLocal;
    }

    public sealed class ResetPlayerData;

    public sealed class ResetServicesProgressRequest;

    public sealed class PurchaseInvestmentsUpgradeRequest : SignalTwoClassParams<string, string>
    {
        public string? InvestmentId => Param;

        public string? UpgradeId => Param1;
    }
}
