/*
 * Searches an assembly by reflection for methods marked with TemplateAttribute and adds each to
 * Templates under a path of folder and class name. ViewFactory builds the same path from the
 * view's class, which is how the two meet.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Gathers every method marked as a template, so that a new view needs no registration.</summary>
public static class TemplateCatalogue
{
    /// <summary>
    /// The search runs over all types, so its result is kept for each assembly and later Templates
    /// are filled from it.
    /// </summary>
    private static readonly ConcurrentDictionary<Assembly, (string Path, Func<Node> Build)[]> _found = [];

    public static Templates AddAllOf(this Templates templates, Assembly assembly)
    {
        foreach (var (path, build) in _found.GetOrAdd(assembly, static all => [.. Find(all)]))
        {
            templates.Add(path, build);
        }

        return templates;
    }

    /// <summary>
    /// A marked method must take no parameters and return a Node, or CreateDelegate throws. Only
    /// the delegate is made here; the tree is built when the template is used.
    /// </summary>
    private static IEnumerable<(string Path, Func<Node> Build)> Find(Assembly assembly) =>
        from type in assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        let template = method.GetCustomAttribute<TemplateAttribute>()
        where template is not null
        let build = method.CreateDelegate<Func<Node>>()
        select ($"{FolderOf(type, template)}/{type.Name}", (Func<Node>)(() => build().Named(type.Name)));

    private static string FolderOf(Type type, TemplateAttribute template) =>
        template.Folder ?? (type.IsAssignableTo(typeof(IView)) ? ViewFactory.Folder : GeneralPool.Folder);
}
