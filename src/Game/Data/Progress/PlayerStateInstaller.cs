using Korvalith.Engine.Composition;

namespace Korvalith.Game.Data.Progress;

/// <summary>Carries each load and save of the progress to everybody who keeps a part of it, ahead of all other receivers.</summary>
public static class PlayerStateInstaller
{
    public static void InstallBindings(Composer composer)
    {
        composer.SingleSelfOnly<Keepers>();
        composer.BindSignal<ProgressSignals.LoadPlayerData, Keepers>((keepers, signal) => keepers.Load(signal.PlayerData));
        composer.BindSignal<ProgressSignals.SavePlayerData, Keepers>((keepers, signal) => keepers.Save(signal.PlayerData));
    }

    private sealed class Keepers(IContainer container)
    {
        private readonly Lazy<IReadOnlyList<IPlayerStateInitializer>> _all = new(() => container.ResolveAll<IPlayerStateInitializer>());

        public void Load(PlayerData playerData)
        {
            foreach (var keeper in _all.Value)
            {
                keeper.LoadFromPlayerState(playerData);
            }
        }

        public void Save(PlayerData playerData)
        {
            foreach (var keeper in _all.Value)
            {
                keeper.SaveToPlayerState(playerData);
            }
        }
    }
}
