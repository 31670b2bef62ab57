using Korvalith.Engine.Platform;

namespace Korvalith.Engine.Puppets;

/// <summary>The puppets of a folder by name, each read once.</summary>
public sealed class PuppetLibrary(string folder)
{
    private readonly Dictionary<string, PuppetData> _known = [];

    /// <summary>The puppets that came with the program.</summary>
    public static PuppetLibrary Shipped { get; } = new(Path.Combine(ShippedContent.Folder, "puppets"));

    public PuppetData this[string name]
    {
        get
        {
            if (!_known.TryGetValue(name, out var data))
            {
                _known[name] = data = PuppetData.Read(File.ReadAllText(Path.Combine(folder, $"{name}.json")), shared => this[shared]);
            }

            return data;
        }
    }
}
