using System.Text;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Storage;

namespace Korvalith.Game.Data.Registries;

/// <summary>
/// Hands new balance data to every registry, then to everybody who keeps settings of their own. Who can't take it keeps what it has
/// and holds up nobody else; the stored copy is then dropped, so that the next start asks the backend again.
/// </summary>
public sealed class GameDataUpdater(IContainer container, ILocalDataSyncService storage, CurrencySettingsRegistry currencies, GeneralSettings general)
{
    private readonly Lazy<IReadOnlyList<IGameDataSettings>> _registries = new(() => container.ResolveAll<IGameDataSettings>());
    private readonly Lazy<IReadOnlyList<IGameDataInitialize>> _holders = new(() => container.ResolveAll<IGameDataInitialize>());

    public void Update(GameData? gameData)
    {
        if (gameData is null)
        {
            return;
        }

        var failures = 0;
        var log = new StringBuilder("updated registries: ");
        foreach (var registry in _registries.Value)
        {
            Try(registry, () =>
            {
                if (registry.UpdateData(gameData))
                {
                    log.Append(registry.GetType().Name).Append(", ");
                }
            });
        }

        log.Append("\n\nupdated instances: ");
        foreach (var holder in _holders.Value)
        {
            log.Append(holder.GetType().Name).Append(", ");
            Try(holder, () => holder.UpdateGameData(gameData));
        }

        CurrencyExtensions.Initialize(currencies.GetItems(), general);
        new Log().GameData().Custom(log.ToString()).PrintLog();
        if (failures > 0)
        {
            storage.DeleteLocalGameData();
        }

        void Try(object owner, Action update)
        {
            try
            {
                update();
            }
            catch (Exception problem)
            {
                failures++;
                new Log().GameData().Custom($"{owner.GetType().Name} can't take the balance data: {problem}").PrintError(assert: true);
            }
        }
    }
}
