/*
 * Flattens the stage's tree into one list of graphics in drawing order, which serves both painting
 * and pointer hits. Refresh walks the tree again when the stage's order version has moved, and
 * Collect notes with a graphic the innermost group and clip around it, as indices into two tables
 * whose entries point to their parents. Paint refreshes by itself, then measures opacities and
 * clip windows before it goes through the items. NextHit, At and IsOnTop read the list as it
 * stands, so Refresh has to come first, and an index holds only until the list is rebuilt.
 */
using System.Numerics;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Drawing;

/// <summary>
/// All graphics in the order in which they are drawn, made anew only when the tree changed. Read backwards it tells what the
/// pointer hits.
/// </summary>
internal sealed class DrawList(Stage stage)
{
    /// <summary>
    /// Ends a chain of parents. It must stay below every real index, because ChangeClip compares
    /// indices to decide which clip to leave.
    /// </summary>
    private const int None = -1;

    private readonly List<Item> _items = [];
    private readonly List<Link<CanvasGroup>> _groups = [];
    private readonly List<Link<Clip>> _clips = [];
    /// <summary>
    /// Runs parallel to _groups, as _windows does to _clips; both are filled by Paint and not by
    /// Refresh.
    /// </summary>
    private readonly List<float> _opacities = [];
    private readonly List<Rect> _windows = [];
    private int _version = -1;
    private bool _isSorted;

    public void Paint(IPainter painter)
    {
        Refresh();
        // Measured at every painting: an alpha, a matrix or a rectangle can change while the order
        // version, and with it the list, stays the same.
        MeasureGroups();
        var screen = Projection.ToWorld(stage.Root.ToWorldMatrix, stage.Root.Rect);
        MeasureClips(screen);
        var clip = None;
        foreach (var item in _items)
        {
            var opacity = item.Group == None ? 1 : _opacities[item.Group];
            // Only drawing is skipped here. NextHit looks at neither opacity nor colour, so a
            // fully faded graphic can still catch the pointer.
            if (opacity <= 0 || item.Graphic.Color.A <= 0)
            {
                continue;
            }

            var window = item.Clip == None ? screen : _windows[item.Clip];
            if (Projection.ToWorld(item.Graphic.Node.ToWorldMatrix, item.Graphic.Bounds).Overlaps(window))
            {
                // Clips change only for a graphic that is really drawn, so neighbours under the
                // same clip share one push, and a clip with nothing in view is never pushed.
                ChangeClip(painter, clip, item.Clip);
                clip = item.Clip;
                Paint(item.Graphic, painter, opacity);
            }
        }

        ChangeClip(painter, clip, None);
    }

    /// <summary>The next graphic under a point, going down from a place in the list; below zero when there is none.</summary>
    public int NextHit(Vector2 world, int above)
    {
        // The place itself is left out, so passing the last result back in finds the next graphic
        // below it. With int.MaxValue the search starts at the topmost item.
        for (var i = Math.Min(above, _items.Count) - 1; i >= 0; i--)
        {
            var item = _items[i];
            if (item.Graphic.Raycast
                && Projection.TryToLocal(item.Graphic.Node.ToWorldMatrix, world, out var local)
                && item.Graphic.Hits(local)
                && TakesInput(item.Group)
                && Shows(item.Clip, world))
            {
                return i;
            }
        }

        return None;
    }

    public Graphic At(int index) => _items[index].Graphic;

    /// <summary>Whether a graphic is drawn over all that a point would hit.</summary>
    public bool IsOnTop(Graphic graphic, Vector2 world) => _items.FindIndex(item => item.Graphic == graphic) > NextHit(world, int.MaxValue);

    public void Refresh()
    {
        if (_version == stage.OrderVersion)
        {
            return;
        }

        _version = stage.OrderVersion;
        _items.Clear();
        _groups.Clear();
        _clips.Clear();
        // Holds until Surround meets a canvas with its own sorting; without one, the walk through
        // the tree already gives the drawing order and no sort is needed.
        _isSorted = true;
        Collect(stage.Root, new Place(None, None, 0, 0));
        if (!_isSorted)
        {
            _items.Sort(static (one, other) => one.Rank.CompareTo(other.Rank));
        }
    }

    private void Paint(Graphic graphic, IPainter painter, float opacity)
    {
        try
        {
            graphic.Paint(painter, opacity);
        }
        catch (Exception problem)
        {
            // A graphic that throws is reported and the loop goes on, so the others are still
            // drawn and the clips are still popped.
            stage.Report(problem);
        }
    }

    private void Collect(Node node, Place place)
    {
        if (!node.ActiveSelf)
        {
            return;
        }

        // Comes before the node's graphics are added, so a group or canvas applies to its own node
        // as well as to those below.
        place = Surround(node, place);
        foreach (var component in node.Components)
        {
            if (component is Graphic { IsRunning: true } graphic)
            {
                // The running count is the last part of the rank. List.Sort doesn't keep equal
                // items in place, so this is what keeps tree order within one layer and order.
                _items.Add(new Item(graphic, place.Group, place.Clip, (place.Layer, place.Order, _items.Count)));
            }
        }

        // Clips cut what lies below their node, not the node's own looks.
        foreach (var component in node.Components)
        {
            if (component is Clip { IsRunning: true } clip)
            {
                _clips.Add(new Link<Clip>(clip, place.Clip));
                place = place with { Clip = _clips.Count - 1 };
            }
        }

        foreach (var child in node.Children)
        {
            Collect(child, place);
        }
    }

    private Place Surround(Node node, Place place)
    {
        foreach (var component in node.Components)
        {
            if (component is CanvasGroup { IsRunning: true } group)
            {
                _groups.Add(new Link<CanvasGroup>(group, place.Group));
                place = place with { Group = _groups.Count - 1 };
            }
            else if (component is Canvas { IsRunning: true, OverrideSorting: true } canvas)
            {
                // Groups still apply across such a canvas, but the clips are dropped. The order is
                // the canvas's own and isn't added to the one above.
                place = new Place(place.Group, None, canvas.Layer ?? place.Layer, canvas.Order);
                _isSorted = false;
            }
        }

        return place;
    }

    private void MeasureGroups()
    {
        _opacities.Clear();
        // A parent is added to the table before its children, so its opacity is already there: 0.5
        // within 0.5 gives 0.25.
        foreach (var (group, parent) in _groups)
        {
            _opacities.Add(group.Alpha * (parent == None ? 1 : _opacities[parent]));
        }
    }

    private void MeasureClips(Rect screen)
    {
        _windows.Clear();
        foreach (var (clip, parent) in _clips)
        {
            var around = parent == None ? screen : _windows[parent];
            // Windows are upright rectangles used only to leave out graphics that can't be seen;
            // the exact cut is the painter's. A clip that doesn't hide its outside passes on the
            // window around it.
            _windows.Add(clip.HidesOutside ? around.Intersect(Projection.ToWorld(clip.Frame.ToWorldMatrix, clip.Frame.Rect)) : around);
        }
    }

    // Parents stand before their children, so the later of two clips is the one to leave.
    private void ChangeClip(IPainter painter, int from, int to)
    {
        // Climbs from both ends until they meet. With clips 1 and 2 both inside 0, going from 1 to
        // 2 first leads to 0, which pops 1, and then pushes 2; clip 0 stays in place.
        if (from > to)
        {
            _clips[from].Component.Pop(painter);
            ChangeClip(painter, _clips[from].Parent, to);
        }
        else if (from < to)
        {
            ChangeClip(painter, from, _clips[to].Parent);
            _clips[to].Component.Push(painter);
        }
    }

    private bool TakesInput(int group)
    {
        for (; group != None; group = _groups[group].Parent)
        {
            if (!_groups[group].Component.BlocksInput)
            {
                return false;
            }
        }

        return true;
    }

    private bool Shows(int clip, Vector2 world)
    {
        for (; clip != None; clip = _clips[clip].Parent)
        {
            if (!_clips[clip].Component.Shows(world))
            {
                return false;
            }
        }

        return true;
    }

    private readonly record struct Item(Graphic Graphic, int Group, int Clip, (int Layer, int Order, int Sequence) Rank);

    private readonly record struct Link<T>(T Component, int Parent);

    private readonly record struct Place(int Group, int Clip, int Layer, int Order);
}
