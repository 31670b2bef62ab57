namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Marks the static method, in the class's layout file, that builds a tree with the class's component on its root. The template is found by
/// the class's name: views among the windows, everything else among the pooled views, unless it names another folder. The root is
/// named after the class too, whatever the method called it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string? folder = null) : Attribute
{
    public string? Folder { get; } = folder;
}
