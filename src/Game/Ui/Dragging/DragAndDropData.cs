namespace Korvalith.Game.Ui.Dragging;

/// <summary>What can be dragged where.</summary>
public sealed class DragAndDropData(IEnumerable<IDraggable> draggables, IEnumerable<IRecipient> recipients)
{
    public List<IDraggable> Draggables { get; } = [.. draggables];

    public List<IRecipient> Recipients { get; } = [.. recipients];

    public bool DragLayerOnTop { get; private set; }

    public bool ResetPositionOnEnd { get; private set; }

    /// <summary>What is dragged lies above the rest of the screen.</summary>
    public DragAndDropData AllowTopLayerWhenDragging()
    {
        DragLayerOnTop = true;
        return this;
    }

    /// <summary>What is let go returns to where it was taken.</summary>
    public DragAndDropData AllowResetPositionOnEndDragging()
    {
        ResetPositionOnEnd = true;
        return this;
    }
}
