using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Icons;

/// <summary>Turns for ever, as rays behind something precious do.</summary>
public sealed class TurningView(float degreesPerSecond = 18) : Component, IUpdated
{
    public void Update(float seconds)
    {
        var angles = Node.LocalEuler;
        Node.LocalEuler = angles with { Z = (angles.Z + (seconds * degreesPerSecond)) % 360 };
    }
}
