using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial.Overlay;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tests.Tutorial;

public sealed class TutorialFaderTests : IDisposable
{
    private readonly Stage _stage = new(new Vector2(1000, 2000));
    private readonly TutorialFaderView _fader = new();

    public TutorialFaderTests() => _stage.Root.Children.Add(new Node("Fader").Fill().With(_fader));

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void WhatIsShownStaysBrightAndTheRestIsDimmedOnceWhereverTheTargetsGo()
    {
        Assert.Equal((1, 2_000_000), Dimmed());
        var (one, other) = (Place(0, 0, 200, 100), Place(150, 50, 200, 100));
        Show(one);
        Assert.Equal((8, 2_000_000 - 20_000), Dimmed());
        Show(one, other);
        Assert.Equal(2_000_000 - 40_000 + (50 * 50), Dimmed().Area);
        other.AnchoredPosition = new Vector2(500, 0);
        Assert.Equal(2_000_000 - 20_000 - 10_000, Dimmed().Area);
        other.SetActive(false);
        Assert.Equal(2_000_000 - 20_000, Dimmed().Area);
    }

    [Fact]
    public void TheLightIsRoundWhereItEndsButNotWithinAnotherOrAtTheScreensRim()
    {
        var (card, button) = (Place(0, 0, 400, 200), Place(0, 0, 100, 50));
        Show(card, button);
        Assert.Equal(4, RoundCorners());
        Show(Place(0, 0, 1000, 2000));
        Assert.Equal(0, RoundCorners());
    }

    [Fact]
    public void TouchesPassThroughTheTouchablePlacesOnly()
    {
        var (shown, touchable) = (Place(0, 300, 200, 100), Place(0, 0, 200, 100));
        _fader.Show([shown, touchable], [touchable]);
        Assert.False(_fader.Hits(new Vector2(-100, -50)));
        Assert.True(_fader.Hits(new Vector2(100, 0)));
        Assert.True(_fader.Hits(new Vector2(0, 50)));
        Assert.True(_fader.Hits(new Vector2(0, 300)));
        touchable.SetActive(false);
        Assert.True(_fader.Hits(Vector2.Zero));
        Assert.True(_fader.HasLostTarget);
    }

    private Node Place(float right, float up, float width, float height)
    {
        var place = new Node("Place").Sized(width, height).Center(right, up);
        _stage.Root.Children.Add(place);
        return place;
    }

    private void Show(params Node[] hints)
    {
        _fader.Show(hints, []);
        _stage.Play(1);
    }

    private (int Quads, int Area) Dimmed()
    {
        var painter = new Measuring();
        _fader.Paint(painter, 1);
        return (painter.Quads, (int)MathF.Round(painter.Area));
    }

    private int RoundCorners()
    {
        var painter = new Measuring();
        _fader.Paint(painter, 1);
        return painter.Meshes;
    }

    private sealed class Measuring : IPainter
    {
        public int Quads { get; private set; }

        public float Area { get; private set; }

        public int Meshes { get; private set; }

        public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look) => (Quads, Area) = (Quads + 1, Area + (target.Width * target.Height));

        public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look) => Meshes++;

        public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look)
        {
        }

        public void PushClip(Rect area, in Matrix4x4 toWorld)
        {
        }

        public void PopClip()
        {
        }

        public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted)
        {
        }

        public void PopMask()
        {
        }
    }
}
