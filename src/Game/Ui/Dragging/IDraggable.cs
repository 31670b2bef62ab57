using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Dragging;

public interface IDraggable
{
    Node DraggableRectTransform { get; }

    /// <summary>By which it is taken hold of.</summary>
    Button EmitButton { get; }
}
