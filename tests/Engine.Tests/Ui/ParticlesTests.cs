/*
 * Short scripted scenes check how many particles a source has alive, where they are painted and
 * whether a steady frame allocates. Show puts a source on the stage, the tests play time or drive
 * Update and Paint themselves, and LastMesh catches the painted mesh so that its place can be read
 * back. The expected counts follow from the numbers in Fountain, so changing those changes the
 * tests.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Tests.Ui;

public sealed class ParticlesTests : IDisposable
{
    private static readonly ParticleLook Fountain = new() { Pictures = [null], Burst = 10, Rate = 20, Duration = 1, Life = (0.5f, 0.5f) };

    private readonly Stage _stage = new(new Vector2(1125, 2436));

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ASourceBurstsFlowsAndRunsDry()
    {
        var particles = Show(Fountain, out var node);
        // The burst is there as soon as the node joins the stage, before any frame has run.
        Assert.Equal(10, particles.Count);
        _stage.Play(0.45);
        // 10 from the burst and 0.45 s × 20 a second make about 19.
        Assert.InRange(particles.Count, 18, 20);
        _stage.Play(0.5);
        // At 0.95 s the burst has outlived its 0.5 s, which leaves the 0.5 s × 20 = 10 born last.
        Assert.InRange(particles.Count, 9, 11);
        _stage.Play(0.6);
        // Emission ends at 1 s and the last particle dies at about 1.5 s, before these 1.55 s.
        Assert.False(particles.IsPlaying);

        node.SetActive(false);
        node.SetActive(true);
        Assert.Equal(10, particles.Count);
        particles.Stop();
        _stage.Play(0.2);
        // Stop ends the flow but lets living particles finish, so the count stays at 10 until
        // their 0.5 s are over.
        Assert.Equal((true, 10), (particles.IsPlaying, particles.Count));
        _stage.Play(0.4);
        Assert.False(particles.IsPlaying);
    }

    [Fact]
    public void AFlyingSourceLeavesATrail()
    {
        var particles = Show(Fountain with { Burst = 1, Rate = 0 }, out var node, trails: true);
        node.AnchoredPosition = new Vector2(300, 0);
        // The source has moved by 300, yet its one particle stays where it was born, at 0 in the
        // root.
        Assert.Equal(0, _stage.Root.ToLocal(PaintedAt(particles)).X, 1f);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        var particles = Show(Fountain with { Duration = float.PositiveInfinity }, out _);
        var painter = new LastMesh();
        // Runs well past the 0.5 s of life first, so that buffers have grown before allocations
        // are measured.
        Frames(100);
        Assert.Equal(0, Allocations.Steady(() => Frames(100)));

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                particles.Update(1 / 60f);
                particles.Paint(painter, 1);
            }
        }
    }

    private static Vector3 PaintedAt(Particles particles)
    {
        var painter = new LastMesh();
        particles.Paint(painter, 1);
        return painter.Place;
    }

    private Particles Show(ParticleLook look, out Node node, bool trails = false)
    {
        var particles = new Particles(look) { Trails = trails };
        node = new Node("Source") { Components = { particles } };
        node.SetInjector(_ => { });
        node.SetParent(_stage.Root);
        return particles;
    }

    private sealed class LastMesh : IPainter
    {
        public Vector3 Place { get; private set; }

        /// <summary>
        /// Corners 0 and 2 are taken as opposite, so their midpoint is the centre of the first
        /// quad; a later mesh overwrites it.
        /// </summary>
        public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look) =>
            Place = Vector3.Transform(new Vector3((vertices[0].Position + vertices[2].Position) / 2, 0), toWorld);

        public void Quad(Sprite? sprite, Geometry.Rect target, Geometry.Rect part, in Matrix4x4 toWorld, Geometry.Color color, Look look) { }

        public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Geometry.Color color, Look look) { }

        public void PushClip(Geometry.Rect area, in Matrix4x4 toWorld) { }

        public void PopClip() { }

        public void PushMask(Sprite shape, Geometry.Rect target, in Matrix4x4 toWorld, bool inverted) { }

        public void PopMask() { }
    }
}
