/*
 * Runs a sync round after each published sign-in result. An outdated app stops the round with
 * GameDataFailed; otherwise the game data is loaded, announced, and followed by the player's
 * progress.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Storage;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Backend.Sync;

/// <summary>Leads from the end of a sign-in, whatever its result, to the balance data and the player's progress.</summary>
public sealed class DataSyncRule(
    AuthenticationService authentication, INetworkDataService network, GameDataService gameDataService, DataManager dataManager, PlayerModel player, SignalBus signalBus)
    : DisposableService, IGameRule, IInitializable
{
    /// <summary>
    /// Set once a round gets past the version check. The first such round runs even without
    /// authorization; later ones need it.
    /// </summary>
    private bool _hasSynced;

    public void Initialize() => authentication.AuthenticationResultObservable.Subscribe(_ => Sync()).AddTo(this);

    private void Sync()
    {
        if (authentication.ClientInfo.LastClientVersion.IsAvailableNewVersionOfApp())
        {
            new Log().App().Custom("Available New Version of the App!").PrintLog();
            signalBus.Fire<ProgressSignals.GameDataFailed>();
            return;
        }

        if (authentication.Authenticated)
        {
            // Done while authenticated and ahead of the check below, so the flag is updated even
            // if the round then stops.
            player.SetIsTestUser(authentication.LoginData.IsTestUser());
        }

        // Without a sign-in the backend has nothing that the first round didn't bring.
        if (_hasSynced && !network.IsAuthorizedReactiveProperty.CurrentValue)
        {
            return;
        }

        _hasSynced = true;
        var version = gameDataService.CheckGameDataVersion(authentication.ClientInfo.GameDataVersion);
        new Log().GameData().Custom($"Loading game data {version}").PrintLog();
        gameDataService.LoadGameData(version, gameData =>
        {
            new Log().GameData().Custom("GameData is loaded!").PrintLog();
            signalBus.Fire(new ProgressSignals.GameDataLoaded(gameData));
            // Asked for in the callback, after GameDataLoaded has been fired, so progress isn't
            // requested before the game data is there.
            dataManager.LoadPlayerData();
        });
    }
}
