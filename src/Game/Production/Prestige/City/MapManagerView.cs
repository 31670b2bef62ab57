using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Production.Prestige.City;

/// <summary>Brings places of the city map into view. Meanwhile the player can't scroll.</summary>
/// <param name="holdersCount">How many plots share the height of the map.</param>
public sealed class MapManagerView(int holdersCount) : Component, IUpdated
{
    private const float Duration = 0.5f;

    private Tween? _move;
    private Node? _target;
    private Vector2 _size;
    private bool _wasFree;

    private ScrollView Scroll => Node.Need<ScrollView>();

    private float HiddenHeight => Scroll.Content.Size.Y - Node.Size.Y;

    [Inject]
    public void Construct(SignalBus signals)
    {
        Life.Add(signals.GetStream<PrestigeSignals.ScrollMapRequest>().Subscribe(request => ScrollToItem(request.ItemIndex)));
        Life.Add(signals.GetStream<SignalsToView.ScrollMapToATarget>().Select(request => request.Target).WhereNotNull().Subscribe(ScrollTo));
    }

    // In a lesson the player can't scroll back to what a new shape of the window has pushed away.
    public void Update(float seconds)
    {
        if (_target is { IsDestroyed: false } target && Node.Size != _size && !Scroll.Enabled)
        {
            ScrollTo(target);
        }
    }

    // What lies within the first screen is seen from the top.
    private void ScrollToItem(int index) => MoveTo((Scroll.Content.Size.Y / holdersCount * index) - Node.Size.Y);

    private void ScrollTo(Node target)
    {
        (_target, _size) = (target, Node.Size);
        var content = Scroll.Content;
        var depth = content.Rect.Top - content.ToLocal(target.WorldPosition).Y;
        MoveTo(depth - (Node.Size.Y / 2));
    }

    private void MoveTo(float offset)
    {
        if (HiddenHeight <= 0)
        {
            return;
        }

        // A move that is cut short never tells of its end.
        if (_move is null)
        {
            _wasFree = Scroll.Enabled;
        }

        _move?.Complete();
        Scroll.Enabled = false;
        _move = Scroll.ScrollTo(1 - (Math.Clamp(offset, 0, HiddenHeight) / HiddenHeight), Duration).OnComplete(() => (_move, Scroll.Enabled) = (null, Scroll.Enabled || _wasFree));
    }
}
