using System.Numerics;
using Korvalith.Engine.Input;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Core.Utils;

/// <summary>Looks closer at a place of a scrolled map, steps back again, and finds places on it. The wheel zooms where the pointer is.</summary>
public sealed class CameraMapController(ScrollView map) : Component, IPointerTarget, IUpdated
{
    private const float RescaleTime = 0.5f;
    private const float Notch = 1.22f;
    private const float WheelSpeed = 14;
    private const float Close = 0.002f;

    private Tween? _zoom;
    private Tween? _move;
    private Node? _target;
    private bool _isWheeling;
    private Vector3 _wheelPlace;

    /// <summary>Hears every new scale of the map.</summary>
    public event Action<float>? Scaled;

    /// <summary>The part of the screen in whose middle places are shown; by default all of the view.</summary>
    public Node? Window { get; init; }

    /// <summary>How far the wheel zooms in. At 1 it doesn't.</summary>
    public float WheelScale { get; set; } = 1;

    public float Scale => map.Content.LocalScale.X;

    private Vector3 Middle => (Window ?? map.Node).WorldPosition;

    /// <summary>The scale at which the map will come to rest.</summary>
    public float Goal { get; private set; } = 1;

    /// <returns>The animation, which callers may continue.</returns>
    public Tween ZoomIn(float zoomScaleFactor, Node target)
    {
        _target = target;
        return Resize(zoomScaleFactor, () => PlaceOf(target));
    }

    /// <summary>Shrinks the map around what the player looks at.</summary>
    /// <inheritdoc cref="ZoomIn"/>
    public Tween ZoomOut()
    {
        var place = map.Content.ToLocal(Middle);
        return Resize(1, () => place);
    }

    /// <summary>Brings a place to the middle, as far as the map reaches.</summary>
    /// <param name="target">The place of the last zoom when absent.</param>
    /// <param name="move">Travels there instead of jumping.</param>
    public void FindLocation(Node? target = null, bool move = true)
    {
        if ((target ?? _target) is not { } place)
        {
            return;
        }

        Stage.SettleLayout();
        _move?.Kill();
        if (move)
        {
            map.Stop();
            var start = map.Content.AnchoredPosition;
            _move = Tweens.Float(map, () => 0, way => map.Content.AnchoredPosition = Vector2.Lerp(start, PositionFor(PlaceOf(place), Scale), way), 1, RescaleTime)
                .SetEase(Ease.InOutSine).OnComplete(map.Stop);
        }
        else
        {
            map.Content.AnchoredPosition = PositionFor(PlaceOf(place), Scale);
        }
    }

    /// <summary>Keeps a traveller in the middle, as far as the map reaches.</summary>
    public void Accompany(Node traveller, float seconds)
    {
        _move?.Kill();
        _move = Tweens.Float(map, () => 0, _ => map.Content.AnchoredPosition = PositionFor(PlaceOf(traveller), Scale), 1, seconds);
    }

    public bool Takes(in PointerEvent pointer) => pointer.Kind switch
    {
        PointerKind.Wheel => WheelScale > 1,

        // Whoever takes hold of the map doesn't want it to travel on.
        PointerKind.BeginDrag => _move is { IsOver: false },
        _ => false,
    };

    public void Handle(in PointerEvent pointer)
    {
        _move?.Kill();
        if (pointer.Kind != PointerKind.Wheel)
        {
            return;
        }

        _zoom?.Kill();
        map.Stop();
        map.Elastic = false;
        _isWheeling = true;
        Goal = Math.Clamp(Goal * MathF.Pow(Notch, pointer.Delta.Y), 1, WheelScale);
        _wheelPlace = Stage.Screen.ToWorld(pointer.Position);
    }

    public void Update(float seconds)
    {
        if (!_isWheeling)
        {
            return;
        }

        var scale = Scale + ((Goal - Scale) * (1 - MathF.Exp(-WheelSpeed * seconds)));
        var isThere = Math.Abs(Goal - scale) < Close;
        var place = map.Content.ToLocal(_wheelPlace);
        SetScale(isThere ? Goal : scale);
        map.Content.WorldPosition += _wheelPlace - map.Content.ToWorld(place);
        if (isThere)
        {
            EndZoom();
        }
    }

    private Vector3 PlaceOf(Node node) => map.Content.ToLocal(node.WorldPosition);

    /// <summary>Where a map of some scale lies that shows a place of it in the middle, as far as it reaches.</summary>
    private Vector2 PositionFor(Vector3 place, float scale)
    {
        var content = map.Content;
        var (oldScale, oldPosition) = (content.LocalScale, content.AnchoredPosition);
        content.LocalScale = new Vector3(scale);
        content.WorldPosition += Middle - content.ToWorld(place);
        map.KeepWithinEnds();
        var position = content.AnchoredPosition;
        (content.LocalScale, content.AnchoredPosition) = (oldScale, oldPosition);
        return position;
    }

    // Scale and position go the same share of their way, so that the map never jumps and never leaves its ends.
    private Tween Resize(float scale, Func<Vector3> place)
    {
        _zoom?.Kill();
        _move?.Kill();
        _isWheeling = false;
        Goal = scale;
        map.Stop();
        map.Elastic = false;
        var (startScale, start) = (Scale, map.Content.AnchoredPosition);
        _zoom = Tweens.Float(map, () => 0, way =>
        {
            _move?.Kill();
            SetScale(float.Lerp(startScale, scale, way));
            map.Content.AnchoredPosition = Vector2.Lerp(start, PositionFor(place(), scale), way);
        }, 1, RescaleTime).SetEase(Ease.InOutSine).OnComplete(EndZoom);
        return _zoom;
    }

    private void SetScale(float scale)
    {
        map.Content.LocalScale = new Vector3(scale);
        Scaled?.Invoke(scale);
    }

    private void EndZoom()
    {
        _isWheeling = false;
        map.Stop();
        map.Elastic = true;
    }
}
