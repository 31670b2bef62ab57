/*
 * Spawns a view by the path of its class name, then hands it to the holder registered for its
 * layer. Holders arrive through the AddHolder signal that ViewHolder fires. Each step that fails
 * is logged and gives null.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Makes each view from the template of its class's name and puts it where its layer is.</summary>
public sealed class ViewFactory
{
    public const string Folder = "Prefabs/Windows";

    private readonly IContainer _container;
    private readonly Templates _templates;
    private readonly Dictionary<ViewLayer, Node> _holders = [];

    public ViewFactory(IContainer container, Templates templates, SignalBus signalBus)
    {
        _container = container;
        _templates = templates;
        signalBus.Subscribe<ViewSignals.AddHolder>(signal => AddHolder(signal.Transform, signal.ViewLayer));
    }

    /// <summary>
    /// A later holder for the same layer replaces the earlier one, but views already spawned aren't
    /// moved.
    /// </summary>
    public void AddHolder(Node transform, ViewLayer viewLayer) => _holders[viewLayer] = transform;

    public T? Spawn<T>(Type type)
        where T : class, IView
    {
        var path = $"{Folder}/{type.Name}";
        if (!_templates.Exists(path))
        {
            PlatformLog.Warning($"[ViewFactory] can't find view for type : {type.FullName}");
            return null;
        }

        var node = _templates.Instantiate(path);
        if (node.Get<T>() is not { } view)
        {
            new Log().Custom($"There is no view with type {type.Name}").PrintError(true);
            return null;
        }

        // The layer is known only from the instance. Its holder must be registered before the
        // first show, because the handler remembers a null.
        if (!_holders.TryGetValue(view.ViewLayer, out var holder))
        {
            new Log().Custom($"Holder {view.ViewLayer} for {type.Name} was not found").PrintError(true);
            return null;
        }

        // The injector is set before Initialize, which in BaseView puts the node under its holder.
        node.SetInjector(_container.Inject);
        view.Initialize(holder);
        return view;
    }
}
