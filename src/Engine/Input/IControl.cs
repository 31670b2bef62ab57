namespace Korvalith.Engine.Input;

/// <summary>Something a player operates, whose state also depends on the groups around it.</summary>
public interface IControl
{
    void RefreshState();
}
