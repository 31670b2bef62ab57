using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Holds one of every template in a folder, so that features put their pieces on a shared screen without knowing each other.
/// Folders within it, by their numbers, settle the order.
/// </summary>
public sealed class TemplateSlot(string folder) : Component
{
    [Inject]
    public void Construct(Templates templates)
    {
        foreach (var path in templates.Under(folder).ToArray())
        {
            templates.Instantiate(path, Node);
        }
    }
}
