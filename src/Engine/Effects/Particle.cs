using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Effects;

internal struct Particle
{
    public int Picture;
    public Color Color;
    public Vector2 Position;
    public Vector2 Velocity;
    public float Age;
    public float Life;
    public float Size;
    public float Angle;
    public float Spin;
    public float Tumble;

    /// <summary>Keeps swings and turns of different particles out of step.</summary>
    public float Phase;
}
