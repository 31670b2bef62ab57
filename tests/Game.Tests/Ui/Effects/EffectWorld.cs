using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Ui.Effects;

/// <summary>The views' canvas with its layers, and a record of the effects that ended.</summary>
internal sealed class EffectWorld : IDisposable
{
    public EffectWorld() => World.Signals.Subscribe<FXSignals.EffectDespawned>(signal => Ended.Add(signal.FxType));

    public UiWorld World { get; } = new();

    public List<FXType> Ended { get; } = [];

    /// <summary>The effects on the screen, also those that wait unseen for their moment.</summary>
    public T[] Live<T>()
        where T : BaseEffect => [.. World.Stage.Root.AllInChildren<T>(inactive: true).Where(effect => effect.Node.Parent!.Name != "FXPoolsContainer")];

    /// <summary>A place in canvas units from the screen's centre.</summary>
    public Vector3 At(float x, float y) => World.Stage.Root.ToWorld(new Vector3(x, y, 0));

    public Vector2 PlaceOf(Node node)
    {
        var place = World.Stage.Root.ToLocal(node.WorldPosition);
        return new Vector2(place.X, place.Y);
    }

    public void Play(double seconds) => World.Stage.Play(seconds, 0.01f);

    public void Dispose() => World.Dispose();
}
