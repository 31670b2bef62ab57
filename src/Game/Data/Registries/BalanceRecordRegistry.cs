using System.Reflection;

namespace Korvalith.Game.Data.Registries;

/// <summary>
/// A single record that the build ships. Balance data overwrites its members in place, except those marked with
/// <see cref="KeepShippedAttribute"/>, so everybody who holds the record sees the new values.
/// </summary>
public abstract class BalanceRecordRegistry<TData>(Func<GameData, TData?> table) : RegistryBase<TData>, IGameDataSettings
    where TData : class, new()
{
    private static readonly PropertyInfo[] Members = [.. typeof(TData).GetProperties().Where(member => member.CanWrite)];
    private static readonly PropertyInfo[] Replaceable = [.. Members.Where(member => !member.IsDefined(typeof(KeepShippedAttribute)))];

    /// <summary>Takes every member of the record that the build ships.</summary>
    public void Ship(GameData shipped) => Take(Members, shipped);

    public bool UpdateData(GameData gameData) => Take(Replaceable, gameData);

    private bool Take(PropertyInfo[] members, GameData gameData)
    {
        if (table(gameData) is not { } record)
        {
            return false;
        }

        foreach (var member in members)
        {
            member.SetValue(Data, member.GetValue(record));
        }

        return true;
    }
}
