using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Core.Utils;

/// <summary>Looks closer at a place of a scrolled map, steps back again, and finds places on it.</summary>
public sealed class CameraMapController(ScrollView map) : Component
{
    private const float RescaleTime = 0.5f;

    private Tween? _zoom;
    private Tween? _move;
    private Node? _target;

    /// <returns>The animation, which callers may continue.</returns>
    public Tween ZoomIn(float zoomScaleFactor, Node target)
    {
        _target = target;
        return Resize(zoomScaleFactor);
    }

    /// <inheritdoc cref="ZoomIn"/>
    public Tween ZoomOut() => Resize(1);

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
        var position = map.Content.WorldPosition + map.Node.WorldPosition - place.WorldPosition;
        if (move)
        {
            map.Stop();
            _move = map.Content.MoveWorldTo(position, RescaleTime).SetEase(Ease.InOutSine).OnComplete(map.Stop);
        }
        else
        {
            map.Content.WorldPosition = position;
        }
    }

    private Tween Resize(float scale)
    {
        _zoom?.Kill();
        map.Stop();
        map.Elastic = false;
        _zoom = Tweens.Float(map, () => map.Content.LocalScale.X, Rescale, scale, RescaleTime).SetEase(Ease.InOutSine).OnComplete(() =>
        {
            map.Stop();
            map.Elastic = true;
        });
        return _zoom;
    }

    private void Rescale(float scale)
    {
        map.Content.LocalScale = new Vector3(scale);
        FindLocation(move: false);
    }
}
