using System.Collections.Concurrent;
using System.Reflection;
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>
/// Binds classes by name, so that the order of the whole game is written down in one place and a feature only adds its classes.
/// A name whose class doesn't exist is skipped and remembered.
/// </summary>
public sealed class Roster(Composer composer, params Assembly[] assemblies)
{
    private static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> _classes = [];

    private readonly HashSet<string> _placed = [];
    private readonly List<string> _missing = [];

    public Composer Composer => composer;

    public IReadOnlyList<string> Missing => _missing;

    /// <summary>The name of a class in the lists: without its namespace, with the classes that nest it.</summary>
    public static string NameOf(Type type) => type.DeclaringType is { } owner ? $"{NameOf(owner)}.{type.Name}" : type.Name;

    public bool Has(string name) => _placed.Contains(name);

    /// <summary>Gives the class its place in the order.</summary>
    public void Place(string name, Action<Type> bind)
    {
        if (!_placed.Add(name))
        {
            throw new CompositionException($"{name} is bound twice");
        }

        if (Find(name) is { } type)
        {
            bind(type);
        }
        else
        {
            _missing.Add(name);
        }
    }

    public Type? Find(string name)
    {
        var found = assemblies.SelectMany(assembly => _classes.GetOrAdd(assembly, static all => all.GetTypes().ToLookup(NameOf))[name]).ToArray();
        return found.Length <= 1
            ? found.SingleOrDefault()
            : throw new CompositionException($"{name} is ambiguous: {string.Join(", ", found.Select(type => type.FullName))}");
    }
}
