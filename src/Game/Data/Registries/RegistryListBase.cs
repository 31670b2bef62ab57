namespace Korvalith.Game.Data.Registries;

/// <summary>A table of settings records in authored order.</summary>
public abstract class RegistryListBase<TData>(params TData[] items)
    where TData : class, IRegistryData
{
    /// <summary>Replaced as a whole, never edited: whoever took the array keeps it as it was.</summary>
    protected TData[] RegistryItems { get; set; } = items;

    public int Length => RegistryItems.Length;

    public IEnumerator<TData> GetEnumerator() => ((IEnumerable<TData>)RegistryItems).GetEnumerator();

    public TData[] GetItems() => RegistryItems;

    public TData? GetById(string? id) => Array.Find(RegistryItems, item => item.Id == id);

    /// <summary>The first record of an id counts, as in <see cref="GetById"/>.</summary>
    public Dictionary<string, TData> ToDictionary() => RegistryItems.DistinctBy(item => item.Id).ToDictionary(item => item.Id);
}
