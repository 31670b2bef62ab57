using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Marks the node that holds the effects of a layer.</summary>
public sealed class FXHolder(FXLayer layer) : Component
{
    public FXLayer FXLayer => layer;

    [Inject]
    public void Construct(EffectsManager effectsManager) => effectsManager.AddFxHolders(this);
}
