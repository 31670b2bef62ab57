using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Effects;

/// <summary>How particles look and move. Pairs hold the least and the most; each particle draws its own value from between.</summary>
public sealed record ParticleLook
{
    public required IReadOnlyList<Sprite?> Pictures { get; init; }

    public IReadOnlyList<Color> Colors { get; init; } = [Color.White];

    /// <summary>How many burst out at once.</summary>
    public int Burst { get; init; }

    /// <summary>How many follow each second.</summary>
    public float Rate { get; init; }

    /// <summary>For how long they follow.</summary>
    public float Duration { get; init; } = float.PositiveInfinity;

    /// <summary>Seconds.</summary>
    public (float Least, float Most) Life { get; init; } = (1, 1);

    /// <summary>The longer side in canvas units.</summary>
    public (float Least, float Most) Size { get; init; } = (50, 50);

    /// <summary>Canvas units a second.</summary>
    public (float Least, float Most) Speed { get; init; }

    /// <summary>Degrees against the clock from the right.</summary>
    public (float Least, float Most) Direction { get; init; } = (0, 360);

    /// <summary>The rectangle, around the node's middle, in which they begin.</summary>
    public Vector2 Area { get; init; }

    /// <summary>How far from there, along their direction, they begin.</summary>
    public float Distance { get; init; }

    /// <summary>Gravity or wind, in canvas units a second, each second.</summary>
    public Vector2 Pull { get; init; }

    /// <summary>How strongly the air brakes them.</summary>
    public float Drag { get; init; }

    /// <summary>How far they swing from side to side.</summary>
    public float Sway { get; init; }

    /// <summary>The angle at first, in degrees.</summary>
    public (float Least, float Most) Angle { get; init; }

    /// <summary>Degrees a second.</summary>
    public (float Least, float Most) Spin { get; init; }

    /// <summary>Turns over and over like paper or a coin, so many times a second.</summary>
    public (float Least, float Most) Tumble { get; init; }

    /// <summary>Points where it flies.</summary>
    public bool FacesFlight { get; init; }

    /// <summary>The size at the end of life, as a share of the size before.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>The share of its life in which a particle swells to its size.</summary>
    public float SwellIn { get; init; }

    /// <summary>The share of its life in which a particle appears.</summary>
    public float FadeIn { get; init; }

    /// <summary>The share of its life in which a particle fades.</summary>
    public float FadeOut { get; init; } = 0.3f;
}
