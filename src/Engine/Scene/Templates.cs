using System.Globalization;

namespace Korvalith.Engine.Scene;

/// <summary>Ready-made trees by path, such as "Prefabs/Views/SongView"; every use builds a new one.</summary>
public sealed class Templates
{
    private readonly SortedDictionary<string, Func<Node>> _builders =
        new(StringComparer.Create(CultureInfo.InvariantCulture, CompareOptions.NumericOrdering));

    public void Add(string path, Func<Node> build) => _builders.Add(path, build);

    public bool Exists(string path) => _builders.ContainsKey(path);

    /// <summary>Builds the tree under a parent, whose injector then serves its components.</summary>
    public Node Instantiate(string path, Node? parent = null)
    {
        if (!_builders.TryGetValue(path, out var build))
        {
            throw new ArgumentException($"There is no template \"{path}\"", nameof(path));
        }

        var node = build();
        node.SetParent(parent);
        return node;
    }

    /// <summary>The paths in a folder and the folders below it, numbers in their order.</summary>
    public IEnumerable<string> Under(string folder) =>
        _builders.Keys.Where(path => path.StartsWith($"{folder.TrimEnd('/')}/", StringComparison.Ordinal));
}
