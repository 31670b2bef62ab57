/*
 * Simulates short-lived particles and draws them as textured quads. Play restarts the clock and
 * emits the burst; each Update then ages and moves the living, removes the dead and emits what the
 * rate has made due. The living fill the first _count places of a fixed array, in no lasting
 * order. Paint makes one mesh for each picture in use, gathering its corners in static buffers
 * that the next mesh overwrites.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Effects;

/// <summary>
/// A source of particles of one look. It plays when its node wakes up; stopped, it lets those in the air end their way.
/// </summary>
public sealed class Particles : Graphic, IUpdated
{
    private const float SwaysPerSecond = 0.7f;

    private static Vertex[] _vertices = [];
    private static ushort[] _indices = [];

    private readonly ParticleLook _look;
    private readonly Particle[] _particles;
    private int _count;
    private float _time;
    private float _due;

    public Particles(ParticleLook look)
    {
        _look = look;
        // Room for the burst and for as many followers as can be alive together: a burst of 10 and
        // a rate of 20 with lives up to 2 seconds give 10 + 40 + 1 = 51.
        _particles = new Particle[look.Burst + (int)MathF.Ceiling(look.Rate * Math.Min(look.Life.Most, look.Duration)) + 1];
        Raycast = false;
    }

    public bool PlaysOnAwake { get; init; } = true;

    /// <summary>Leaves the particles where they are when the node moves on.</summary>
    public bool Trails { get; init; }

    /// <summary>Whether new particles are coming, or any are still in the air.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => _count;

    /// <summary>
    /// A fixed square reaching 5000 units each way from the origin, not measured from the
    /// particles.
    /// </summary>
    public override Rect Bounds { get; } = new(-5000, -5000, 10000, 10000);

    private bool IsEmitting => _time < _look.Duration;

    public void Play()
    {
        IsPlaying = true;
        // Particles still in the air stay, so playing again adds a new burst to them as far as
        // there is room.
        _time = _due = 0;
        for (var i = 0; i < _look.Burst; i++)
        {
            Emit();
        }
    }

    public void Stop()
    {
        // Infinity is not less than any duration, not even an infinite one, so IsEmitting turns
        // false.
        _time = float.PositiveInfinity;
        IsPlaying = _count > 0;
    }

    public void Update(float seconds)
    {
        if (!IsPlaying)
        {
            return;
        }

        // Going backwards, the last particle that fills a gap has already been aged in this
        // update; going forwards it would be skipped.
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = _particles[--_count];
            }
            else
            {
                Move(ref particle, seconds);
            }
        }

        // Emitting after the loop lets new particles begin at age 0, unmoved until the next
        // update.
        EmitDue(seconds);
        // Without the check of the rate, a mere burst with endless duration would go on playing
        // after its last particle died.
        IsPlaying = _count > 0 || (IsEmitting && _look.Rate > 0);
    }

    public override void Paint(IPainter painter, float opacity)
    {
        // Trailing particles hold positions in the parent's space, to which Emit adds the node's
        // own position, so moving the node doesn't carry them along.
        var toWorld = Trails && Node.Parent is { } parent ? parent.ToWorldMatrix : Node.ToWorldMatrix;
        for (var picture = 0; _count > 0 && picture < _look.Pictures.Count; picture++)
        {
            Paint(painter, picture, toWorld, opacity);
        }
    }

    protected override void OnEnabled()
    {
        if (PlaysOnAwake)
        {
            Play();
        }
    }

    protected override void OnDisabled()
    {
        // The count must be cleared first, because Stop keeps IsPlaying true while any particle is
        // left.
        _count = 0;
        Stop();
    }

    private static float Pick((float Least, float Most) range) => range.Least + ((range.Most - range.Least) * Random.Shared.NextSingle());

    private static Vector2 Along(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(cos, sin);
    }

    private void EmitDue(float seconds)
    {
        if (IsEmitting)
        {
            _time += seconds;
            // The fraction is carried over: at a rate of 20, a frame of 0.08 seconds makes 1.6
            // due, emits one and leaves 0.6 for the next.
            for (_due += seconds * _look.Rate; _due >= 1; _due--)
            {
                Emit();
            }
        }
    }

    private void Emit()
    {
        // When the array is full the new particle is dropped; none in the air is replaced.
        if (_count == _particles.Length)
        {
            return;
        }

        var way = Along(Pick(_look.Direction));
        var place = new Vector2(Pick((-0.5f, 0.5f)), Pick((-0.5f, 0.5f))) * _look.Area;
        _particles[_count++] = new Particle
        {
            Picture = Random.Shared.Next(_look.Pictures.Count),
            Color = _look.Colors[Random.Shared.Next(_look.Colors.Count)],
            Position = place + (way * _look.Distance) + (Trails ? new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y) : Vector2.Zero),
            Velocity = way * Pick(_look.Speed),
            Life = Pick(_look.Life),
            Size = Pick(_look.Size),
            Angle = Pick(_look.Angle),
            Spin = Pick(_look.Spin),
            Tumble = Pick(_look.Tumble),
            Phase = Random.Shared.NextSingle(),
        };
    }

    private void Move(ref Particle particle, float seconds)
    {
        // The exponential brakes equally however time is cut up: two steps of 0.05 seconds slow as
        // much as one of 0.1.
        particle.Velocity = (particle.Velocity + (_look.Pull * seconds)) * MathF.Exp(-_look.Drag * seconds);
        particle.Position += particle.Velocity * seconds;
        particle.Angle += particle.Spin * seconds;
    }

    private void Paint(IPainter painter, int picture, in Matrix4x4 toWorld, float opacity)
    {
        Reserve(_count);
        var sprite = _look.Pictures[picture];
        // Scales the longer side to 1, so a picture of 200 by 100 gives (1, 0.5).
        var shape = sprite is null ? Vector2.One : sprite.Size / Math.Max(sprite.Size.X, sprite.Size.Y);

        // In units of the picture, so that it is rasterised at about the size in which it is seen.
        var unit = sprite is null ? 1 : (_look.Size.Least + _look.Size.Most) / 2 / Math.Max(sprite.Size.X, sprite.Size.Y);
        // Corners are divided by the unit and the matrix multiplies it back: sizes from 40 to 60
        // with a picture 200 wide give a unit of 0.25.
        var corners = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_particles[i].Picture == picture)
            {
                AddCorners(_particles[i], shape / unit / 2, 1 / unit, opacity, _vertices.AsSpan(corners, 4));
                corners += 4;
            }
        }

        if (corners > 0)
        {
            painter.Mesh(sprite, _vertices.AsSpan(0, corners), _indices.AsSpan(0, corners / 4 * 6), Matrix4x4.CreateScale(unit, unit, 1) * toWorld, Look);
        }
    }

    private void AddCorners(in Particle particle, Vector2 shape, float unit, float opacity, Span<Vertex> corners)
    {
        var age = particle.Age / particle.Life;
        // OutBack overshoots, so a swelling particle briefly exceeds its size. A SwellIn of 0
        // never reaches the division.
        var swelling = age < _look.SwellIn ? Motion.Easing.At(Motion.Ease.OutBack, age / _look.SwellIn) : 1;
        var half = shape * particle.Size * swelling * (1 + ((_look.Growth - 1) * age));
        // The cosine squeezes the height and turns it negative, which shows the picture mirrored;
        // without tumble it is 1 and the phase is left out.
        half.Y *= MathF.Cos(((particle.Age * particle.Tumble) + (particle.Tumble == 0 ? 0 : particle.Phase)) * MathF.Tau);
        var angle = _look.FacesFlight ? MathF.Atan2(particle.Velocity.Y, particle.Velocity.X) : particle.Angle * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(angle);
        var (right, up) = (new Vector2(cos, sin) * half.X, new Vector2(-sin, cos) * half.Y);
        var middle = particle.Position;
        // The swing is added only for drawing and never enters the stored position.
        middle.X += _look.Sway * MathF.Sin(((particle.Age * SwaysPerSecond) + particle.Phase) * MathF.Tau);
        middle *= unit;
        var fade = Math.Min(Share(age, _look.FadeIn), Share(1 - age, _look.FadeOut));
        var color = particle.Color.WithAlpha(particle.Color.A * Color.A * opacity * fade);
        // Clockwise from the upper left, the order on which the indices in Reserve rely.
        corners[0] = new Vertex(middle - right + up, Vector2.Zero, color);
        corners[1] = new Vertex(middle + right + up, Vector2.UnitX, color);
        corners[2] = new Vertex(middle + right - up, Vector2.One, color);
        corners[3] = new Vertex(middle - right - up, Vector2.UnitY, color);
    }

    /// <summary>
    /// Rises from 0 to 1 over the span and stays there; a span of 0 gives 1 without dividing.
    /// </summary>
    private static float Share(float time, float span) => time < span ? time / span : 1;

    // All sources share the room in which their corners are gathered.
    private static void Reserve(int count)
    {
        if (_vertices.Length >= count * 4)
        {
            return;
        }

        // Indices depend only on a quad's number, so they are written just when the buffers grow;
        // the second quad gets 4, 5, 6, 4, 6, 7.
        _vertices = new Vertex[count * 4];
        _indices = new ushort[count * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < _indices.Length; i++)
        {
            _indices[i] = (ushort)((i / 6 * 4) + corners[i % 6]);
        }
    }
}
