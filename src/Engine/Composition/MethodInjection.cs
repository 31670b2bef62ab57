/*
 * Looks up a type's marked methods by reflection and caches them, for Composer, Composition and
 * DependencyCheck alike. The order of the array is the order in which Composition calls the
 * methods.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Korvalith.Engine.Composition;

/// <summary>Finds the methods marked with <see cref="InjectAttribute"/>, those of base classes first.</summary>
public static class MethodInjection
{
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> Known = new();

    public static bool IsWanted(Type type) => Methods(type).Length > 0;

    internal static MethodInfo[] Methods(Type type) => Known.GetOrAdd(type, Find);

    private static MethodInfo[] Find(Type type)
    {
        var found = new List<MethodInfo>();
        for (var current = type; current is not null && current != typeof(object); current = current.BaseType)
        {
            // DeclaredOnly visits one class at a time, which also reaches private methods of base
            // classes. A base method whose marked override was already found is left out, since
            // invoking both would run the override twice.
            var declared = current.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(method => method.IsDefined(typeof(InjectAttribute), inherit: false))
                .Where(method => !found.Exists(derived => derived.GetBaseDefinition() == method.GetBaseDefinition()));
            found.InsertRange(0, declared);
        }

        return [.. found];
    }
}
