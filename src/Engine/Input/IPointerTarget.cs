namespace Korvalith.Engine.Input;

/// <summary>A component that answers the pointer. An event goes to the nearest node, from the one hit upwards, where somebody takes it.</summary>
public interface IPointerTarget
{
    bool Takes(in PointerEvent pointer);

    void Handle(in PointerEvent pointer);
}
