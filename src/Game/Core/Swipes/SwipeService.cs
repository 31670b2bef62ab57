/*
 * Recognises horizontal swipes over subscribed areas. Once initialized, it runs on each frame: new
 * presses start drags, lifted fingers end them, then running drags gain the frame's time. A drag
 * that went far enough sideways in a short enough time is reported through its area's callback.
 * The drag state lives in the area's data object, not here.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Core.Swipes;

/// <summary>Tells quick drags to the side from everything else that a finger does.</summary>
public sealed class SwipeService(Stage stage, InputSettings inputSettings, IPointerHandler pointerHandler) : IGameService, IInitializable, IDisposable
{
    private readonly InputSettings.SwipeInteractionSettings _swipeSettings = inputSettings.SwipeSettings;
    private readonly List<SwipeInteractionData> _areas = [];
    private IDisposable? _updates;

    public void Initialize() => _updates = stage.On(FramePhase.Streams, Update);

    public void SubscribeSwipableArea(SwipeInteractionData area)
    {
        // Areas are compared by node, so a second data object for the same node is refused.
        if (_areas.Exists(known => known.InteractableArea == area.InteractableArea))
        {
            PlatformLog.Warning($"[Swipe] subscription failed: {area.InteractableArea.Name} has already been subscribed to the swipe service");
        }
        else
        {
            _areas.Add(area);
        }
    }

    public void UnsubscribeSwipableArea(SwipeInteractionData area)
    {
        // Removal goes by the data object itself: pass the one that was subscribed, not another
        // for the same node.
        if (!_areas.Remove(area))
        {
            PlatformLog.Warning($"[Swipe] unsubscription failed: didn't find subscribed {area.InteractableArea.Name} among the areas");
        }
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
    }

    public void Dispose() => _updates?.Dispose();

    private void Update(float seconds)
    {
        if (_areas.Count == 0)
        {
            return;
        }

        foreach (var pointer in pointerHandler.GetPointersDown())
        {
            OnBeginDrag(pointer);
        }

        foreach (var pointer in pointerHandler.GetPointersUp())
        {
            OnEndDrag(pointer);
        }

        // Comes last, so a drag counts the frame it began in but not the one it ends in.
        foreach (var area in _areas)
        {
            area.AddTime(seconds);
        }
    }

    private void OnBeginDrag(Pointer pointer)
    {
        foreach (var area in _areas)
        {
            var position = ToLocal(area, pointer);
            // An area that is already dragging keeps its first finger; a second one can't restart
            // it.
            if (!area.IsDragging && area.InteractableArea.ActiveInHierarchy && area.InteractableArea.Rect.Contains(position) && IsUncovered(area, pointer))
            {
                area.Begin(pointer.PointerId, position);
            }
        }
    }

    private void OnEndDrag(Pointer pointer)
    {
        if (_areas.Find(area => area.IsDragging && area.FingerId == pointer.PointerId) is not { } area)
        {
            return;
        }

        // Ended before the callback, so a short or slow drag frees the area as well.
        area.End();
        var direction = ToLocal(area, pointer) - area.StartPosition;
        // Only the sideways way decides, in either direction: with a width of 1000, a share of 0.2
        // and a limit of 0.5 seconds, 201 in 0.4 seconds counts, exactly 200 doesn't. The callback
        // still gets the vertical part.
        if (MathF.Abs(direction.X) > area.InteractableArea.Size.X * _swipeSettings.WidthRelativeThreshold
            && area.DragSecondsPassed < _swipeSettings.TimeThreshold)
        {
            area.InvokeCallback(direction);
        }
    }

    // A window, an ad or a button over the screen takes the press for itself, and may be gone when the finger is lifted.
    private bool IsUncovered(SwipeInteractionData area, Pointer pointer) =>
        stage.Pointers.HitAt(pointer.Position)?.GetInParents<GameScreenView>() == area.InteractableArea.GetInParents<GameScreenView>();

    /// <summary>
    /// Start and end are both in the area's own coordinates, which makes them comparable with its
    /// width.
    /// </summary>
    private Vector2 ToLocal(SwipeInteractionData area, Pointer pointer) => stage.Screen.ToLocal(area.InteractableArea, pointer.Position);
}
