/*
 * Picks from the stage's touches those that began or finished in the current frame and turns them
 * into pointers. Both queries fill the same list.
 */
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Swipes;

/// <summary>Reads fingers, one of which the pressed mouse stands for.</summary>
public sealed class MobilePointerHandler(Stage stage) : IPointerHandler
{
    /// <summary>
    /// Reused by each query: a result is valid only until the next call, so read it through first.
    /// </summary>
    private readonly List<Pointer> _pointers = [];

    public IReadOnlyList<Pointer> GetPointersDown() => GetTouches(TouchPhase.Began, TouchPhase.Began);

    /// <summary>
    /// A cancelled touch counts as lifted, otherwise its drag would never end.
    /// </summary>
    public IReadOnlyList<Pointer> GetPointersUp() => GetTouches(TouchPhase.Ended, TouchPhase.Cancelled);

    private List<Pointer> GetTouches(TouchPhase phase, TouchPhase otherPhase)
    {
        _pointers.Clear();
        foreach (var touch in stage.Pointers.Touches)
        {
            if (touch.Phase == phase || touch.Phase == otherPhase)
            {
                _pointers.Add(new Pointer(touch.FingerId, touch.Position));
            }
        }

        return _pointers;
    }
}
