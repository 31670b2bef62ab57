using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Dragging;

/// <summary>A place onto which things can be dropped.</summary>
public interface IRecipient
{
    Node RecipientRectTransform { get; }

    /// <summary>What lies there already.</summary>
    IDraggable? DraggableContainer { get; }
}
