using System.Reflection;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Finds view classes that settings and layouts name, so that they may name a feature they don't depend on.</summary>
public static class ViewTypes
{
    private static readonly Dictionary<string, Type> Known =
        Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsAssignableTo(typeof(IView)) && !type.IsAbstract).ToDictionary(type => type.Name);

    /// <param name="name">The class's name without its namespace.</param>
    /// <returns>None, with a warning, when there is no such view.</returns>
    public static Type? Find(string name)
    {
        if (Known.TryGetValue(name, out var type))
        {
            return type;
        }

        PlatformLog.Warning($"There is no view \"{name}\"");
        return null;
    }
}
