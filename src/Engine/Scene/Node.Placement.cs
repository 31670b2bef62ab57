using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Scene;

public sealed partial class Node
{
    private bool _isMeasured;
    private Vector2 _size;
    private Vector3 _position;
    private Matrix4x4 _toWorld;
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta = new(100);
    private float _depth;
    private Vector3 _rotation;
    private Vector3 _scale = Vector3.One;

    /// <summary>The corners of the parent's rectangle, as fractions, to which this one's corners are tied.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Stretch(ref _anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Stretch(ref _anchorMax, value);
    }

    /// <summary>The point of the rectangle, as a fraction, that is placed, scaled and turned about.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Place(ref _pivot, value);
    }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set => Place(ref _anchoredPosition, value);
    }

    /// <summary>What the rectangle has beyond the span of its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Stretch(ref _sizeDelta, value);
    }

    /// <summary>In degrees about each axis, applied z, x, y; positive z turns against the clock.</summary>
    public Vector3 LocalEuler
    {
        get => _rotation;
        set => Place(ref _rotation, value);
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set => Place(ref _scale, value);
    }

    /// <summary>The pivot's place as seen from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            Measure();
            return _position;
        }

        set
        {
            AnchoredPosition += new Vector2(value.X, value.Y) - new Vector2(LocalPosition.X, LocalPosition.Y);
            Place(ref _depth, value.Z);
        }
    }

    public Vector3 WorldPosition
    {
        get => ToWorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    /// <summary>The size that results from anchors and parent. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Measure();
            return _size;
        }

        set => SizeDelta += value - Size;
    }

    /// <summary>The rectangle in the node's own space, whose origin is the pivot.</summary>
    public Rect Rect => new(-_pivot * Size, Size);

    public Matrix4x4 ToWorldMatrix
    {
        get
        {
            Measure();
            return _toWorld;
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, ToWorldMatrix);

    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(ToWorldMatrix, out var inverse) ? Vector3.Transform(world, inverse) : default;

    private void Stretch(ref Vector2 field, Vector2 value)
    {
        if (field != value)
        {
            Place(ref field, value);
            Stage?.MarkLayout(this);
        }
    }

    private void Place<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (!field.Equals(value))
        {
            field = value;
            Invalidate();
        }
    }

    private void Invalidate()
    {
        if (!_isMeasured)
        {
            return;
        }

        _isMeasured = false;
        foreach (var component in _components)
        {
            component.Moved();
        }

        foreach (var child in _children)
        {
            child.Invalidate();
        }
    }

    private void Measure()
    {
        if (_isMeasured)
        {
            return;
        }

        var parentSize = Parent?.Size ?? default;
        var parentMin = -(Parent?._pivot ?? default) * parentSize;
        _size = ((_anchorMax - _anchorMin) * parentSize) + _sizeDelta;
        var place = parentMin + ((_anchorMin + ((_anchorMax - _anchorMin) * _pivot)) * parentSize) + _anchoredPosition;
        _position = new Vector3(place, _depth);
        _toWorld = LocalMatrix();
        if (Parent is not null)
        {
            _toWorld *= Parent.ToWorldMatrix;
        }

        _isMeasured = true;
    }

    private Matrix4x4 LocalMatrix()
    {
        var matrix = Matrix4x4.CreateScale(_scale);
        if (_rotation != Vector3.Zero)
        {
            const float Radians = MathF.PI / 180;
            matrix *= Matrix4x4.CreateFromYawPitchRoll(_rotation.Y * Radians, _rotation.X * Radians, _rotation.Z * Radians);
        }

        matrix.Translation = _position;
        return matrix;
    }
}
