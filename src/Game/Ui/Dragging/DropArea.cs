/*
 * Offers its own node as a recipient; what it holds is set from outside.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Dragging;

public sealed class DropArea : Component, IRecipient
{
    public Node RecipientRectTransform => Node;

    public IDraggable? DraggableContainer { get; set; }
}
