/*
 * Turns pointer events on a draggable's button into movement of its node, and publishes a pair
 * when it is let go over a recipient. InitializeDragAndDrop swaps the data and ends the earlier
 * pointer subscriptions, while AddDraggable extends the current set. Subscribe reads the data's
 * options as it wires each draggable, so they must be set beforehand. What a drop means is left to
 * the observers of ObserveRecipientFound.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Utils;
using R3;

namespace Korvalith.Game.Ui.Dragging;

/// <summary>Lets things be dragged with the pointer and tells where they were dropped.</summary>
public sealed class DragAndDropService : DisposableService
{
    private const int SORTING_ORDER = 10;

    private readonly Stage _stage;
    private readonly Subject<DragAndDropPair> _found = new();
    private readonly CompositeDisposable _pointers = new();
    private DragAndDropData? _data;

    public DragAndDropService(Stage stage)
    {
        _stage = stage;
        AddDisposable(_found);
        AddDisposable(_pointers);
    }

    public void InitializeDragAndDrop(DragAndDropData? data)
    {
        _data = data;
        // Clear ends the old subscriptions and leaves the collection usable; after Dispose it
        // would end each later addition at once.
        _pointers.Clear();
        // Null switches dragging off, as the subscriptions are already gone by now.
        if (data is null)
        {
            PlatformLog.Info("DragAndDropData cannot be null!");
            return;
        }

        data.Draggables.ForEach(Subscribe);
        data.Recipients.ForEach(recipient =>
        {
            // What already lies in a recipient can be dragged out again, without being listed in
            // Draggables.
            if (recipient.DraggableContainer is { } held)
            {
                Subscribe(held);
            }
        });
    }

    public void AddDraggable(IDraggable draggable)
    {
        // Before any data is set the draggable isn't listed, and Subscribe then only lets it move,
        // without lifting or putting back.
        _data?.Draggables.Add(draggable);
        Subscribe(draggable);
    }

    /// <summary>It can still be dragged until the next initialisation.</summary>
    public void RemoveDraggable(IDraggable draggable) => _data?.Draggables.Remove(draggable);

    public Observable<DragAndDropPair> ObserveRecipientFound() => _found;

    public void RecipientFound(IRecipient recipient, IDraggable draggable) => _found.OnNext(new DragAndDropPair(recipient, draggable));

    private void Subscribe(IDraggable draggable)
    {
        if (_data is { DragLayerOnTop: true })
        {
            Lift(draggable);
        }

        if (_data is { ResetPositionOnEnd: true })
        {
            PutBack(draggable);
        }

        Move(draggable);
    }

    private void Lift(IDraggable draggable)
    {
        var (button, node) = (draggable.EmitButton.Node, draggable.DraggableRectTransform);
        _pointers.Add(_stage.Pointers.Down(button).Subscribe(_ =>
        {
            // An existing canvas is reused, so repeated presses don't stack them.
            var canvas = node.Get<Canvas>() ?? node.Add<Canvas>();
            canvas.Order = SORTING_ORDER;
            canvas.OverrideSorting = true;
        }));
        // A press may end as a click or as a drag, so either one takes the canvas off; if both
        // arrive, the second finds none and does nothing.
        _pointers.Add(_stage.Pointers.Click(button).Merge(_stage.Pointers.EndDrag(button)).Subscribe(_ => node.Get<Canvas>()?.Destroy()));
    }

    private void PutBack(IDraggable draggable)
    {
        var (button, node) = (draggable.EmitButton.Node, draggable.DraggableRectTransform);
        // Both handlers share this variable. Each press overwrites it, so the node returns to
        // where it was last taken hold of, not to where it lay when it was wired.
        var place = node.AnchoredPosition;
        _pointers.Add(_stage.Pointers.Down(button).Subscribe(_ => place = node.AnchoredPosition));
        _pointers.Add(_stage.Pointers.EndDrag(button).Subscribe(_ => node.AnchoredPosition = place));
    }

    /// <summary>
    /// Wired last: where handlers run in the order of their subscription, PutBack has restored the
    /// position before the drop is reported, and an observer that moves the node has the last word.
    /// </summary>
    private void Move(IDraggable draggable)
    {
        var (button, node) = (draggable.EmitButton, draggable.DraggableRectTransform);
        _pointers.Add(_stage.Pointers.BeginDrag(button.Node).Subscribe(_ => button.Interactable = false));
        _pointers.Add(_stage.Pointers.Drag(button.Node).Subscribe(drag => node.WorldPosition = _stage.Screen.ToWorld(drag.Position)));
        _pointers.Add(_stage.Pointers.EndDrag(button.Node).Subscribe(drag =>
        {
            // Restored before the report, so that the button works again whether or not a
            // recipient is found.
            button.Interactable = true;
            if (_stage.RaycastUI<IRecipient>(drag.Position) is { } recipient)
            {
                RecipientFound(recipient, draggable);
            }
        }));
    }

    public sealed record DragAndDropPair(IRecipient Recipient, IDraggable Draggable);
}
