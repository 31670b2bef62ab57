namespace Korvalith.Game.Data.Settings;

/// <summary>A row of a settings table. Ids are unique within their table.</summary>
public interface IRegistryData
{
    string Id { get; }
}
