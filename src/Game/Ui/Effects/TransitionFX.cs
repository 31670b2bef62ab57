/*
 * Covers the screen with a snapshot that has a growing round hole in it, and draws nine coloured
 * rings inside the hole's rim. A ConcertTransition signal calls Show, which takes the snapshot and
 * starts a tween on _time. Radius derives every circle from _time, and both Paint and Hits build
 * on it, so what is seen and what is touched stay in step. A null _snapshot means that nothing is
 * running, and Paint then draws nothing.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Leads into and out of a concert: rings grow over a picture of the screen that is left, and the next one opens up inside them.</summary>
public sealed class TransitionFX : Graphic
{
    private const float Delay = 0.055f;
    private const float Duration = 1.1f;
    private const float Size = 2500;
    private const float FarAway = 5000;
    private const float Height = 0.25f;
    private const int Corners = 96;

    // Over which the edges of a ring fade.
    private const float Edge = 3;

    /// <summary>
    /// From the outside in: the first colour borders on the snapshot, the last on the open middle.
    /// </summary>
    private static readonly Color[] Rings =
        [Palette.Ink, Palette.Coral, Palette.Gold, Palette.Ink, Palette.Teal, Palette.Sky, Palette.Ink, Palette.Violet, Palette.Plum];

    /// <summary>
    /// Each corner owns four vertices, so adding 4 to an index reaches the same circle at the next
    /// corner. Three strips of two triangles join neighbouring corners: the inner fade, the body
    /// and the outer fade. The highest index is 95 * 4 + 2 + 5 = 387, the last of the 388 vertices.
    /// </summary>
    private static readonly ushort[] Strips =
    [
        .. from corner in Enumerable.Range(0, Corners)
           from strip in Enumerable.Range(0, 3)
           from place in new[] { 0, 1, 4, 1, 5, 4 }
           select (ushort)((corner * 4) + strip + place),
    ];

    /// <summary>
    /// Overwritten by each call of Ring. The extra corner repeats the first one and closes the
    /// circle.
    /// </summary>
    private readonly Vertex[] _vertices = new Vertex[(Corners + 1) * 4];
    private Sprite? _snapshot;
    private Tween? _sequence;
    private float _time;
    private bool _endsConcert;

    public TransitionFX() => Raycast = false;

    /// <summary>Until the last ring has grown.</summary>
    public bool IsShown => _snapshot is not null;

    private Vector2 Middle => new(0, Node.Size.Y * Height);

    /// <summary>
    /// The last circle starts nine delays late, so all of it takes 1.1 + 9 * 0.055 = 1.595 seconds.
    /// </summary>
    private static float Whole => Duration + (Rings.Length * Delay);

    [Inject]
    public void Construct(SignalBus signalBus)
    {
        Life.Add(signalBus.GetStream<FXSignals.ConcertTransition>().Subscribe(_ => Show()));

        // Until then the picture shows what lies below it. Afterwards nobody can mean what he doesn't see yet.
        Life.Add(signalBus.GetStream<SignalsToView.SelectScreenRequest>().Subscribe(
            request => (Raycast, _endsConcert) = (IsShown, request.ScreenType != ScreenType.Concert)));
    }

    // A hand that has drummed on stage stops later than the eye.
    public override bool Hits(Vector2 point) =>
        Vector2.Distance(point, Middle) > Radius(Rings.Length) || (_endsConcert && Stage.Clock.Seconds - Stage.Pointers.TapsSince > _time);

    public override void Paint(IPainter painter, float opacity)
    {
        if (_snapshot is null)
        {
            return;
        }

        Ring(painter, _snapshot, Radius(0), FarAway, Color.White);
        for (var i = 0; i < Rings.Length; i++)
        {
            Ring(painter, null, Radius(i + 1), Radius(i), Rings[i]);
        }
    }

    private void Show()
    {
        // The old tween must go first, or it would keep writing _time and clear the new snapshot
        // when it completes.
        _sequence?.Kill();
        (_snapshot, Raycast) = (null, false);
        _snapshot = Stage.Screen.TakeSnapshot();
        _time = 0;
        // The end value equals the duration and the ease is linear, so _time counts plain seconds.
        _sequence = Tweens.Float(this, () => _time, time => _time = time, Whole, Whole).SetEase(Ease.Linear).OnComplete(() => (_snapshot, Raycast) = (null, false));
    }

    /// <summary>
    /// Circle 0 is the snapshot's rim, and each further one follows a delay later. At 0.55 seconds
    /// circle 0 measures 1250 and circle 1 measures 0.495 / 1.1 * 2500 = 1125.
    /// </summary>
    private float Radius(int ring) => Math.Clamp((_time - (ring * Delay)) / Duration, 0, 1) * Size;

    private void Ring(IPainter painter, Sprite? picture, float inner, float outer, Color color)
    {
        // Circles that haven't started, or have all reached full size, leave no width between
        // them.
        if (outer <= inner)
        {
            return;
        }

        var screen = Node.Size;
        var middle = Middle;
        for (var i = 0; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            var way = new Vector2(cos, sin);
            _vertices[i * 4] = Corner(middle + (way * (inner - Edge)), screen, color.WithAlpha(0));
            _vertices[(i * 4) + 1] = Corner(middle + (way * inner), screen, color);
            _vertices[(i * 4) + 2] = Corner(middle + (way * outer), screen, color);
            _vertices[(i * 4) + 3] = Corner(middle + (way * (outer + Edge)), screen, color.WithAlpha(0));
        }

        painter.Mesh(picture, _vertices, Strips, Node.ToWorldMatrix, Look);
    }

    /// <summary>
    /// Places count from the middle of the node with y upwards, while the picture's v runs
    /// downwards, hence the minus. The place (0, 0) gives (0.5, 0.5).
    /// </summary>
    private static Vertex Corner(Vector2 place, Vector2 screen, Color color) =>
        new(place, new Vector2(0.5f + (place.X / screen.X), 0.5f - (place.Y / screen.Y)), color);
}
