using System.Reflection;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Gathers every method marked as a template, so that a new view needs no registration.</summary>
public static class TemplateCatalogue
{
    public static Templates AddAllOf(this Templates templates, Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.GetCustomAttribute<TemplateAttribute>() is { } template)
                {
                    Add(templates, type.Name, FolderOf(type, template), method.CreateDelegate<Func<Node>>());
                }
            }
        }

        return templates;
    }

    private static string FolderOf(Type type, TemplateAttribute template) =>
        template.Folder ?? (type.IsAssignableTo(typeof(IView)) ? ViewFactory.Folder : GeneralPool.Folder);

    private static void Add(Templates templates, string name, string folder, Func<Node> build) =>
        templates.Add($"{folder}/{name}", () => build().Named(name));
}
