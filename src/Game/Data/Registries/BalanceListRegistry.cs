using Korvalith.Engine.Platform;

namespace Korvalith.Game.Data.Registries;

/// <summary>A table that the build ships and balance data may replace as a whole, but never empty.</summary>
public abstract class BalanceListRegistry<TData>(Func<GameData, TData?[]?> table, string tableName) : RegistryListBase<TData>, IGameDataSettings
    where TData : class, IRegistryData
{
    public bool UpdateData(GameData gameData)
    {
        if (table(gameData) is not { } rows)
        {
            return false;
        }

        TData[] usable = [.. rows.OfType<TData>().Where(row => !string.IsNullOrEmpty(row.Id))];
        if (usable.Length > 0)
        {
            RegistryItems = usable;
        }
        else
        {
            PlatformLog.Warning($"All data empty for {tableName}");
        }

        return true;
    }
}
