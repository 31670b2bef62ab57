/*
 * Turns the mouse button's press and release into lists of pointers, so that mouse input fits the
 * same interface as several fingers.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Swipes;

/// <summary>Reads the left button of the mouse.</summary>
public sealed class StandalonePointerHandler(Stage stage) : IPointerHandler
{
    /// <summary>
    /// Press and release carry the same id, which lets the receiver pair them.
    /// </summary>
    private const int MouseId = 1;

    public IReadOnlyList<Pointer> GetPointersDown() => GetPointersWithCondition(stage.Pointers.Pressed);

    public IReadOnlyList<Pointer> GetPointersUp() => GetPointersWithCondition(stage.Pointers.Released);

    private Pointer[] GetPointersWithCondition(bool condition) => condition ? [new Pointer(MouseId, stage.Pointers.Position)] : [];
}
