using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Data.Progress;

/// <summary>Carries each load and save of the progress to everybody who keeps a part of it, ahead of all other receivers.</summary>
public static class PlayerStateInstaller
{
    public static void InstallBindings(Composer composer)
    {
        composer.SingleSelfOnly<Keepers>();
        composer.BindSignal<ProgressSignals.LoadPlayerData, Keepers>((keepers, signal) => keepers.Load(signal));
        composer.BindSignal<ProgressSignals.SavePlayerData, Keepers>((keepers, signal) => keepers.Save(signal.PlayerData));
    }

    /// <summary>Whoever fails costs nobody else anything.</summary>
    private sealed class Keepers(IContainer container)
    {
        private readonly Lazy<IReadOnlyList<IPlayerStateInitializer>> _all = new(() => container.ResolveAll<IPlayerStateInitializer>());
        private PlayerData? _last;

        public void Load(ProgressSignals.LoadPlayerData signal)
        {
            foreach (var keeper in _all.Value)
            {
                signal.IsIncomplete |= !Try(keeper, "load", () => keeper.LoadFromPlayerState(signal.PlayerData));
            }

            _last = signal.PlayerData;
        }

        /// <summary>Begins from the last progress, so that a part whose keeper fails stays as it was.</summary>
        public void Save(PlayerData playerData)
        {
            if (_last is not null)
            {
                playerData.Copy(_last);
            }

            foreach (var keeper in _all.Value)
            {
                Try(keeper, "save", () => keeper.SaveToPlayerState(playerData));
            }

            _last = playerData;
        }

        private static bool Try(IPlayerStateInitializer keeper, string task, Action action)
        {
            try
            {
                action();
                return true;
            }
            catch (Exception problem)
            {
                new Log().PlayerData().Custom($"{keeper.GetType().Name} can't {task} its part of the progress: {problem}").PrintError(assert: true);
                return false;
            }
        }
    }
}
