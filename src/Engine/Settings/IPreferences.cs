namespace Korvalith.Engine.Settings;

/// <summary>The player's stored key-value settings: texts and whole numbers under text keys.</summary>
public interface IPreferences
{
    string GetString(string key, string defaultValue = "");

    int GetInt(string key, int defaultValue = 0);

    void SetString(string key, string value);

    void SetInt(string key, int value);

    bool HasKey(string key);

    void DeleteKey(string key);

    /// <summary>Forgets what was stored in play, not how the program is set up.</summary>
    void DeleteAll();

    /// <summary>Writes what changed to storage before returning.</summary>
    void Flush();
}
