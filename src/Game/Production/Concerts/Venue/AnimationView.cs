using Korvalith.Engine.Puppets;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>Figures that move the faster, the faster the player taps.</summary>
public abstract class AnimationView(params Puppet[] figures) : BasePoolable
{
    private const float SpeedValueStep = 0.05f;

    /// <param name="speedValue">Taps a second.</param>
    public virtual void PlayAnimation(int speedValue)
    {
        foreach (var figure in figures)
        {
            figure.TimeScale = SpeedOf(speedValue);
        }
    }

    protected static float SpeedOf(int speedValue) => 1 + (SpeedValueStep * speedValue);
}
