namespace Korvalith.Engine.Scene;

/// <summary>A component that does something in every frame in which it runs.</summary>
public interface IUpdated
{
    void Update(float seconds);
}
