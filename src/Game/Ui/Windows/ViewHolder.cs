using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Windows;

/// <summary>Offers its node to the views of a layer.</summary>
public sealed class ViewHolder(ViewLayer viewLayer) : Component
{
    [Inject]
    public void Construct(SignalBus signalBus) => signalBus.Fire(new ViewSignals.AddHolder(Node, viewLayer));
}
