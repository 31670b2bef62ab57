using System.Globalization;

namespace Korvalith.Engine.Settings;

/// <summary>Settings that live as long as the object: for tests and previews, and the base of stored ones.</summary>
public class MemoryPreferences : IPreferences
{
    private readonly Dictionary<string, string> _values = [];

    /// <summary>Keys that only <see cref="DeleteKey"/> deletes: they say how the program is set up, not what was done with it.</summary>
    public IReadOnlyCollection<string> Lasting { get; init; } = [];

    protected IReadOnlyDictionary<string, string> Values => _values;

    protected bool IsChanged { get; set; }

    public string GetString(string key, string defaultValue = "") => _values.GetValueOrDefault(key, defaultValue);

    public int GetInt(string key, int defaultValue = 0) =>
        _values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    public void SetString(string key, string value)
    {
        IsChanged |= !_values.TryGetValue(key, out var present) || present != value;
        _values[key] = value;
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public bool HasKey(string key) => _values.ContainsKey(key);

    public void DeleteKey(string key) => IsChanged |= _values.Remove(key);

    public void DeleteAll()
    {
        foreach (var key in _values.Keys.Except(Lasting).ToArray())
        {
            DeleteKey(key);
        }
    }

    public virtual void Flush() => IsChanged = false;

    protected void Replace(IEnumerable<KeyValuePair<string, string>> values)
    {
        _values.Clear();
        foreach (var (key, value) in values)
        {
            _values[key] = value;
        }
    }
}
