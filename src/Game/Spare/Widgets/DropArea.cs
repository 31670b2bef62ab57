using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Dragging;

public sealed class DropArea : Component, IRecipient
{
    public Node RecipientRectTransform => Node;

    public IDraggable? DraggableContainer { get; set; }

    /// <summary>What is dropped here moves; no copy stays behind.</summary>
    public bool GenerateClone => false;
}
